/*
 * Puts the caller's message and callback into the reconnect window before showing it, since OnShow
 * and the OK handler read them there.
 */
#include "UI/Shell/UI_Login_remind.h"

namespace game {

void ShowLoginRemind(std::string message, std::function<void()> onConfirm) {
  ui::Hide<UI_Login_remind>();
  auto& window = The<UI_Login_remind>();
  window.message_ = std::move(message);
  window.onConfirm_ = std::move(onConfirm);
  ui::Show<UI_Login_remind>();
}

void UI_Login_remind::Events() {
  On(GLOBAL_EVENT_UI::UI_LOGIN_REMIND_OK_CLICK, [this] {
    // A copy runs, so a callback that calls ShowLoginRemind doesn't destroy itself while it is
    // running.
    if (const auto onConfirm = onConfirm_) onConfirm();
    Hide();
  });
}

void UI_Login_remind::OnShow() {
  view.button.SetText("Reconnect");
  if (!message_.empty()) view.message.SetText(message_);
}

}  // namespace game
