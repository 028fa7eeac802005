/*
 * Lists the player's friends and keeps the id of the one picked in PlayerFriendList::chosen, from
 * where UI_Delete_Friend reads it too.
 */
#include "GameSystem/PlayerFriendList.h"
#include "Net/GlobalSendMessage.h"
#include "UI/List.h"
#include "UI/Window.h"

namespace game {

namespace {

struct FriendCell : ui::View {
  ui::Label name{this, "Sprite_di/m_Label_name"}, level{this, "Sprite_di/m_Label_level"};
  ui::Object choose{this, "m_Sprite_choose_Btn"};
  ui::Sprite divider{this, "Sprite_xian"};

  // Kept in the cell, because the button's handler is given the cell and not the Friend it was
  // filled from.
  std::string playerId;

  void Show(const Friend& shown) {
    playerId = shown.playerId;
    name.SetText(shown.name);
    level.SetText("level1");
    divider.SetSize(divider.Width(), 2);
    // Only an onlineStaus of exactly -1 gets the button.
    choose.SetActive(shown.onlineStaus == -1);
  }
};

struct View : ui::View {
  ui::List<FriendCell> friends{this, "m_Item"};
};

}  // namespace

// Whom the player wants to talk to alone, of the friends known as it opens. Nothing opens it yet.
class Choose_friend_Win final : public ui::Window<View> {
  void Events() override {
    On("CHOOSE_FRIEND_BACK_BTN", [this] { Hide(); });
    On("CHOOSE_FRIEND_CHOOSE_BTN", view.friends, [this](const FriendCell& cell) {
      The<PlayerFriendList>().chosen = cell.playerId;
      Hide();
    });
  }

  void OnShow() override {
    // The reply is not waited for: the next line fills the list from the friends held at this
    // moment.
    GlobalSendMessage::SendCSFrendsItem();
    view.friends.Fill(The<PlayerFriendList>().GetFriends(), &FriendCell::Show);
  }
};

template ui::WindowBase& ui::Listed<Choose_friend_Win>();

}  // namespace game
