/*
 * Runs one window for all tooltips. The functions of UIToolTips choose the kind, look up its row
 * and hand it to Open, which closes the tooltip that may be showing and opens the window with a
 * function that switches on one panel and fills it. OnShow hides all panels, calls that function
 * and then places the window beside the touched widget. A tap on the mask closes it, and after a
 * long press so does lifting the finger.
 */
#include "Windows/ToolTips/UI_ToolTips.h"

#include <algorithm>
#include <cmath>

#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/Items.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/GeneralData.h"
#include "Windows/ToolTips/TipKinds.h"
#include "host/Input.h"
#include "host/Screen.h"

namespace game {

namespace {

struct View : ui::View {
  UISoldierTip soldier{this};
  UIEquipTip equip{this};
  UIResourceTip resource{this};
  UIGeneralTip general{this};
  UIGiftTip gift{this};
  UIBuffTip buff{this};
};

struct Given {
  host::Object beside;
  E_Tooltip_OpType how = E_Tooltip_OpType::Click;
  // Switches on one panel and fills it. It carries its own copy of the data, so the window need
  // not know which kind it shows.
  std::function<void(View&)> show;
};

}  // namespace

class UI_ToolTips final : public ui::Window<View, Given> {
  void Events() override {
    On("TIPS_CLICK_MASK", [this] { Hide(); });
  }

  void OnShow() override {
    // The panel of the last tooltip may still be on. A new panel in View has to be listed here
    // too, or it would stay visible beside the others.
    for (ui::Part* kind : std::initializer_list<ui::Part*>{&view.soldier, &view.equip, &view.resource,
                                                           &view.general, &view.gift, &view.buff})
      kind->root.SetActive(false);
    if (!given.show) return;
    given.show(view);
    // The place depends on the size of the window, which is measured only after the panel has its
    // texts.
    Place();
  }

  // To the right of the widget, or to its left near the right edge of the screen. Their upper edges are
  // level, near the lower edge of the screen their lower ones.
  void Place() {
    const host::Object& beside = given.beside;
    const host::Vec3 size = host::WidgetBounds(view.root, view.root).size;
    const host::Vec3 itsSize = host::WidgetBounds(beside, beside).size;
    const host::Vec3 point = host::UICamera().WorldToScreen(beside.Position());
    // Offsets between the two centres. A tooltip of 300 by 200 beside a widget of 100 by 80 gives
    // right = 200, where their sides touch (150 + 50), and up = 60: moved down by 60, its upper
    // edge is 40 above the centre of the widget, just like the widget's own.
    const double right = (size.x + itsSize.x) / 2, up = (size.y - itsSize.y) / 2;
    // First onto the widget in world space; the offsets are then added in local units, in which
    // the size was measured.
    view.root.SetPosition(beside.Position());
    host::Vec3 place = view.root.LocalPosition();
    // Adding 0.5 before floor rounds to the nearest whole unit, halves upwards: 12.5 becomes 13
    // and -12.5 becomes -12.
    place.x = std::floor(place.x + (host::IsScreenRight(point) ? -right : right) + 0.5);
    place.y = std::floor(place.y + (host::IsScreenBottom(point) ? up : -up) + 0.5);
    view.root.SetLocalPosition(place);
    // This comes last because it corrects the finished position, for instance of a tooltip higher
    // than the room that is left.
    host::KeepInScreen(view.root, size);
  }

