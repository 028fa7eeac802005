#include "Data/ConfigData/ShopTables.h"

namespace game {

namespace {

int Whole(const std::string& text, int otherwise = 0) { return ToNumber(text).value_or(otherwise); }

}  // namespace

std::vector<Goods> GeneralGiftInfo::GetGoods(const RowId& gift) const {
  std::vector<Goods> goods;
  const Row* row = Get(gift);
  if (!row) return goods;
  for (const auto& part : row->Entries("goods", 5)) {
    goods.push_back({.type = E_ItemType(Whole(part[0])),
                     .id = part[1],
                     .star = Whole(part[3], 1),
                     .count = Whole(part[4]),
                     .color = Whole(part[2])});
  }
  return goods;
}

std::vector<PoolItem> CardPoolData::GetItems(const RowId& pool) const {
  std::vector<PoolItem> items;
  const Row* row = Get(pool);
  if (!row) return items;
  for (const auto& part : row->Entries("weight", 3)) {
    items.push_back({part[0], PoolItem::Kind(Whole(part[1])), Whole(part[2])});
  }
  return items;
}

}  // namespace game
