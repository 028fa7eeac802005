/*
 * Looks up formulas, coefficients, dungeon stages, generals and draw prices in config tables.
 * Where the question isn't the key of the table, the rows are scanned from the start; otherwise
 * Get or Find goes by key. Misses come back as nullopt, null or 0, so callers have to check before
 * they use a result.
 */
#include "Data/ConfigData/SpareTables.h"

#include <algorithm>
#include <fmt/format.h>

namespace game {

std::optional<std::string> FormulaAnalytical::SoliderInfoGetformula(int level, int star, int type, int color,
                                                                    std::string_view column) const {
  for (const Row& row : *this) {
    const auto holds = [&](const std::string& range, int value) {
      // Both ends belong to the range: star_min 3 and star_max 5 let 3, 4 and 5 pass.
      return row.Number(range + "_min") <= value && value <= row.Number(range + "_max");
    };
    if (holds("level", level) && holds("star", star) && holds("type", type) && holds("color", color)) {
      return row.Text(column);
    }
  }
  return {};
}

std::optional<double> FightCoefficientConfigData::GetCoefficient(E_SOLDIERSECONDTYPE type) const {
  const Row* row = Get(type);
  return row ? std::optional(row->Number("Coefficient")) : std::nullopt;
}

// Type and level are compared as text, and both must match. The pointer leads into the table, so
// the caller doesn't own the row.
const Row* DailyCopyConfig::GetDailyCopyInfoByCopyTypeDegree(const RowId& type, const RowId& level) const {
  for (const Row& row : *this) {
    if (row.Text("type") == type.text && row.Text("level") == level.text) return &row;
  }
  LogError(fmt::format("DailyCopyMissCopyInfo type :{}Degree :{}", type.text, level.text));
  return nullptr;
}

std::vector<std::string> GeneralPoolConfig::GetGeneralIDList() const {
  std::vector<std::string> ids;
  for (const Row& row : *this) {
    if (row.Text("type") != "1") continue;
    for (const std::string& entry : row.List("weight")) {
      // Keeps what stands before the colon: "1001:50" gives "1001". Without a colon find returns
      // npos, and substr takes the whole entry.
      const std::string id = entry.substr(0, entry.find(':'));
      // Searching the list itself keeps the ids in the order in which they first appear.
      if (!id.empty() && std::ranges::find(ids, id) == ids.end()) ids.push_back(id);
    }
  }
  return ids;
}

namespace {

// A missing row is logged and costs 0, which the result alone doesn't tell from a real price of 0.
// The name fills both places of the message, hence the numbered {0}.
double Price(const CardProduceConfig& prices, int row, std::string_view column, std::string_view name) {
  if (const Row* found = prices.Find(row)) return found->Number(column);
  LogError(fmt::format("!!![tag]CardProduceConfig:Get{0} miss {0}", name));
  return 0;
}

}  // namespace

// The four prices sit in fixed rows: 1 and 2 hold one draw and ten in cardTicket, 3 and 4 the same
// in diamond.
double CardProduceConfig::GetCoinCostSingle() const {
  return Price(*this, 1, "cardTicket", "CoinCostSingle");
}
double CardProduceConfig::GetCoinCostTen() const { return Price(*this, 2, "cardTicket", "CoinCostTen"); }
double CardProduceConfig::GetDiamondCostSingle() const {
  return Price(*this, 3, "diamond", "DiamondCostSingle");
}
double CardProduceConfig::GetDiamondCostTen() const { return Price(*this, 4, "diamond", "DiamondCostTen"); }

}  // namespace game
