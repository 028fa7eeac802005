/*
 * Puts a question between the wish to buy and the purchase. SpendDiamonds looks at the player's
 * diamonds first, SpendOnShopItem doesn't, and both end in the same message box. BuyShopItem
 * chooses between asking and sending at once.
 */
#include "GameSystem/SpendDiamonds.h"

#include "Data/ConfigData/ShopTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Items.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/The.h"
#include "GameSystem/ShopManagerImp.h"
#include "UI/Common/MessageBox.h"
#include "enum.pb.h"

namespace game {

namespace {

void Ask(const IconPair& money, std::int64_t price, std::function<void()> onOK) {
  The<MessageBox>().Show(
      E_MSGTYPE::E_TEXT_TEXTURE,
      {.strBefore = GetText(TextConfigMapping::EnsureCostPre),
       .strBehind = std::to_string(price) + ". " + GetText(TextConfigMapping::EnsureCostSuf),
       .atls = money},
      std::move(onOK));
}

}  // namespace

void SpendDiamonds(std::int64_t price, std::function<void()> onOK) {
  // Exactly the price is enough. With less, onOK is dropped, and the purchase has to be started
  // again after the visit to the shop.
  if (The<PlayerData>().GetCurrency(protomessage::DIAMOND) >= price)
    return Ask(GlobalFunction_GetIconFromMoneyStringType(protomessage::DIAMOND), price, std::move(onOK));
  The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = GetText(TextConfigMapping::DiamondInsufficient)},
                         [] { The<ShopManagerImp>().ShowShop(UI_Shop_Controller_ShopPage::Concurrency); });
}

void SpendOnShopItem(const Row& item, std::function<void()> onOK) {
  Ask(GlobalFunction_GetIconFromMoneyType(item.Whole("price_type")), GetShopCost(item), std::move(onOK));
}

void BuyShopItem(const Row& item) {
  // Holds its own Row, because the answer may come after this call has returned and the caller's
  // reference is gone.
  const auto send = [item] { The<ShopManagerImp>().Buy(item); };
  const auto money = GlobalFunction_GetMoneyTypeForID(item.Whole("price_type"));
  if (money == protomessage::DIAMOND) return SpendOnShopItem(item, send);
  send();
}

}  // namespace game
