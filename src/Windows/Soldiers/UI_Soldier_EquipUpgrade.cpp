/*
 * Lets the player feed spare equipment to one piece and shows beforehand what that leads to. The
 * id in given names the piece, which is looked up anew at each use, while chosen_ holds the food
 * picked so far. Toggle changes the choice and ShowPlan computes the outcome from it; Upgrade
 * sends the plan of the same computation. The reply itself is not read here: the window redraws on
 * BAG_DATA_EQUIP_UPDATE, when Refresh also drops chosen pieces that are gone.
 */
#include "Windows/Soldiers/UI_Soldier_EquipUpgrade.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/Formulas/Feeding.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/Labels.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "Windows/Soldiers/CardNumbers.h"
#include "Windows/Soldiers/GrowthPanel.h"
#include "Windows/Soldiers/Soldier_Equip_Item.h"
#include "host/Names.h"
#include "message.pb.h"

namespace game {

// Declared only: ShowTab and ClassName need no more than the types here, so the windows'
// definitions stay in their own files.
class UI_Soldier_Blank;
class UI_Soldier_Equip;

using namespace protomessage;

namespace {

using Piece = PlayerEquipsData::Piece;
using Pieces = PlayerEquipsData::Pieces;

constexpr int levelsForADeputy = 5;

struct View : ui::View {
  ui::ScrollView scroll{this, "m_ScrolView"};
  ui::DynamicList<Soldier_Equip_Item> food{this, "m_Grid", UIPrefabDefines::pathvSoldierEquipItem};
  EquipFace equip{this,
                  {.icon = "m_equip_icon",
                   .name = "m_equip_name_lbl",
                   .place = "m_equip_Bg",
                   .quality = "m_equip_Quality"}};
  ui::Label level{this, "m_equip_level_lbl"}, description{this, "m_equip_desc_lbl"};
  ui::Label place{this, "m_class_lbl"};
  ui::Label levelNow{this, "m_level_current"}, levelNext{this, "m_level_next"};
  ui::Row<EquipPropertyItem, 4> properties{this, "m_property_info"};
  ui::Object newDeputy{this, "m_Stats_Add"};
  SuitFace suit{this, {.two = "m_equip_info2", .four = "m_equip_info4"}};
  GrowthPanel growth{this, "m_Upgrade_btn", "m_upgrade_btn_lbl"};
};

// What the piece can be fed, the least loss first.
Pieces FoodFor(const std::string& piece) {
  Pieces food = The<PlayerEquipsData>().GetSoldierEquipListNotIncludeSelf(piece);
  // A piece that some card wears is never offered as food.
  std::erase_if(food, [](const Piece& other) { return other->soldierId.has_value(); });
  std::ranges::stable_sort(food, {}, [](const Piece& other) {
    const Row kind = other->KindRow();
    // The minus puts the higher type_2 first; within one type the lower quality and then the lower
    // level lead. Quality 1 at level 5 thus comes before quality 2 at level 1.
    return std::tuple(-kind.Whole("type_2"), kind.Whole("quality"), other->level);
  });
  return food;
}

struct PieceToUpgrade {
  std::string id;
};

}  // namespace

class UI_Soldier_EquipUpgrade final : public ui::Window<View, PieceToUpgrade> {
  void Events() override {
    On("UI_SOLDIER_EQUIP_UPGRADE_BACK", GoBack);
    On("UI_SOLDIER_EQUIP_UPGRADE_UPGRADE", [this] { Upgrade(); });
    On("UI_SOLDIER_EQUIP_ITEM_CLICK", view.food, [this](Soldier_Equip_Item& cell) { Toggle(cell); });
    scope.On(GLOBAL_EVENT_SEVERMSG::BAG_DATA_EQUIP_UPDATE, [this] { Refresh(); });
  }

  void OnShow() override {
    // Without an id there is nothing to upgrade, so the window leads straight back to the
    // equipment tab.
    if (given.id.empty()) return GoBack();
    Refresh();
    view.scroll.SetEnabled(true);
  }

  void OnHide() override { chosen_.clear(); }

  static void GoBack() { ui::ShowTab<UI_Soldier_Equip>(ClassName<UI_Soldier_Blank>()); }

