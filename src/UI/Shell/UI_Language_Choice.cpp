/*
 * Hides the window when either its back button or its choose button is touched.
 */
#include "UI/Shell/UI_Language_Choice.h"

namespace game {

void UI_Language_Choice::Events() {
  On(GLOBAL_EVENT_UI::SHEZHI_LANGUAGE_BACK_BUTTON, [this] { Hide(); });
  On(GLOBAL_EVENT_UI::SHEZHI_CHOOSE_LANGUAGE_BUTTON, [this] { Hide(); });
}

}  // namespace game
