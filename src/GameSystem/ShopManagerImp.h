#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>

#include "Data/Table.h"
#include "Framework/LuaEventManager.h"
#include "Net/Question.h"

namespace protomessage {
class SCShopData;
}

namespace game {

// The pages of the shop, as the tables number them. None stands for all of them.
enum class UI_Shop_Controller_ShopPage {
  None = -1,
  Honroshop = 1,  // for military exploit
  Conscription,   // where cards are drawn
  General,
  Concurrency,  // gifts and diamonds
  Recovery      // what sells out
};

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> SHOP_CURRENTPAGE_UPDATE{"SHOP_CURRENTPAGE_UPDATE"};      // there are new offers
inline const Event<> SHOP_PURCHASELIMIT_UPDATE{"SHOP_PURCHASELIMIT_UPDATE"};  // something was bought
}  // namespace GLOBAL_EVENT_SEVERMSG

// What the server sells to the player, and the way into the shop.
class ShopManagerImp : public OfAccount {
 public:
  using Page = UI_Shop_Controller_ShopPage;

  // Asks for the offers, which open the shop on this page, or else where the player was.
  void ShowShop(std::optional<Page> page = {});
  void RefreshGoldShop();  // asks for other offers; it costs
  void UpdateServerData(const protomessage::SCShopData& offers);

  // One thing at a time: until the server has answered, whatever else is to be bought is ignored. What a draw
  // brings is told by its result alone.
  void Buy(const Row& item);
  void DrawCardOne(const Row& item);
  void EndPurchase() { purchase_.End(); }
  Row getBuyData() const { return buyData_; }  // the last draw; empty before the first

  bool IsInServerData(const std::string& item) const { return shopServerData_.contains(item); }
  int GetItemBuyCount(const std::string& item) const;                   // how often it may still be bought
  void UpdateItemBuyCount(const std::string& item, int count);          // nothing for one that is not sold
  std::int64_t GetNextRefreshTime() const { return nextRefreshTime_; }  // milliseconds since 1970

  // Whether the player has not been on the page yet. Only two pages remind him.
  bool getRemindState(Page page = Page::None) const;
  void setRemindState(bool on, Page page);

  std::optional<Page> currentPage;

 private:
  std::map<std::string, int> shopServerData_;  // what is sold, and how often it may still be bought
  std::int64_t nextRefreshTime_ = 0;
  Row buyData_;
  Question purchase_;
  bool remindState_ = true, remindGiftState_ = true;
};

}  // namespace game
