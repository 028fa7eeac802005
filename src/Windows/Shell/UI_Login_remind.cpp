/*
 * Shows a message with a single button; a click on it runs the caller's callback and then hides
 * the window.
 */
#include "Windows/Shell/UI_Login_remind.h"

#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label button{this, "m_Btn_Label"}, message{this, "m_Label"};
};

struct Given {
  std::string message;
  std::function<void()> onConfirm;
};

}  // namespace

class UI_Login_remind final : public ui::Window<View, Given> {
  void Events() override {
    On("UI_LOGIN_REMIND_OK_CLICK", [this] {
      // A copy is called, so the function stays alive for the whole call even if given is replaced
      // meanwhile. An empty callback is skipped.
      if (const auto onConfirm = given.onConfirm) onConfirm();
      Hide();
    });
  }

  void OnShow() override {
    view.button.SetText("Reconnect");
    if (!given.message.empty()) view.message.SetText(given.message);
  }
};

void ShowLoginRemind(std::string message, std::function<void()> onConfirm) {
  ui::Hide<UI_Login_remind>();
  ui::Show<UI_Login_remind>({std::move(message), std::move(onConfirm)});
}

template ui::WindowBase& ui::Listed<UI_Login_remind>();

}  // namespace game
