#pragma once

#include <string>

namespace game {

// Shows what is in a gift, where the player touches the screen. Whoever opens it hides the window
// "ToolBoxPreview" when the finger lifts. Nothing for a gift that the table doesn't know.
void ToolBoxPreview_SetData(const std::string& gift);

}  // namespace game
