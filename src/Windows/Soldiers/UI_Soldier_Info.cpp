/*
 * Lists the player's soldier cards and shows the chosen one in full: numbers, skills, equipment,
 * suits and attributes. The list, its order and the choice belong to the hub; this window asks for
 * them whenever it draws and keeps no state of its own. Reload has the hub read the cards again
 * and then draws everything, ShowCards draws the list alone, and ShowChoice moves the highlight
 * and redraws the card. The base page and the details page take turns, and ShowCard fills both
 * whichever is visible.
 */
#include <fmt/format.h>

#include "Data/AtlasManager.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/PropertyConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/CardHelper.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/Labels.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Data/TextConfigMapping.h"
#include "UI/Common/CardWidgets.h"
#include "Windows/Common/UI_Arena_Rules.h"
#include "Windows/Soldiers/CardPanel.h"
#include "Windows/Soldiers/Soldier_Item_V.h"
#include "Windows/Soldiers/UI_Soldier_Blank.h"
#include "host/Names.h"

namespace game {

namespace {

using Card = PlayerCardsData::Card;
using Sort = E_Soldier_Module_Sort_Type;

// What a card wears in one of its places.
struct Slot : ui::View {
  EquipFace face{this, {.icon = "", .name = "equip_name", .place = "equip_Bg", .quality = "equip_Quality"}};
  ui::Label place{this, "equip_desc"};
  ui::Object empty{this, "empty"};

  void Show(const std::optional<std::string>& id, E_Soldier_Equip_Type where);
};

// The name of the place is written in either case. A missing id, an unknown piece and a piece
// without a kind row all count as empty.
void Slot::Show(const std::optional<std::string>& id, E_Soldier_Equip_Type where) {
  const auto piece = The<PlayerEquipsData>().GetSoldierEquipDataByUUID(id);
  const Row kind = piece ? piece->KindRow() : Row();
  place.SetText(SoldierEquipHelper::GetEquipTypeName(where));
  empty.SetActive(!kind);
  if (kind) return face.Show(kind);
  face.Clear();
  // Has to follow Clear, so that this text is the one that stays.
  face.name.SetText("empty");
}

// A number of the card and where it comes from.
struct AttributeItem : ui::View {
  ui::Sprite icon{this, "AttrSp"};
  ui::Label name{this, "AttrLbl"}, total{this, "AttrValue"};
  ui::Label own{this, "CardValue"}, worn{this, "GearsValue"};
  ui::Label general{this, "General"}, generalValue{this, "GeneralValue"};

  void Show(const CardData& card, E_PropertyType property);
};

// Writes the total, the card's own share and the share of its equipment, each brought to a precise
// decimal before it becomes text.
void AttributeItem::Show(const CardData& card, E_PropertyType property) {
  const PropertyConfigData& names = The<PropertyConfigData>();
  name.SetText(names.GetDesc(int(property)));
  SetIconWithAtlasResourceMapping(icon, names.GetIcon(int(property)));
  // Needed twice: shown as the card's own share, and handed to AddEquipProp as the value that the
  // equipment's share is worked out with.
  const double value = CardHelper::GetCardProperty(card, property);
  total.SetText(ToText(GetPreciseDecimal(CardHelper::GetProperty(card, property))));
  own.SetText(ToText(GetPreciseDecimal(value)));
  worn.SetText(ToText(GetPreciseDecimal(SoldierEquipHelper::AddEquipProp(card.ItemID, property, value))));
}

struct View : ui::View {
  ui::Row<ui::Label, 3> counts{this, "m_Soldier_type#_lbl"};  // all, with five stars, with four
  ui::Object byStar{this, "m_btn_star_sort"}, byLevel{this, "m_btn_level_sort"};
  ui::Object byTeam{this, "m_btn_team_sort"};
  ui::ScrollView scroll{this, "m_ScrolView"};
  ui::DynamicList<Soldier_Item_V> cards{this, "m_Grid", UIPrefabDefines::pathvSoldierItem};

