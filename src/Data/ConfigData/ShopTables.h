/*
 * Declares the tables behind shops, gifts and card draws. Tables that need no parsing are mere
 * aliases, and the inline functions fetch a raw Row from the shared table. The structs add methods
 * that turn packed columns into Goods, pool items or prices.
 */
#pragma once

#include "Data/ConfigData/ConfigTable.h"
#include "Data/ConfigData/Goods.h"

// What is sold, drawn and given.
namespace game {

using ShopNew = NamedTable<"Shop", "itemid:{}is not in Shop.txt">;
inline Row GlobalDataFunction_GetShopData(const RowId& id) { return The<ShopNew>().Get(id); }
inline constexpr auto aDraw = E_ItemType(-1), aRefresh = E_ItemType(-2);  // rows of the shop that are no item
// Expects a row with a price and a discount, and returns their product as a whole number.
std::int64_t GetShopCost(const Row& item);
using ShopPageState = NamedTable<"shop_show">;
using MaterialInfo = NamedTable<"Material", "this Material is not exist">;
inline Row GlobalDataFunction_GetMaterialInfoData(const RowId& id) { return The<MaterialInfo>().Get(id); }

struct GeneralGiftInfo : NamedTable<"Gift", "itemid:{}is not in Gift.txt", Log, SurplusCells::Skip> {
  // In the order of the table; empty when the gift is not there.
  std::vector<Goods> GetGoods(const RowId& gift) const;
};
inline Row GlobalDataFunction_GetGiftData(const RowId& id) { return The<GeneralGiftInfo>().Get(id); }

// What a draw can give.
struct PoolItem {
  std::string id;
  // The numbers are those in the table, as GetItems casts the cell straight to Kind. Reordering
  // the names would change what existing rows mean.
  enum class Kind { SoldierCard = 1, Material, OtherCard } kind;
  int star;
  // Not a percentage: weights of 30 and 10 make the first three times as likely as the second.
  int weight;  // against the others of the pool
};

struct CardPoolData : NamedTable<"CardPool", "", Log, SurplusCells::Skip> {
  // Each entry holds id, kind, star and weight, in this order.
  std::vector<PoolItem> GetItems(const RowId& pool) const;
};

struct GeneralPoolConfig : NamedTable<"GeneralPool", "", Log, SurplusCells::Skip> {
  std::vector<std::string> GetGeneralIDList() const;  // each once
};

// Prices of one draw and of ten.
struct CardProduceConfig : NamedTable<"CardProduce"> {
  // Read from the "cardTicket" column, like the price of ten. All four prices are 0, with an error
  // in the log, when their row is missing.
  double GetCoinCostSingle() const;
  double GetCoinCostTen() const;
  double GetDiamondCostSingle() const;
  double GetDiamondCostTen() const;
};

using GeneralExtractMilitaryInfo = NamedTable<"GeneralProduce">;
// Uses Find where the lookups for shop, material and gift use Get.
inline Row GlobalDataFunction_GetExtractMilitaryData(const RowId& id) {
  return The<GeneralExtractMilitaryInfo>().Find(id);
}
using MilitaryShopConfig = NamedTable<"MilitaryShop", "MilitaryShopConfig:GetShopItemData miss ItemID{}",
                                      LogError, SurplusCells::Skip>;

}  // namespace game
