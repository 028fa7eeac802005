/*
 * Lets the player put soldier cards into an army and take them out. The window works on its own
 * list, given.cards: a tap or a delete button on the screen behind goes through Toggle, which asks
 * the caller's rules, and a change ends in Tell, which renews the marks and calls onChange. OK
 * passes the list to save, and back drops it. The filters only choose which cards are listed and
 * leave the choice alone.
 */
#include "Windows/Armies/UI_SelectSodier.h"

#include <algorithm>

#include "Data/AtlasManager.h"
#include "Data/AtlasResourceMapping.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/CardHelper.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/RecoveryManager.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/Faces.h"
#include "UI/Common/MessageBox.h"
#include "UI/Common/UITipManger.h"
#include "UI/Window.h"
#include "Windows/ToolTips/UI_ToolTips.h"
#include "host/Names.h"

namespace game {

namespace {

using Cards = PlayerCardsData::Cards;

struct SelectSodierItem : ui::View {
  SoldierFace face{
      this,
      {.icon = "Sprite_kuang/Soldier_Icon", .background = "Sprite_kuang", .name = "Name", .level = "Level"}};
  ui::Object selectMark{this, "SelectMark"}, team{this, "TeamSprite"}, details{this, "DetailInfos"};
  ui::Label teamNumber{this, "TeamSprite/TeamID"}, treated{this, "Treated"};
  ui::Label health{this, "DetailInfos/Sprite/firstLable"}, attack{this, "DetailInfos/Sprite/secondLable"};

  // Starts as an empty card, not null, because Update and Tell read the card of a cell without a
  // check.
  PlayerCardsData::Card card = std::make_shared<CardData>();  // that it shows

  void Show(const PlayerCardsData::Card& shown, bool isCampaign) {
    card = shown;
    face.Show(*card);
    team.SetActive(isCampaign && card->IsCardInTeam());
    teamNumber.SetText(std::to_string(card->teamId.value_or(0)));
    // Only a campaign army has this text written again, by Update; in other modes it stays empty.
    treated.SetText("");
    health.SetText(ToText(CardHelper::GetProperty(*card, E_PropertyType::HpMax)));
    attack.SetText(ToText(CardHelper::GetProperty(*card, E_PropertyType::Attack)));
    details.SetActive(false);
  }
};

using Kind = std::optional<E_SOLDIERSECONDTYPE>;  // none: all

struct SoldierFilterItem : ui::View {
  ui::Sprite icon{this, "filterIcon"};
  ui::Object mark{this, "selectMark"};
  Kind kind;

  void Show(Kind itsKind, const IconPair& itsIcon) {
    kind = itsKind;
    SetIconWithAtlasResourceMapping(icon, itsIcon);
  }
};

struct View : ui::View {
  ui::ScrollView scroll{this, "m_ScrollView"};
  ui::DynamicList<SelectSodierItem> cards{this, "m_Grid", UIPrefabDefines::pathSelectSodierItem};
  ui::List<SoldierFilterItem> filters{this, "m_filterBtn"};
};

// Of its first soldiers.
Kind KindOf(const CardData& card) {
  // A card whose first soldier isn't found has no kind. It is listed under "all" and drops out
  // under each other filter.
  const SoldierBasic* first = The<SoldierBasicInfo>().GetFirst(GlobalFunction_GetSoliderIDFromCard(card));
  return first ? Kind(first->secondType) : Kind();
}

bool Refuse(const char* why) {
  ShowTipsByTextID(why);
  return false;
}

}  // namespace

class UI_SelectSodier final : public ui::Window<View, SoldierPicking> {
 public:
  void Delete(const std::string& id) {
    const auto card = The<PlayerCardsData>().GetCardDataById(id);
    // Toggle would add a card that isn't chosen, so that is ruled out first. Going through Toggle
    // also lets toTouch refuse the removal.
    if (card && IsChosen(id)) Toggle(*card);
  }

 private:
  void Events() override {
    On("TEAMSELECTSOLDIER_BACK_BTN", [this] { Close(); });
    On("TEAMSELECTSOLDIER_OK_BTN", [this] {
      if (given.save) given.save(given.cards);
      Close();
    });
    On("TEAMSELECTSOLDIER_ITEM_BTN", view.cards,
       [this](const SelectSodierItem& cell, const host::Object& widget) {
         if (!Toggle(*cell.card)) GlobalFunction_SetBtnFailSound(widget);
       });
    On("TEAMSELECTSOLDIER_ITEM_BTN", host::Press::LongPressBegin, view.cards,
       [](const SelectSodierItem& cell, const host::Object& widget) {
         UIToolTips::ShowSoldier(widget, *cell.card, UIToolTips::LongPress);
       });
    On("TEAMSELECTSOLDIER_FILTER_BTN", view.filters,
       [this](const SoldierFilterItem& filter) { ShowKind(filter.kind); });
  }