  ui::Object basePage{this, "m_Base_page"}, detailsPage{this, "m_Details_page"};
  ui::Button details{this, "m_details_btn"};
  CardPanel card{this};
  ui::Label description{this, "m_Soldier_tip_lbl"};
  ui::Row<ui::Sprite, 3> skillIcons{this, "m_skill_icon"};
  ui::Row<ui::Label, 3> skillNames{this, "m_skill_name"}, skillTexts{this, "m_skill_desc"};
  ui::Row<Slot, 4> slots{this, "m_equip_icon"};
  ui::Row<ui::Label, 2> suitNames{this, "m_suit#_desc"}, suitCounts{this, "m_suit#_txt"};
  ui::Row<ui::Label, 2> suitTexts{this, "m_suit#_lbl"};
  ui::List<AttributeItem> attributes{this, "m_Attr_Item"};
};

// The skills come from the first soldier row for the card's id and star in white. No card or no
// such row gives four empty entries, so callers can index without asking. ShowCard reads only the
// first three, as there are three icons.
std::array<std::optional<std::string>, 4> SkillsOf(const Card& card) {
  if (!card) return {};
  const SoldierBasic* first = The<SoldierBasicInfo>().GetFirst(
      The<CardConfigData>().GetSoldiers(card->CardID, card->Star, CardColor::White));
  if (!first) return {};
  return first->skills;
}

}  // namespace

// The player's soldier cards, and all about the chosen one.
class UI_Soldier_Info final : public ui::Window<View> {
  void Events() override {
    // Each button shows the present order and leads to the next one.
    On("UI_SOLDIER_INFO_QUALITY_SORT", [this] { SortBy(Sort::Level); });
    On("UI_SOLDIER_INFO_LEVEL_SORT", [this] { SortBy(Sort::Team); });
    On("UI_SOLDIER_INFO_TEAM_SORT", [this] { SortBy(Sort::Quality); });
    On("UI_SOLDIER_INFO_DETAILS", [this] { ShowDetails(true); });
    On("UI_SOLDIER_INFO_LANDSPACE", [this] {
      // The details page gives way first, then the list is filled anew.
      ShowDetails(false);
      ShowCards();
    });
    view.card.onStep = [this] { ShowChoice(); };
    view.card.onChange = [this] { Reload(); };
    On("UI_SOLDIER_ITEM_CLICK", view.cards, [this](const Soldier_Item_V& cell) { Choose(*cell.card); });
    On("UI_SOLDIER_INFO_HELP",
       [] { Show_UI_Arena_Rules("", GetText(TextConfigMapping::SoldierInfoHelpContent)); });
  }

  void OnShow() override {
    ShowDetails(false);
    Reload();
    // Opening the window counts as having seen the new cards.
    The<PlayerCardsData>().SetHasNewCards(false);
  }

  void Reload() {
    // Comes first, since the list, the total and the chosen card below are all read from the hub.
    UI_Soldier_Blank_Controller_ReloadData();
    ShowCards();
    const PlayerCardsData& cards = The<PlayerCardsData>();
    // In the order of the labels in view.counts. The total is the size of the hub's list, while
    // the other two are counted by star in the player's data.
    const std::size_t counts[] = {UI_Soldier_Blank_Controller_Get_SoldiersData().size(),
                                  cards.GetCardsByStar(int(E_CardQuality::Trump)).size(),
                                  cards.GetCardsByStar(int(E_CardQuality::Verdant)).size()};
    view.counts.Fill(counts,
                     [](const ui::Label& label, std::size_t count) { label.SetText(std::to_string(count)); });
    ShowCard();
  }

  void ShowDetails(bool on) {
    view.basePage.SetActive(!on);
    view.detailsPage.SetActive(on);
  }

  // ---- The list ----

  static bool IsChosen(const Card& card) {
    // Compares pointers, not ids: a copy of the chosen card with the same ItemID would not match.
    // The cells must therefore hold the very objects of the hub's list, which Reload sees to by
    // filling them again after the hub has reloaded.
    return card == UI_Soldier_Blank_Controller_Get_SelectedSoldier_Data();
  }

