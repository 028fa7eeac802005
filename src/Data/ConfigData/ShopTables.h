#pragma once

#include "Data/ConfigData/ConfigTable.h"
#include "Data/ConfigData/Goods.h"

// What is sold, drawn and given.
namespace game {

using ShopNew = NamedTable<"Shop", "itemid:{}is not in Shop.txt">;
using ShopPageState = NamedTable<"shop_show">;
using MaterialInfo = NamedTable<"Material", "this Material is not exist">;

struct GeneralGiftInfo : ConfigTable {
  GeneralGiftInfo()
      : ConfigTable({.name = "Gift", .missing = "itemid:{}is not in Gift.txt", .skipsSurplusCells = true}) {}

  std::vector<Goods> GetGoods(const RowId& gift) const;
};

// What a draw can give.
struct PoolItem {
  std::string id;
  enum class Kind { SoldierCard = 1, Material, OtherCard } kind;
  int star;
};

struct CardPoolData : ConfigTable {
  CardPoolData() : ConfigTable({.name = "CardPool", .skipsSurplusCells = true}) {}

  std::vector<PoolItem> GetItems(const RowId& pool) const;
};

}  // namespace game
