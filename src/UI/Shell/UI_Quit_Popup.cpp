/*
 * Asks in the configured text whether to quit; OK hides the popup and then quits the application,
 * while cancel just hides it.
 */
#include "UI/Shell/UI_Quit_Popup.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "host/Device.h"

namespace game {

void UI_Quit_Popup::OnInit() {
  view.content.SetText(The<TextConfigData>().GetText(TextConfigMapping::QuitApp));
}

void UI_Quit_Popup::Events() {
  On(GLOBAL_EVENT_UI::QUIT_POPUP_OK, [this] {
    Hide();
    host::Quit();
  });
  On(GLOBAL_EVENT_UI::QUIT_POPUP_CANCEL, [this] { Hide(); });
}

}  // namespace game
