#pragma once

namespace game {

// The way into the arena from elsewhere. Who may not enter yet is told so.
void UI_Arena_JumpTo();

}  // namespace game
