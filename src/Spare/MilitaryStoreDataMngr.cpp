/*
 * Asks the server for the goods of the military shop, keeps their ids and passes purchases on.
 * Answers come later through handlers registered for one reply, and events then tell the
 * listeners.
 */
#include "Spare/MilitaryStoreDataMngr.h"

#include "Data/PlayerData/PlayerData.h"
#include "Data/PlayerData/ServerFields.h"
#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

void MilitaryStoreDataMngr::RequestMilitaryShopList() {
  // Registered before the request goes out, so that the answer finds its handler.
  RegisterMsgHandleOnce<SCMilitaryShopGoods>(
      [this](const SCMilitaryShopGoods& reply) { MilitaryShopGoodsHandle(reply); });
  The<NetManagerBridge>().Send(CSMilitaryShopGoods());
}

void MilitaryStoreDataMngr::MilitaryShopGoodsHandle(const SCMilitaryShopGoods& reply) {
  // Each reply replaces the whole list, which ends the validity of pointers from
  // GetStoreItemByItemID. The event follows last, so listeners read the new goods.
  goods_.clear();
  for (const MilitaryShopGoodInfo& good : reply.goods()) goods_.push_back({std::to_string(good.goodid())});
  Brocast(GLOBAL_EVENT_SEVERMSG::MILLITARY_ITEMLIST_UPDATE);
}

void MilitaryStoreDataMngr::BuyMilitaryShopGood(const std::string& good, int count) {
  RegisterMsgHandleOnce<SCMilitaryShopBuyResult>([](const SCMilitaryShopBuyResult& reply) {
    // The result is only handed on; goods_ stays as it is.
    Brocast(GLOBAL_EVENT_SEVERMSG::MILLITARY_ITEM_UPDATE, reply);
  });
  CSMilitaryShopBuy request;
  request.set_goodid(ServerId(good));
  request.set_count(count);
  The<NetManagerBridge>().Send(request);
}

auto MilitaryStoreDataMngr::GetStoreItemByItemID(const std::string& good) const -> const Good* {
  if (const Good* found = FindIn(goods_, good, &Good::goodId)) return found;
  LogError("MilitaryStoreDataMngr:GetStoreItemByItemID miss itemID:" + good);
  return nullptr;
}

std::int64_t MilitaryStoreDataMngr::GetPlayerCoinNum() const {
  return The<PlayerData>().GetCurrency(MILITARY_EXPLOIT);
}

}  // namespace game
