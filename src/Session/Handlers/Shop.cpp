/*
 * Handles the shop's answers: offers, purchases, refreshes and card draws. The replies to buying,
 * refreshing and drawing cards end the running purchase before anything else, whatever their
 * status.
 */
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "GameSystem/ShopManagerImp.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/AudioManager.h"
#include "UI/Common/UITipManger.h"
#include "Windows/Shop/UI_DrawCardResult.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void HandSCShopData(const SCShopData& offers) { The<ShopManagerImp>().UpdateServerData(offers); }

void HandSCShopBuy(const SCShopBuy& reply) {
  // Before the status is looked at, because a refusal finishes the purchase too; after the early
  // return it would stay open.
  The<ShopManagerImp>().EndPurchase();
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::BuySuccess);
}

void HandSCShopUpdateItem(const SCShopUpdateItem& message) {
  // The manager goes by item ids as text, so the number is converted, 12 to "12". The broadcast
  // waits until all counts are in and goes out once for the list.
  for (const ShopItemInfo& item : message.shopdatalist())
    The<ShopManagerImp>().UpdateItemBuyCount(std::to_string(item.itemid()), item.count());
  Brocast(GLOBAL_EVENT_SEVERMSG::SHOP_PURCHASELIMIT_UPDATE);
}

void HandSCShopGoldRefresh(const SCShopGoldRefresh& reply) {
  The<ShopManagerImp>().EndPurchase();
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  ShowTipsByTextID(TextConfigMapping::PurchaseSuccess);
  Brocast(GLOBAL_EVENT_SEVERMSG::SHOP_CURRENTPAGE_UPDATE);
}

void HandSCDrawCard(const SCDrawCard& reply) {
  // The status isn't checked here; the whole reply goes on to DrawCardResult.
  The<ShopManagerImp>().EndPurchase();
  DrawCardResult(reply);
}

void HandSCDrawHero(const SCDrawHero&) { LogWarning("HandSCDrawHero"); }

}  // namespace

void ShopHandlers() {
  RegisterMsgHandle(HandSCDrawCard);
  RegisterMsgHandle(HandSCDrawHero);
  RegisterMsgHandle(HandSCShopBuy);
  RegisterMsgHandle(HandSCShopData);
  RegisterMsgHandle(HandSCShopUpdateItem);
  RegisterMsgHandle(HandSCShopGoldRefresh);
}

}  // namespace game
