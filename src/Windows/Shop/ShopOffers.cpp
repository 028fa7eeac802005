/*
 * Fills the templates that stand for goods on the shop's pages, each from one row of the shop
 * table. A template's own Show finds the look of the goods, lets Offer::Show set what they share
 * (name, price, kind of money, sold-out state) and then sets its own pictures. Offer keeps the
 * row, so CloseIfSoldOut can be called again later, when the server's counts have changed.
 */
#include "Windows/Shop/ShopOffers.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Items.h"
#include "GameSystem/ShopManagerImp.h"
#include "UI/Common/CardWidgets.h"
#include "enum.pb.h"

namespace game {

namespace {

constexpr const char* bonusPlus = "20000128";

// Most goods never run out, whatever the server counts.
bool IsSoldOut(const Row& row) {
  const E_ItemType type = TypeOf(row);
  const bool runsOut =
      type == E_ItemType::GeneralCard || type == E_ItemType::Gift ||
      row.Kind<UI_Shop_Controller_ShopPage>("shop_type") == UI_Shop_Controller_ShopPage::Recovery;
  // The count is what may still be bought: at 0 a gift is closed, while equipment outside the
  // Recovery page stays on sale.
  return runsOut && The<ShopManagerImp>().GetItemBuyCount(row.Key()) < 1;
}

ItemLook LookOf(const Row& row) {
  // Cards take name and picture from the card itself at the given star. Other goods use the texts
  // of the shop row, and their star keeps its default.
  const E_ItemType type = TypeOf(row);
  if (type == E_ItemType::SoldierCard || type == E_ItemType::GeneralCard)
    return GlobalFunction_GetIconFromTypeItemWithExOp(type, row.Text("itemid"), CardPicture::Icon,
                                                      row.Whole("star"));
  return {.name = GetText(row.Text("name")), .icon = row.Icon("icon")};
}

void SetActive(std::initializer_list<host::Object> widgets, bool on) {
  for (const host::Object& widget : widgets) widget.SetActive(on);
}

}  // namespace

E_ItemType TypeOf(const Row& shopItem) { return shopItem.Kind<E_ItemType>("item_type"); }

std::optional<protomessage::ProtoCurrency> MoneyOf(const Row& shopItem) {
  return GlobalFunction_GetMoneyTypeForID(shopItem.Whole("price_type"));
}

void Offer::Show(const Row& shown, const std::string& itsName) {
  // Stored first, because MoneyOf and CloseIfSoldOut below read the member, not the argument.
  row = shown;
  // Only the gift template names a cash label. The others leave it at ui::none, and the test of
  // cash keeps the money's picture for them.
  const bool isForCash = cash && MoneyOf(row) == protomessage::CASH;
  name.SetText(itsName);
  price.SetText(row.Text("price"));
  cash.SetActive(isForCash);
  money.SetActive(!isForCash);
  SetIconWithAtlasResourceMapping(money, GlobalFunction_GetIconFromMoneyType(row.Whole("price_type")));
  // Must stay last: it hides price, money and cash, which the lines above would otherwise show
  // again.
  CloseIfSoldOut();
}

void Offer::CloseIfSoldOut() {
  // Works in one direction only. An offer that is not sold out is left as it is, so a closed one
  // does not open again through this call.
  if (!IsSoldOut(row)) return;
  buy.SetEnabled(false);
  SetActive({price, money, cash}, false);
  soldOut.SetActive(true);
}

// Offer looks its widgets up while it is constructed, so the paths have to be handed to its
// constructor.
GeneralOffer::GeneralOffer()
    : Offer({.name = "Hero/m_heroName",
             .price = "Hero/m_moneyHeroLabel",
             .money = "Hero/m_moneyHeroIcon",
             .buy = "Hero/m_buyHeroBtn",
             .soldOut = "Hero/m_buyHeroBtn/Background/Label"}) {}

void GeneralOffer::Show(const Row& shown) {
  const ItemLook look = LookOf(shown);
  Offer::Show(shown, look.name);
  SetIconWithAtlasResourceMapping(icon, look.icon);
  // One star is plain "star1"; three stars give "star1.3".
  star.SetSpriteName(look.star == 1 ? "star1" : "star1." + std::to_string(look.star));
}

SoldierOffer::SoldierOffer()
    : Offer({.name = "Soldier/m_SoldierName",
             .price = "Soldier/m_moneyLabel",
             .money = "Soldier/m_moneyIcon",
             .buy = "Soldier/m_buyBtn",
             .soldOut = "Soldier/m_buyBtn/Background/Label"}) {}

void SoldierOffer::Show(const Row& shown) {
  const E_ItemType type = TypeOf(shown);
  // Goods that are neither card, equipment nor refresh count as buffs. The flags exclude one
  // another, so one kind's widgets are shown and those of the other kinds are hidden, whatever the
  // template showed before.
  const bool isCard = type == E_ItemType::SoldierCard, isEquip = type == E_ItemType::Equip;
  const bool isRefresh = type == aRefresh;
  const ItemLook look = LookOf(shown);
  Offer::Show(shown, look.name);
  background.SetActive(isCard);
  equipBackground.SetActive(isEquip || isRefresh);
  SetActive({equip.place, equip.quality}, isEquip);
  buff.SetActive(!isCard && !isEquip && !isRefresh);
  SetActive({refresh, timeLeft}, isRefresh);
  // For other goods the row stays empty and tests false, which leads on to the plain picture
  // below.
  const Row kind = isEquip ? The<SoldierEquipConfigData>().Get(shown.Text("itemid")) : Row();
  if (kind) return ShowEquip(kind);
  SetIconWithAtlasResourceMapping(isCard ? icon : isRefresh ? refresh : buff, look.icon);
  GlobalFunction_SetSoldierBgColor(background, look.star);
}

// The best quality has the plain frame here.
void SoldierOffer::ShowEquip(const Row& kind) {
  equip.Show(kind);
  // Comes after equip.Show, so that this frame is the one that stays: quality 5 gets the frame of
  // quality 1.
  if (kind.Whole("quality") == 5) SetSoldierEquipQuality({}, equip.quality, 1);
}

GiftOffer::GiftOffer()
    : Offer({.name = "Recharge/Label",
             .price = "Recharge/m_RechargeMoneyLabel",
             .money = "Recharge/m_moneyRechargeIcon",
             .buy = "Recharge/m_buyRechargeBtn",
             .soldOut = "Recharge/m_buyRechargeBtn/Background/Label",
             .cash = "Recharge/m_RechargeAudLabel"}) {}

void GiftOffer::Show(const Row& shown) {
  const ItemLook look = LookOf(shown);
  Offer::Show(shown, look.name);
  SetIconWithAtlasResourceMapping(icon, look.icon);
  const int more = shown.Whole("present_quantity");
  bonus.SetText(GetText(bonusPlus) + std::to_string(more));
  // With a present_quantity of 0 the text is still set, but label, background and best-value mark
  // are hidden together.
  SetActive({bonus, bonusBackground, bestValue}, more > 0);
}

}  // namespace game
