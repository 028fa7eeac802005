/*
 * Unpacks the lists that shop, gift and pool rows keep in single columns, and computes prices.
 * Row.Entries splits a column into entries with a given number of parts, and each method assigns
 * the parts by position. A missing gift or pool gives an empty list.
 */
#include "Data/ConfigData/ShopTables.h"

#include <fmt/format.h>

namespace game {

std::vector<Goods> GeneralGiftInfo::GetGoods(const RowId& gift) const {
  std::vector<Goods> goods;
  const Row row = Get(gift);
  if (!row) return goods;
  // The parts are type, id, colour, star and count, an order that differs from the fields of
  // Goods. A star that is no number becomes 1.
  for (const auto& part : row.Entries("goods", 5)) {
    goods.push_back({.type = E_ItemType(ToWhole(part[0])),
                     .id = part[1],
                     .star = ToWhole(ToNumber(part[3]).value_or(1)),
                     .count = ToWhole<std::int64_t>(part[4]),
                     .color = ToWhole(part[2])});
  }
  return goods;
}

// The discount is a factor: a price of 100 at 0.5 costs 50.
std::int64_t GetShopCost(const Row& item) {
  return ToWhole<std::int64_t>(item.Number("price") * item.Number("discount"));
}

std::vector<PoolItem> CardPoolData::GetItems(const RowId& pool) const {
  std::vector<PoolItem> items;
  const Row row = Get(pool);
  if (!row) return items;
  for (const auto& part : row.Entries("weight", 4)) {
    items.push_back({part[0], PoolItem::Kind(ToWhole(part[1])), ToWhole(part[2]), ToWhole(part[3])});
  }
  return items;
}

std::vector<std::string> GeneralPoolConfig::GetGeneralIDList() const {
  std::vector<std::string> ids;
  for (const Row& row : *this) {
    // Rows of other types add no generals to the list.
    if (row.Text("type") != "1") continue;
    for (const auto& part : row.Entries("weight", 1)) {
      // Pools may share a general; the first mention decides its place.
      if (!std::ranges::count(ids, part[0])) ids.push_back(part[0]);
    }
  }
  return ids;
}

namespace {

// The name serves the log line alone; the column decides which price is read.
double Price(const CardProduceConfig& prices, int row, std::string_view column, std::string_view name) {
  if (const Row found = prices.Find(row)) return found.Number(column);
  LogError(fmt::format("!!![tag]CardProduceConfig:Get{0} miss {0}", name));
  return 0;
}

}  // namespace

// The row numbers are fixed: 1 and 2 hold the ticket prices of one draw and of ten, 3 and 4 those
// in diamonds.
double CardProduceConfig::GetCoinCostSingle() const {
  return Price(*this, 1, "cardTicket", "CoinCostSingle");
}
double CardProduceConfig::GetCoinCostTen() const { return Price(*this, 2, "cardTicket", "CoinCostTen"); }
double CardProduceConfig::GetDiamondCostSingle() const {
  return Price(*this, 3, "diamond", "DiamondCostSingle");
}
double CardProduceConfig::GetDiamondCostTen() const { return Price(*this, 4, "diamond", "DiamondCostTen"); }

}  // namespace game
