#pragma once

namespace protomessage {
class ArenaMemberInfo;
}

namespace game {

// Another player of the arena, and the army with which he attacks.
void Show_UI_Check_Army(const protomessage::ArenaMemberInfo& member);

}  // namespace game
