/*
 * Holds the list of soldiers and the chosen one that the tabs of the soldier hub share. The tabs
 * are windows of their own and reach this state through the free functions at the end, which all
 * go to the one UI_Soldier_Blank. Showing the hub starts a fresh list, loads it and then opens the
 * wanted tab, so the tab finds its data ready. The hub itself draws only the tab marks and red
 * dots, and reports server errors.
 */
#include "Windows/Soldiers/UI_Soldier_Blank.h"

#include <algorithm>

#include "Data/PlayerData/PlayerEquipsData.h"
#include "GameSystem/RemindChecker.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "Windows/Common/TopResource.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

using enum E_Soldier_Module_Type;
using enum E_Soldier_Module_Sort_Type;
using Card = PlayerCardsData::Card;
using Cards = PlayerCardsData::Cards;

// The best first.
void Sort(Cards& cards, E_Soldier_Module_Sort_Type sort) {
  // Compares tuples from the greatest down: by Level, a card of level 30 with 2 stars precedes one
  // of level 20 with 5. A card without a team counts as team 0. Equal cards keep their order.
  std::ranges::stable_sort(cards, std::greater(), [sort](const Card& card) {
    const int star = card->Star, level = card->Level, team = card->teamId.value_or(0);
    switch (sort) {
      case Level: return std::tuple(level, star, team);
      case Team: return std::tuple(team, star, level);
      default: return std::tuple(star, level, team);
    }
  });
}

// After Load, chosen is one of cards, or null if there are none. Step relies on this.
struct SoldierList {
  Cards cards;
  Card chosen;  // null when the list is empty
  E_Soldier_Module_Sort_Type sort = Quality;

  // Gives cards.end() for an unknown id, so check the result before using it.
  auto Find(const std::string& id) const { return std::ranges::find(cards, id, &CardData::ItemID); }

  void Load() {
    cards = The<PlayerCardsData>().GetCards();
    Sort(cards, sort);
    // Looked up by id, so that chosen becomes the card of the new list rather than one from
    // before. If it is gone, the first card after sorting takes its place.
    const auto old = chosen ? Find(chosen->ItemID) : cards.end();
    chosen = old != cards.end() ? *old : cards.empty() ? nullptr : cards[0];
  }

  void Step(int by) {
    if (cards.empty()) return;
    const int count = int(cards.size()), at = int(Find(chosen->ItemID) - cards.begin());
    // Adding count wraps the step at both ends: with 5 cards, -1 from place 0 gives (0 - 1 + 5) %
    // 5 = 4. It would fail for a step back of more than count.
    chosen = cards[(at + by + count) % count];
  }
};

// The id is the event that selects the tab, and button is what the mark is moved to. An empty
// window means that selecting the tab opens nothing.
struct Tab {
  E_Soldier_Module_Type type;
  std::string_view id;
  std::string_view button, window;
};
constexpr Tab tabs[] = {
    {Info, "UI_SOLDIER_INFO_TAB", "m_Info_btn", "UI_Soldier_Info"},
    {Upgrade, "UI_SOLDIER_UPGRADE_TAB", "m_Upgrade_btn", "UI_Soldier_Upgrade_V"},
    {Promote, "UI_SOLDIER_PROMOTE_TAB", "m_Promote_btn", "UI_Soldier_Promote_V"},
    {Equip, "UI_SOLDIER_EQUIP_TAB", "m_Equip_btn", "UI_Soldier_Equip"},
    {E_Upgrade, "UI_SOLDIER_EQUIPUPGRADE_TAB", "m_E_Upgrade_btn",
     ""},  // the equipment tab opens it for a piece
};

struct View : ui::View {
  ui::Bound<host::TabSelectMarkAnimation> mark{this, "m_Tabs"};
  ui::Button promotion{this, "m_Promote_btn"}, equipment{this, "m_Equip_btn"};
  TopResource resources{this};
};

struct ChosenTab {
  E_Soldier_Module_Type type = Info;
};

}  // namespace

class UI_Soldier_Blank final : public ui::Window<View, ChosenTab> {
 public:
  // The dots depend on the chosen card, so they are renewed after the list. The tabs are not told
  // and must redraw themselves.
  void Reload() {
    list.Load();
    ShowRedDots();
  }
  void Step(int by) {
    list.Step(by);
    ShowRedDots();
  }

  SoldierList list;