  void ShowCards() {
    const Sort sort = UI_Soldier_Blank_Controller_Get_Sort_Type();
    // One of the three buttons is visible at a time, the one for the present order.
    view.byStar.SetActive(sort == Sort::Quality);
    view.byLevel.SetActive(sort == Sort::Level);
    view.byTeam.SetActive(sort == Sort::Team);
    view.cards.Fill(UI_Soldier_Blank_Controller_Get_SoldiersData(),
                    [](Soldier_Item_V& cell, const Card& card) {
                      cell.UpdateView(card, true);
                      cell.highLight.SetActive(IsChosen(card));
                    });
    view.scroll.SetEnabled(true);
  }

  // Only the order changes, so the chosen card is not drawn again; the highlight is set anew as
  // the cells are filled.
  void SortBy(Sort sort) {
    UI_Soldier_Blank_Controller_Sort_SoldiersData(sort);
    ShowCards();
  }

  // Reached by a tap on a cell. The hub must know the choice before ShowChoice asks for it, and
  // the event goes out last, when this window is up to date. A step through view.card goes to
  // ShowChoice directly and sends no event from here.
  void Choose(const CardData& card) {
    UI_Soldier_Blank_Controller_Set_SelectedSoldier_Data_ByItemID(card.ItemID);
    ShowChoice();
    Brocast(GLOBAL_EVENT_CLIENT::SELECTED_SOLDIER_CHANGED);
  }

  // The cells keep their cards and only the highlight moves, so the list need not be filled again.
  void ShowChoice() {
    for (const Soldier_Item_V& cell : view.cards) cell.highLight.SetActive(IsChosen(cell.card));
    ShowCard();
  }

  // ---- The chosen card ----

  void ShowCard() {
    // May be null when the list is empty. The parts below then get an empty row, empty ids or no
    // suits.
    const Card card = UI_Soldier_Blank_Controller_Get_SelectedSoldier_Data();
    view.card.Show(card, GetCardNumbers);
    view.details.SetEnabled(card != nullptr);
    const Row kind = card ? The<CardConfigData>().Get(card->CardID) : Row();
    view.description.SetText(kind ? GetText(kind.Text("desc")) : "");

    const auto skills = SkillsOf(card);
    for (int i = 0; i < view.skillIcons.Count(); ++i)
      SetSkillIcon(skills[i], view.skillIcons[i], view.skillNames[i], view.skillTexts[i]);
    // Slot 0 stands for place 1, and so on up to slot 3 for place 4.
    for (int i = 0; i < view.slots.Count(); ++i)
      view.slots[i].Show(card ? card->equipIds[i] : std::nullopt, E_Soldier_Equip_Type(i + 1));
    ShowSuits(card);
    ShowAttributes(card);
  }

  void ShowSuits(const Card& card) {
    auto suits = card ? SoldierEquipHelper::GetAllSuitPropertyInfoBySoldierId(card->ItemID)
                      : std::vector<SuitPropertyInfo>();
    // Brings the list to exactly as many suits as there are labels. With one suit, a blank second
    // entry clears the labels of an earlier card; a third suit would be cut off.
    suits.resize(view.suitNames.Count());
    for (int i = 0; i < view.suitNames.Count(); ++i) {
      view.suitNames[i].SetText(suits[i].name);
      // Two pieces read "Set 2"; a count of zero leaves the label blank.
      view.suitCounts[i].SetText(suits[i].num ? fmt::format("Set {}", suits[i].num) : "");
      view.suitTexts[i].SetText(suits[i].desc);
    }
  }

  void ShowAttributes(const Card& card) {
    using enum E_PropertyType;
    // The order here is the order of the rows on the page.
    constexpr E_PropertyType shown[] = {HpMax,      Attack,        AttackSpeed,    AttackDistance,
                                        Crit,       CoolDown,      DecreaseDamage, MemberNum,
                                        Population, FightGoldCost, TreatTime};
    view.attributes.Fill(shown, [&](AttributeItem& item, E_PropertyType property) {
      // These two labels are blanked here because AttributeItem::Show does not write them.
      item.general.SetText("");
      item.generalValue.SetText("");
      if (card) item.Show(*card, property);
    });
  }
};

template ui::WindowBase& ui::Listed<UI_Soldier_Info>();

}  // namespace game