  void OnShow() override {
    // Emptied first, or the filters would pile up each time the window is shown. The first one
    // added has no kind and stands for all cards.
    view.filters.SetCount(0);
    view.filters.Add().Show({}, AtlasResourceMapping::Team);
    for (const Row& kind : The<SoldierSecondTypeConfigData>().GetPlayerUse())
      view.filters.Add().Show(kind.Kind<E_SOLDIERSECONDTYPE>("id"), kind.Icon("atlas"));
    ShowKind({});
    view.scroll.SetEnabled(true);
  }

  void Update() override {
    if (!given.isCampaign) return;
    for (SelectSodierItem& cell : view.cards) cell.treated.SetText(TreatmentClock(*cell.card));
  }

  void Close() {
    Hide();
    if (const auto onClose = given.onClose) onClose();  // a copy, for it may open the picker anew
  }

  // ---- The cards ----

  void ShowKind(Kind kind) {
    for (SoldierFilterItem& filter : view.filters) filter.mark.SetActive(filter.kind == kind);
    // The list is built anew for each filter, so cards chosen since then move to the front now. A
    // tap alone changes just the marks and leaves the cells in place.
    Cards cards = given.list ? given.list() : ChosenFirst();
    if (kind) std::erase_if(cards, [kind](const auto& card) { return KindOf(*card) != kind; });
    view.cards.Fill(std::move(cards), [this](SelectSodierItem& cell, const PlayerCardsData::Card& card) {
      cell.Show(card, given.isCampaign);
      cell.selectMark.SetActive(IsChosen(card->ItemID));
    });
  }

  Cards ChosenFirst() const {
    Cards cards = The<PlayerCardsData>().GetCards();
    // The partition returns the part behind the chosen cards, and only that part is sorted by
    // strength. With A 5, B 9, C 7 and D 8, of which C is chosen, the order becomes C, B, D, A.
    const auto others =
        std::ranges::stable_partition(cards, [this](const auto& card) { return IsChosen(card->ItemID); });
    std::ranges::stable_sort(others, std::greater(), &CardData::FightingForce);
    return cards;
  }

  // ---- The choice ----

  bool IsChosen(const std::string& id) const { return std::ranges::count(given.cards, id) > 0; }
  bool IsFull() const { return given.cards.size() >= TEAMDATA_MAX_SOLDIERCOUNT; }

  // True if the army has changed at once. False means a refusal or a question that is still open,
  // and a tapped cell then gets the fail sound. toTouch guards both directions, while toJoin, the
  // room in the army and the question matter only for a card that joins.
  bool Toggle(const CardData& card) {
    if (const char* why = given.toTouch(card)) return Refuse(why);
    if (IsChosen(card.ItemID)) {
      std::erase(given.cards, card.ItemID);
      Tell();
      return true;
    }
    if (const char* why = given.toJoin(card)) return Refuse(why);
    if (IsFull()) return Refuse(TextConfigMapping::TeamFull);
    const char* question = given.toAsk(card);
    if (!question) {
      Join(card.ItemID);
      return true;
    }
    // The answer comes after this call has ended, so the callback holds a copy of the id and not
    // the reference to the card.
    The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = GetText(question)},
                           scope.Late([this, id = card.ItemID] { Join(id); }));
    return false;
  }

  // He may have chosen others before he said yes.
  void Join(const std::string& id) {
    // Toggle's tests are repeated here, or a late yes could add a card twice or exceed the limit.
    if (IsChosen(id) || IsFull()) return;
    given.cards.push_back(id);
    Tell();
  }

  void Tell() {
    // All cells are marked anew, since the change may have come from a delete button and not from
    // a cell.
    for (SelectSodierItem& cell : view.cards) cell.selectMark.SetActive(IsChosen(cell.card->ItemID));
    if (given.onChange) given.onChange(given.cards);
  }
};

void ShowSelectSodier(SoldierPicking picking) {
  const std::string_view window = picking.window;
  // The name of the window is read above, before picking is moved away.
  ui::ShowTab<UI_SelectSodier>(window, std::move(picking));
}

void DeleteSodierBtnDown(const std::string& card) {
  // With no picker open there is no list to edit, and the call does nothing.
  if (ui::IsShown<UI_SelectSodier>()) The<UI_SelectSodier>().Delete(card);
}

bool IsSameArmy(const ArmyCards& one, const ArmyCards& other) {
  // Repeated cards count too: a, a, b isn't the same army as a, b, b, and armies of different size
  // are never equal.
  return std::ranges::is_permutation(one, other);
}

template ui::WindowBase& ui::Listed<UI_SelectSodier>();

}  // namespace game
