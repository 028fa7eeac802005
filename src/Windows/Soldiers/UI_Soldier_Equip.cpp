/*
 * Shows the four equipment places of the chosen card, the free pieces that could go there, and a
 * comparison of a worn piece with an offered one. The card is asked from the hub through Card() at
 * each use, so the window keeps no copy of it. Refresh draws everything from place_ and the
 * present data, and ShowAll resets place_ before it. A tap on a piece or a place fills the two
 * sides, and the buttons of a side act on the piece it holds. Wear only sends a request; what came
 * of it is seen at a later Refresh.
 */
#include <algorithm>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/TextConfigMapping.h"
#include "Net/GlobalSendMessage.h"
#include "UI/Part.h"
#include "Windows/Soldiers/CardPanel.h"
#include "Windows/Soldiers/Soldier_Equip_Item.h"
#include "Windows/Soldiers/UI_Soldier_Blank.h"
#include "Windows/Soldiers/UI_Soldier_EquipUpgrade.h"
#include "host/Names.h"

namespace game {

namespace {

using Piece = PlayerEquipsData::Piece;
using Pieces = PlayerEquipsData::Pieces;

PlayerCardsData::Card Card() { return UI_Soldier_Blank_Controller_Get_SelectedSoldier_Data(); }

// One of the card's four places.
struct Slot : ui::View {
  EquipFace face{this,
                 {.icon = "equip_type_icon", .place = "equip_BG", .quality = "equip_Quality", .button = ""}};
  ui::Object empty{this, "bg"}, mark{this, "equip_type_select"};

  Piece piece;  // that is worn there, or null

  void Show(const std::optional<std::string>& worn);
};

// Looks the piece up by its id and keeps it, since Compare and ShowPlace later read it from the
// slot. Without an id the empty sign comes on and the face is cleared.
void Slot::Show(const std::optional<std::string>& worn) {
  piece = The<PlayerEquipsData>().GetSoldierEquipDataByUUID(worn);
  empty.SetActive(!worn);
  if (!worn) return face.Clear();
  const Row kind = piece ? piece->KindRow() : Row();
  if (kind) face.Show(kind);
}

// One side of the comparison.
struct Soldier_Equip_Details : ui::Part {
  Soldier_Equip_Details(ui::View* window, std::string_view name, std::string_view button,
                        std::string_view caption)
      : Part(window, name), wear{this, button}, wearText{this, caption} {}
  void SetData(const Piece& shown);  // null hides it
  void Wear() const;

  EquipFace face{this,
                 {.icon = "icon_sp", .name = "name_lbl", .place = "icon_Bg", .quality = "icon_Quality"}};
  SuitFace suit{this, {.name = "suit_title", .two = "suit2_lbl", .four = "suit4_lbl"}};
  ui::Label level{this, "level_lbl"}, place{this, "desc_lbl"};
  ui::Row<EquipPropertyItem, 4> properties{this, "property_info"};
  ui::Button wear;
  ui::Label wearText;

  Piece piece;  // that it shows; null while it is hidden
};

void Soldier_Equip_Details::SetData(const Piece& shown) {
  piece = shown;
  const Row kind = piece ? piece->KindRow() : Row();
  root.SetActive(bool(kind));
  // A null piece and one without a kind row both end here, with the side hidden, before anything
  // below reads the row.
  if (!kind) return;
  face.Show(kind);
  suit.Show(kind);
  level.SetText("Level." + std::to_string(piece->level));
  place.SetText(SoldierEquipHelper::GetEquipTypeName(kind.Kind<E_Soldier_Equip_Type>("place")));
  properties.Fill(SoldierEquipHelper::GetPropertyInfos(*piece), &EquipPropertyItem::Show);
  const auto card = Card();
  wear.SetActive(card != nullptr);
  // soldierId is optional, and an empty one never equals an ItemID. A piece nobody wears thus gets
  // the EquipOn text, as does one worn by another card.
  const bool isWorn = card && piece->soldierId == card->ItemID;
  wearText.SetText(GetText(isWorn ? TextConfigMapping::EquipOff : TextConfigMapping::EquipOn));
}

// Or takes it off.
void Soldier_Equip_Details::Wear() const {
  const auto card = Card();
  if (!card || !piece) return;
  // The same test as for the caption in SetData, so the button does what it says.
  if (piece->soldierId != card->ItemID)
    return GlobalSendMessage::CSSoldierEquipOn(card->ItemID, piece->equipUUID);
  // Taking off names the place, where putting on names the piece.
  GlobalSendMessage::CSSoldierEquipOff(card->ItemID, piece->KindRow().Whole("place"));
}

struct View : ui::View {
  ui::ScrollView scroll{this, "m_ScrolView"};
  ui::DynamicList<Soldier_Equip_Item> pieces{this, "m_Grid", UIPrefabDefines::pathvSoldierEquipItem};
  CardPanel card{this};
  ui::Row<Slot, 4> slots{this, "m_equip_btn"};