 private:
  void Events() override {
    // Capturing tab by reference is fine because tabs lives as long as the program.
    for (const Tab& tab : tabs) On(tab.id, [this, &tab] { ShowTab(tab); });
    On("UI_SOLDIER_CLOSE", [this] { Hide(); });
    scope.On(GLOBAL_EVENT_CLIENT::SELECTED_SOLDIER_CHANGED, [this] { ShowEquipmentDot(); });
    scope.On(GLOBAL_EVENT_SEVERMSG::BAG_DATA_EQUIP_UPDATE, [this] { ShowEquipmentDot(); });

    // A refusal is told whichever tab the player looks at by now; a success is shown by the tab.
    const auto tell = [](const auto& reply) { ShowServerErrorTips(reply.status()); };
    RegisterMsgHandle<SCSoldierUpResult>(scope, tell);
    RegisterMsgHandle<SCSoldierEquipOnResult>(scope, tell);
    RegisterMsgHandle<SCSoldierEquipOffResult>(scope, tell);
    RegisterMsgHandle<SCSoldierEquipUpResult>(scope, tell);
  }

  void OnShow() override {
    // Brings the sort back to Quality and drops the old choice, so each opening starts at the
    // first card.
    list = {};
    Reload();
    // The result of find is used unchecked, so a new tab type needs its entry in tabs.
    ShowTab(*std::ranges::find(tabs, given.type, &Tab::type));
  }

  // Lets go of the cards. Until the next load, the getters below give an empty list, a null card
  // and index 0.
  void OnHide() override { list = {}; }

  void ShowTab(const Tab& tab) {
    given.type = tab.type;
    view.mark.Reset(tab.button);
    if (!tab.window.empty()) host::UIManger::ShowUITab(view.owner, tab.window);
  }

  void ShowRedDots() {
    // The null test comes first, as the checker takes the card itself. An empty list shows no dot.
    ShowRedDot(view.promotion, list.chosen && RemindChecker::NeedRemindPromote(*list.chosen));
    ShowEquipmentDot();
  }
  void ShowEquipmentDot() {
    ShowRedDot(view.equipment, list.chosen && RemindChecker::NeedRemindEquip(*list.chosen));
  }
};

void Show_UI_Soldier_Blank() { Show_UI_Soldier_Blank_With_Type(Info); }
void Show_UI_Soldier_Blank_With_Type(E_Soldier_Module_Type tab) { ui::Show<UI_Soldier_Blank>({tab}); }

void UI_Soldier_Blank_Controller_ReloadData() { The<UI_Soldier_Blank>().Reload(); }

// Refers to the live list, which reloading, sorting and hiding change in place. Copy it to keep
// it, and do not hold iterators across those calls.
const Cards& UI_Soldier_Blank_Controller_Get_SoldiersData() { return The<UI_Soldier_Blank>().list.cards; }

E_Soldier_Module_Sort_Type UI_Soldier_Blank_Controller_Get_Sort_Type() {
  return The<UI_Soldier_Blank>().list.sort;
}

// The order is stored as well, so that later loads keep it. The choice stays on the same card,
// though its index may change.
void UI_Soldier_Blank_Controller_Sort_SoldiersData(E_Soldier_Module_Sort_Type sort) {
  SoldierList& list = The<UI_Soldier_Blank>().list;
  list.sort = sort;
  Sort(list.cards, sort);
}

Card UI_Soldier_Blank_Controller_Get_SelectedSoldier_Data() { return The<UI_Soldier_Blank>().list.chosen; }

int UI_Soldier_Blank_Controller_Get_Selected_Soldier_Index() {
  const SoldierList& list = The<UI_Soldier_Blank>().list;
  // Counts from 1, so that 0 can mean no choice: the first card gives 1.
  return list.chosen ? int(std::ranges::find(list.cards, list.chosen) - list.cards.begin()) + 1 : 0;
}

// An unknown id leaves the choice as it was. The red dots are not renewed here;
// SELECTED_SOLDIER_CHANGED renews the equipment one.
void UI_Soldier_Blank_Controller_Set_SelectedSoldier_Data_ByItemID(const std::string& id) {
  SoldierList& list = The<UI_Soldier_Blank>().list;
  const auto card = list.Find(id);
  if (card != list.cards.end()) list.chosen = *card;
}

// Unlike choosing by id, stepping renews both red dots, and it goes round at the ends of the list.
void UI_Soldier_Blank_Controller_Pre_Soldierdata() { The<UI_Soldier_Blank>().Step(-1); }
void UI_Soldier_Blank_Controller_Next_Soldierdata() { The<UI_Soldier_Blank>().Step(1); }

template ui::WindowBase& ui::Listed<UI_Soldier_Blank>();

}  // namespace game
