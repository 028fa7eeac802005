#include "Data/ConfigData/ShopTables.h"

namespace game {

namespace {

// The entries of a list, each cut at ":" into so many parts.
std::vector<std::vector<std::string>> Entries(const Row* row, std::string_view column, std::size_t parts) {
  std::vector<std::vector<std::string>> entries;
  if (!row) return entries;
  for (const std::string& entry : row->List(column)) {
    if (!entry.empty()) entries.emplace_back(GlobalFunction_String_split(entry, ":")).resize(parts);
  }
  return entries;
}

int Whole(const std::string& text, int otherwise = 0) { return ToNumber(text).value_or(otherwise); }

}  // namespace

std::vector<Goods> GeneralGiftInfo::GetGoods(const RowId& gift) const {
  std::vector<Goods> goods;
  for (const auto& part : Entries(Get(gift), "goods", 5)) {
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
  for (const auto& part : Entries(Get(pool), "weight", 3)) {
    items.push_back({part[0], PoolItem::Kind(Whole(part[1])), Whole(part[2])});
  }
  return items;
}

}  // namespace game
