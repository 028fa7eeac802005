#pragma once

namespace protomessage {
class SCGetLoginGuideInfo;
}

namespace game {

// Leaves the login for where the game begins.
void HandleSCGetLoginGuideInfo(const protomessage::SCGetLoginGuideInfo& message);

}  // namespace game
