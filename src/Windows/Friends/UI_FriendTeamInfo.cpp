/*
 * Shows one army at a time out of those that the server sent for a friend. SCLoadArmyDetails fills
 * armies_, and Select draws from it the pick mark, the soldiers and the general. The choice in
 * current_ outlives a reply, so an army picked before the data came is drawn once it is there.
 */
#include <map>

#include "Data/Formulas/GeneralHelper.h"
#include "Data/PlayerData/CardData.h"
#include "Framework/LuaLogUtil.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/Faces.h"
#include "UI/List.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

namespace {

constexpr int places = 5;  // armies, and soldiers in each

struct TeamButton : ui::View {
  ui::Label number{this, "Label"};
  ui::Object pickMark{this, "pickMark"};
};

struct SoldierCell : ui::View {
  SoldierFace face{this, {.icon = "_icon", .name = "_name", .level = "_level"}};
};

struct View : ui::View {
  ui::Object general{this, "m_OfficerIcon"};
  ui::Label name{this, "m_OfficerName"}, level{this, "m_OficerLvel"};
  ui::List<TeamButton> teams{this, "m_TeamButton"};
  ui::List<SoldierCell> soldiers{this, "m_SoliderCard"};
};

}  // namespace

// The armies of a friend. Nothing opens it yet; whoever does asks the server for them.
class UI_FriendTeamInfo final : public ui::Window<View> {
  void OnInit() override {
    // The counts are fixed once, and the loops below rely on them. Buttons read 1 to 5, while
    // armies are counted from 0 to 4.
    view.teams.SetCount(places);
    view.soldiers.SetCount(places);
    for (int i = 0; i < places; ++i) view.teams[i].number.SetText(std::to_string(i + 1));
  }

  void Events() override {
    On("FRIEND_TEAM_BACK_BTN", [this] { Hide(); });
    On("FRIEND_TEAM_SELECT_BTN", [this](host::Object widget) {
      // A widget that belongs to no team button gives an index below 0 and is ignored.
      if (const int army = view.teams.IndexOf(widget); army >= 0) Select(army);
    });
    RegisterMsgHandle<protomessage::SCLoadArmyDetails>(scope, [this](const auto& reply) {
      armies_.clear();
      // Filed under the army's own index, since the reply need not hold all five or have them in
      // order.
      for (const auto& army : reply.armydetails()) armies_[army.armyindex()] = army;
      Select(current_);
    });
  }

  void OnShow() override {
    // Cleared before Select, or the armies of the friend shown last would appear until the reply
    // comes.
    armies_.clear();
    Select(0);
  }

  void Select(int index) {
    current_ = index;
    for (int i = 0; i < places; ++i) view.teams[i].pickMark.SetActive(i == index);
    // For an army that isn't there, the map makes an empty one: no soldiers and a general with
    // cardid 0, so the window is drawn empty.
    const protomessage::ArmyDetailInfo& army = armies_[index];
    for (int i = 0; i < places; ++i) {
      SoldierFace& face = view.soldiers[i].face;
      // All five places are gone through, so that none keeps a soldier of the army before. With
      // three soldiers, places 0 to 2 are filled and 3 and 4 are cleared.
      if (i >= army.soldierlist_size()) {
        face.Clear();
        continue;
      }
      CardData card;
      card.Update(army.soldierlist(i));
      face.Show(card);
    }
    ShowGeneral(army.herolist());
  }

  void ShowGeneral(const protomessage::BagHeroInfo& general) {
    view.general.SetActive(general.cardid() != 0);
    if (general.cardid() == 0) return;
    Log(std::to_string(general.cardid()));
    view.name.SetText(GeneralHelper::GetGeneralName(general.cardid()));
    view.level.SetText(std::to_string(general.level()));
  }

  std::map<int, protomessage::ArmyDetailInfo> armies_;  // by their place, from 0
  int current_ = 0;
};

template ui::WindowBase& ui::Listed<UI_FriendTeamInfo>();

}  // namespace game