  void Update() override {
    // Checked at every update: both a selected object and a pressed finger are needed to keep it
    // open. A tooltip opened by a click is not touched by this.
    if (given.how == E_Tooltip_OpType::LongPress && !(host::SelectedObject() && host::IsPressed())) Hide();
  }
};

namespace {

// The member pointer names the panel, and the data must fit the Show of that panel, which the
// compiler checks. The lambda captures by value, so a caller may pass a local such as the card in
// ShowNewSoldier.
template <class Kind, class... Data>
void Open(host::Object beside, E_Tooltip_OpType how, Kind View::*kind, const Data&... data) {
  ui::Hide<UI_ToolTips>();
  ui::Show<UI_ToolTips>({beside, how, [=](View& view) {
                           (view.*kind).root.SetActive(true);
                           (view.*kind).Show(data...);
                         }});
}

void ShowResource(host::Object beside, E_Tooltip_OpType how, E_GameResourceTypeId resource) {
  // An unknown resource never reaches Open, so a tooltip that is already showing stays as it is.
  if (const Row row = The<ResourceConfigData>().Get(resource)) Open(beside, how, &View::resource, row);
}

// Cards and equipment of the second type only give experience.
bool GivesExperience(const Row& row) { return row.Whole("type_2") == 2; }

// The goods bring only an id and a star, so a card is made up from the config to be shown like one
// that the player owns.
void ShowNewSoldier(host::Object beside, E_Tooltip_OpType how, const Goods& goods) {
  const Row row = The<CardConfigData>().Find(goods.id);
  if (!row) return;
  if (GivesExperience(row)) return ShowResource(beside, how, E_GameResourceTypeId::ExpCard);
  CardData card;
  card.UpdateFromLocal(goods.id);
  const bool hasStar = !GF_GetSoldierIcon(goods.id, goods.star).sprite.empty();
  // The goods' star counts only if there is an icon for it, and it never lowers the card: with a
  // card at 1, goods at 0 leave 1 and goods at 3 give 3.
  if (hasStar) card.Star = std::max(card.Star, goods.star);  // it begins with its first one
  Open(beside, how, &View::soldier, card);
}

void ShowNewGeneral(host::Object beside, E_Tooltip_OpType how, const Goods& goods) {
  GeneralData general;
  general.UpdateFromLocal(goods.id);
  general.Star = goods.star;
  Open(beside, how, &View::general, general);
}

void ShowEquip(host::Object beside, E_Tooltip_OpType how, const std::string& kind, int level) {
  const Row row = The<SoldierEquipConfigData>().Get(kind);
  if (!row) return;
  if (GivesExperience(row)) return ShowResource(beside, how, E_GameResourceTypeId::EquipExpCard);
  Open(beside, how, &View::equip, row, level);
}

void ShowGift(host::Object beside, E_Tooltip_OpType how, const std::string& gift,
              const std::string& shopItem) {
  // An empty id gives an empty row, by which the panel knows that it has to hide price and button.
  const Row offer = shopItem.empty() ? Row() : GlobalDataFunction_GetShopData(shopItem);
  if (const Row row = GlobalDataFunction_GetGiftData(gift)) Open(beside, how, &View::gift, row, offer);
}

void ShowBuff(host::Object beside, E_Tooltip_OpType how, const std::string& buff) {
  if (const Row row = The<PlayerBuffConfigData>().Get(buff)) Open(beside, how, &View::buff, row);
}

}  // namespace

void UIToolTips::ShowCommonForDropType(host::Object beside, const Goods& goods, E_Tooltip_OpType how,
                                       const Details& details) {
  // For a resource the type of the goods alone tells which one it is; the other kinds are found by
  // goods.id. A value without a case opens nothing.
  switch (GlobalFunction_DropType2TipType(goods.type)) {
    case E_TooltipTypeId::None: return;
    case E_TooltipTypeId::Equip: return ShowEquip(beside, how, goods.id, details.level);
    case E_TooltipTypeId::Soldier: return ShowNewSoldier(beside, how, goods);
    case E_TooltipTypeId::Resource:
      return ShowResource(beside, how, GlobalFunction_DropType2TipResourceType(goods.type));
    case E_TooltipTypeId::General: return ShowNewGeneral(beside, how, goods);
    case E_TooltipTypeId::Gift: return ShowGift(beside, how, goods.id, details.shopItem);
    case E_TooltipTypeId::PlayerBuff: return ShowBuff(beside, how, goods.id);
  }
}

// Takes the card as it is, with its own star, and so skips the lookup and the check for experience
// cards.
void UIToolTips::ShowSoldier(host::Object beside, const CardData& card, E_Tooltip_OpType how) {
  Open(beside, how, &View::soldier, card);
}

// Instantiated here because the class is defined only in this file.
template ui::WindowBase& ui::Listed<UI_ToolTips>();

}  // namespace game
