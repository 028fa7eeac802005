/*
 * Keeps the shop's offers and sends the player's purchases, one at a time. ShowShop merely notes
 * the page and asks; the window opens when the answer reaches UpdateServerData. RefreshGoldShop,
 * Buy and DrawCardOne share one question, so while it is open each of them does nothing, until
 * EndPurchase.
 */
#include "GameSystem/ShopManagerImp.h"

#include <utility>

#include "Battle/BattleEntry.h"
#include "Data/Table.h"
#include "Framework/Find.h"
#include "GameSystem/RemindChecker.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/PlayerItemTipLogic.h"
#include "UI/Window.h"
#include "message.pb.h"

namespace game {

class UI_Shop;

void ShopManagerImp::ShowShop(std::optional<Page> page) {
  if (page) currentPage = page;
  GlobalSendMessage::SendCSShopData();
}

void ShopManagerImp::RefreshGoldShop() {
  if (purchase_.Ask()) The<NetManagerBridge>().Send(protomessage::CSShopGoldRefresh());
}

void ShopManagerImp::UpdateServerData(const protomessage::SCShopData& offers) {
  nextRefreshTime_ = offers.lastrefreshtime();
  shopServerData_.clear();
  // The map takes the first offer of an id; a second one with the same id is ignored.
  for (const auto& offer : offers.shopdatalist())
    shopServerData_.emplace(std::to_string(offer.itemid()), offer.count());
  // An open shop is told to refresh. During a fight the window stays away, but the offers are
  // stored all the same.
  if (ui::IsShown<UI_Shop>()) {
    Brocast(GLOBAL_EVENT_SEVERMSG::SHOP_CURRENTPAGE_UPDATE);
  } else if (!IsFighting()) {
    ui::Show<UI_Shop>();
  }
}

void ShopManagerImp::Buy(const Row& item) {
  if (!purchase_.Ask()) return;
  GlobalSendMessage::SendCSShopBuy(ToWhole(item.Key()), 1);
}

void ShopManagerImp::DrawCardOne(const Row& item) {
  if (!purchase_.Ask()) return;
  // Set only after the question was accepted, so that an ignored tap can't replace the row of the
  // draw under way.
  buyData_ = item;
  The<PlayerItemTipLogic>().SetForbidDropMark(true);
  GlobalSendMessage::SendCSDrawCard(ToWhole(item.Key()));
}

int ShopManagerImp::GetItemBuyCount(const std::string& item) const {
  const int* left = FindIn(shopServerData_, item);
  // 0 also stands for an item that isn't sold; IsInServerData tells the two apart.
  return left ? *left : 0;
}

void ShopManagerImp::UpdateItemBuyCount(const std::string& item, int count) {
  if (int* left = FindIn(shopServerData_, item)) *left = count;
}

bool ShopManagerImp::getRemindState(Page page) const {
  switch (page) {
    case Page::None: return remindState_ || remindGiftState_;
    case Page::Honroshop: return remindState_;
    case Page::Concurrency: return remindGiftState_;
    default: return false;
  }
}

void ShopManagerImp::setRemindState(bool on, Page page) {
  if (page == Page::Honroshop) remindState_ = on;
  if (page == Page::Concurrency) remindGiftState_ = on;
  Brocast(GLOBAL_EVENT_SEVERMSG::REMIND_GENERATE, E_REMIND_TYPE::Shop);
}

}  // namespace game
