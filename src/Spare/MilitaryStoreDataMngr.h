#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Framework/LuaEventManager.h"

namespace protomessage {
class SCMilitaryShopBuyResult;
class SCMilitaryShopGoods;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> MILLITARY_ITEMLIST_UPDATE{"MILLITARY_ITEMLIST_UPDATE"};
inline const Event<const protomessage::SCMilitaryShopBuyResult&> MILLITARY_ITEM_UPDATE{
    "MILLITARY_ITEM_UPDATE"};
}  // namespace GLOBAL_EVENT_SEVERMSG

// The goods that military exploits buy.
class MilitaryStoreDataMngr : public OfAccount {
 public:
  struct Good {
    std::string goodId;
  };

  // An event tells when the answer is there.
  void RequestMilitaryShopList();
  void BuyMilitaryShopGood(const std::string& good, int count);

  const std::vector<Good>& GetAllStoreItems() const { return goods_; }
  const Good* GetStoreItemByItemID(const std::string& good) const;  // null, and logged, when there is none
  std::int64_t GetPlayerCoinNum() const;

 private:
  void MilitaryShopGoodsHandle(const protomessage::SCMilitaryShopGoods& reply);

  std::vector<Good> goods_;
};

}  // namespace game