  // ---- The choice ----

  bool IsChosen(const Piece& piece) const { return std::ranges::count(chosen_, piece) > 0; }

  void Refresh() {
    Pieces food = FoodFor(given.id);
    // Has to come before the cells are filled and the plan is made: a piece that was used up or
    // put on meanwhile would otherwise still count as chosen.
    std::erase_if(chosen_, [&](const Piece& piece) { return !std::ranges::count(food, piece); });
    view.food.Fill(std::move(food), [this](Soldier_Equip_Item& cell, const Piece& piece) {
      cell.UpdateView(piece);
      cell.UpdateSelected(IsChosen(piece));
    });
    ShowPlan();
  }

  void Toggle(Soldier_Equip_Item& cell) {
    // std::erase returns how many it removed. Zero means the piece was not chosen yet, so it is
    // added.
    if (!std::erase(chosen_, cell.piece)) chosen_.push_back(cell.piece);
    cell.UpdateSelected(IsChosen(cell.piece));
    ShowPlan();
  }

  void Upgrade() {
    const Piece piece = The<PlayerEquipsData>().GetSoldierEquipDataByUUID(given.id);
    // A second press does nothing while the answer to the first is awaited, so the same food is
    // not sent twice.
    if (!piece || IsAwaited<SCSoldierEquipUpResult>()) return;
    Await<SCSoldierEquipUpResult>();
    GlobalSendMessage::CSSoldierEquipUpGrade(given.id, FeedSoldierEquip(*piece, chosen_).Plan());
  }

  // ---- What it leads to ----

  void ShowPlan() {
    view.growth.SetEnabled(!chosen_.empty());
    const Piece piece = The<PlayerEquipsData>().GetSoldierEquipDataByUUID(given.id);
    const Row kind = piece ? piece->KindRow() : Row();
    if (!kind) return ShowTips("装备数据异常");

    view.equip.Show(kind);
    view.suit.Show(kind);
    view.level.SetText(std::to_string(piece->level));
    view.description.SetText("");
    view.place.SetText(SoldierEquipHelper::GetEquipTypeName(kind.Kind<E_Soldier_Equip_Type>("place")));

    const Feeding feeding = FeedSoldierEquip(*piece, chosen_);
    ShowProperties(*piece, feeding.Levels());
    // True if the new levels reach or pass a multiple of five. From level 13, two levels give 3 +
    // 2 = 5 and show the sign, while one gives 4 and does not.
    view.newDeputy.SetActive(piece->level % levelsForADeputy + feeding.Levels() >= levelsForADeputy);
    view.levelNow.SetText(std::to_string(piece->level));
    // Level 13 with two levels gained reads "15(+2)".
    view.levelNext.SetText(fmt::format("{}(+{})", piece->level + feeding.Levels(), feeding.Levels()));
    view.growth.cost.SetText(std::to_string(feeding.Gold()));
    view.growth.ShowProgress(feeding.Exp(), feeding.Need());
  }

  void ShowProperties(const SoldierEquipData& piece, int levels) {
    const auto properties = SoldierEquipHelper::GetPropertyInfos(piece);
    view.properties.Fill(properties, &EquipPropertyItem::Show);
    // The first property is taken as the main one, and it alone gets a gain: its value at the
    // level to be reached less its value now.
    const EquipPropertyInfo& main = properties[0];
    const double then =
        SoldierEquipHelper::GetMainPropertyInfo(piece.equipTempId, piece.level + levels).value;
    const PropertyText gain = GetPropertyByFormat(then - main.value, main.value_type);
    const ui::Label& value = view.properties[0].value;
    // The gain is appended to the text the label already has, so the row must be filled first. A
    // gain of zero leaves the plain value.
    if (!gain.isZero) value.SetText(WithGain(value.Text(), gain.text));
  }

  Pieces chosen_;
};

void ShowSoldierEquipUpgrade(std::string piece) {
  ui::ShowTab<UI_Soldier_EquipUpgrade>(ClassName<UI_Soldier_Blank>(), {std::move(piece)});
}

template ui::WindowBase& ui::Listed<UI_Soldier_EquipUpgrade>();

}  // namespace game
