#pragma once

#include <functional>
#include <string>

#include "UI/Window.h"

namespace game {

// Asks the player to reconnect. An empty message leaves the window's own.
void ShowLoginRemind(std::string message, std::function<void()> onConfirm);

struct LoginRemindView : ui::View {
  ui::Label button{this, "m_Btn_Label"}, message{this, "m_Label"};
};

class UI_Login_remind final : public ui::Window<LoginRemindView> {
  friend void ShowLoginRemind(std::string message, std::function<void()> onConfirm);
  void Events() override;
  void OnShow() override;

  std::string message_;
  std::function<void()> onConfirm_;
};

}  // namespace game
