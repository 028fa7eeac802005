/*
 * Shows players whom the server recommends and sends them requests to become friends. Each showing
 * asks for a list, and so does the change button; the cells are filled when SCRecommendList comes.
 * Until then the cells and the count stay as they were.
 */
#include <fmt/format.h>

#include "GameSystem/PlayerFriendList.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

namespace {

struct PlayerCell : ui::View {
  ui::Label name{this, "Sprite_name_di/m_Label_Player_name"}, level{this, "m_Label_Playlevel"};
  ui::Label force{this, "Label_Fighting/m_Label_Fighting_number"}, offline{this, "Label_Offline"};

  // The name, not a number, is what SendCSAddFriend gets to tell the server whom to add.
  std::string player;

  void Show(const protomessage::PartnerInfo& shown) {
    player = shown.name();
    name.SetText(player);
    level.SetText(std::to_string(shown.vipexp()));
    force.SetText(std::to_string(shown.battlepower()));
    offline.SetText(HandleGetOffLineTimeText(shown.onlinestaus()));
  }
};

struct View : ui::View {
  ui::Label count{this, "m_Label_Friend_munber"};
  ui::Grid grid{this, "m_Grid"};
  ui::List<PlayerCell> players{this, "m_Item"};
  ui::Object supplies{this, "LRemind"}, applicants{this, "ARemind"};
};

}  // namespace

// Players who could become friends. Nothing opens it yet.
class UI_FriendRecommend final : public ui::Window<View> {
  void Events() override {
    On("FRIEND_RECOMMEND_BACK_BTN", [this] { Hide(); });
    On("FRIEND_RECOMMEND_LIST_BTN", [this] { GoTo("UI_FriendSystem"); });
    On("FRIEND_RECOMMEND_APPLY_BTN", [this] { GoTo("UI_FriendRequest"); });
    On("FRIEND_RECOMMEND_CHANGE_BTN", GlobalSendMessage::SendCSRecommendList);
    On("FRIEND_RECOMMEND_ADD_BTN", view.players, [this](const PlayerCell& cell) {
      host::UIManger::HideUI("UI_FriendInfo");
      GlobalSendMessage::SendCSAddFriend(cell.player);
      // Hidden before the grid is laid out again, so that the others can close the gap. The cell
      // comes back only with a new list.
      cell.root.SetActive(false);
      view.grid.Reposition();
    });
    // The count is written here and not in OnShow, so it is as old as the last list. It reads
    // friends had, a slash, and the most allowed.
    RegisterMsgHandle<protomessage::SCRecommendList>(scope, [this](const auto& list) {
      view.players.Fill(list.partnerlist(), &PlayerCell::Show);
      view.count.SetText(
          fmt::format("{}/{}", The<PlayerFriendList>().GetFriends().size(), PlayerFriendList::most));
    });
  }

  void OnShow() override {
    view.supplies.SetActive(false);  // the server tells nothing of gifts
    view.applicants.SetActive(The<PlayerFriendList>().HasApplicants());
    GlobalSendMessage::SendCSRecommendList();
  }

  void GoTo(std::string_view window) {
    host::UIManger::ShowUIWindow(window);
    Hide();
  }
};

// Instantiated here, where the window's class is complete, so that other files can link to it.
template ui::WindowBase& ui::Listed<UI_FriendRecommend>();

}  // namespace game
