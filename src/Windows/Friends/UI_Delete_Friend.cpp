#include "GameSystem/PlayerFriendList.h"
#include "Net/GlobalSendMessage.h"
#include "UI/Window.h"

namespace game {

// Asks before the chosen friend is removed. Nothing opens it yet.
class UI_Delete_Friend final : public ui::Window<ui::View> {
  void Events() override {
    On("DELETE_FRIEND_CANCEL_BTN", [this] { Hide(); });
    On("DELETE_FRIEND_CONFIRM_BTN", [this] {
      Hide();
      const std::string& chosen = The<PlayerFriendList>().chosen;
      if (!chosen.empty()) GlobalSendMessage::SendCSDeletePartner(chosen);
    });
  }
};

template ui::WindowBase& ui::Listed<UI_Delete_Friend>();

}  // namespace game