  ui::Object comparison{this, "m_equip_info"};
  Soldier_Equip_Details worn{this, "m_body_equip", "equip_btn", "equip_btn/label"};
  Soldier_Equip_Details offered{this, "m_bag_equip", "m_bag_equip_btn", "m_bag_equip_btn/label"};
};

// What cards can put on in a place, the best first.
Pieces FreePieces(E_Soldier_Equip_Type place) {
  Pieces pieces = The<PlayerEquipsData>().GetSoldierEquipListByType(place);
  std::erase_if(pieces, [](const Piece& piece) {
    return piece->soldierId || piece->KindRow().Kind<E_Equip_SubType>("type_2") == E_Equip_SubType::ExpEquip;
  });
  // Quality counts before level: a piece of quality 4 at level 1 comes before one of quality 3 at
  // level 9. Equal ones keep the order they came in.
  std::ranges::stable_sort(pieces, std::greater(), [](const Piece& piece) {
    return std::pair(piece->KindRow().Whole("quality"), piece->level);
  });
  return pieces;
}

}  // namespace

// What the chosen card wears, and what it could.
class UI_Soldier_Equip final : public ui::Window<View> {
  void Events() override {
    view.card.onStep = [this] { ShowAll(); };
    view.card.onChange = [this] { Refresh(); };
    On("UI_SOLDIER_EQUIP_RESET_CLICK", [this] { ShowAll(); });
    On("UI_SOLDIER_EQUIPSELECT_CLEARE", [this] { EndComparison(); });
    On("UI_SOLDIER_EQUIP_TYPE_BTN_CLICK", view.slots,
       [this](const Slot& slot, const host::Object& widget) { ShowPlace(slot, view.slots.IndexOf(widget)); });
    On("UI_SOLDIER_EQUIP_ITEM_CLICK", view.pieces, [this](const Soldier_Equip_Item& cell) { Compare(cell); });
    On("UI_SOLDIER_WEAR_EQUIP_CLICK", [this](host::Object widget) {
      // EndComparison only hides the panel and leaves both sides their pieces, so Wear still has
      // one to act on.
      EndComparison();
      SideOf(widget).Wear();
    });
    On("UI_SOLDIER_EQUIP_UPGRADE", [this](host::Object widget) {
      if (const Piece piece = SideOf(widget).piece) ShowSoldierEquipUpgrade(piece->equipUUID);
    });
  }

  void OnShow() override {
    ShowAll();
    view.scroll.SetEnabled(true);
  }

  void ShowAll() {
    place_ = E_Soldier_Equip_Type::None;
    EndComparison();
    Refresh();
  }

  void Refresh() {
    UI_Soldier_Blank_Controller_ReloadData();
    view.pieces.Fill(FreePieces(place_), &Soldier_Equip_Item::UpdateView);
    const auto card = Card();
    view.card.Show(card, GetEquippedNumbers);
    // Without a card, a set of empty ids clears the slots.
    view.slots.Fill(card ? card->equipIds : decltype(card->equipIds)(), &Slot::Show);
    // Places count from 1 and slots from 0, so place 3 marks slots[2].
    for (int i = 0; i < view.slots.Count(); ++i) view.slots[i].mark.SetActive(i + 1 == int(place_));
    // Both sides are drawn again from the pieces they hold, as the caption depends on the card and
    // on who wears the piece now.
    for (Soldier_Equip_Details* side : {&view.worn, &view.offered}) side->SetData(side->piece);
  }

  // ---- The comparison ----

  const Soldier_Equip_Details& SideOf(const host::Object& widget) const {
    return view.worn.Holds(widget) ? view.worn : view.offered;
  }

  void EndComparison() {
    for (const Soldier_Equip_Item& cell : view.pieces) cell.highLight.SetActive(false);
    view.comparison.SetActive(false);
  }

  void ShowComparison(const Piece& worn, const Piece& offered) {
    // One piece is not shown against itself: if both are the same, only the offered side has it.
    view.worn.SetData(worn == offered ? nullptr : worn);
    view.offered.SetData(offered);
    view.comparison.SetActive(true);
  }

  void Compare(const Soldier_Equip_Item& cell) {
    EndComparison();
    cell.highLight.SetActive(true);
    // Turns the place into an index: place 2 is compared with slots[1]. A place outside 1 to 4 has
    // no slot, and the offered piece is then shown alone.
    const int slot = cell.piece->KindRow().Whole("place") - 1;
    const bool hasSlot = slot >= 0 && slot < view.slots.Count();
    ShowComparison(hasSlot ? view.slots[slot].piece : nullptr, cell.piece);
  }

  void ShowPlace(const Slot& slot, int index) {
    // The worn piece stands alone until one from the list is tapped. This comes before Refresh,
    // which draws the sides again from the pieces set here.
    ShowComparison(slot.piece, nullptr);
    place_ = E_Soldier_Equip_Type(index + 1);
    Refresh();
  }

  E_Soldier_Equip_Type place_{};  // whose pieces are listed; None: all
};

// Instantiated here, where the class is complete, so that a file which only declares
// UI_Soldier_Equip can link to it.
template ui::WindowBase& ui::Listed<UI_Soldier_Equip>();

}  // namespace game
