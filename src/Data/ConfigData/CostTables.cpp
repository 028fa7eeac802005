#include "Data/ConfigData/CostTables.h"

#include <fmt/format.h>

namespace game {

std::int64_t LevelCosts::Cell(int level, int grade, std::string_view column) const {
  const Row row = Get(level);
  return row ? row.Whole<std::int64_t>(fmt::format("type{}_{}", grade, column)) : 0;
}

std::int64_t LevelCosts::GetExp(int level, int grade) const { return Cell(level, grade, "exp"); }
std::int64_t LevelCosts::GetSupplyExp(int level, int grade) const { return Cell(level, grade, "supply_exp"); }
std::int64_t LevelCosts::GetConsumeGold(int level, int grade) const { return Cell(level, grade, "exp_gold"); }

std::int64_t LevelCosts::GetTotalConsumeGold(int start, int levels, int grade) const {
  std::int64_t gold = 0;
  for (int level = start; level < start + levels; ++level) gold += GetConsumeGold(level, grade);
  return gold;
}

int ExpConfigData::GetMaxLevel() const {
  int highest = 0;
  for (const Row& row : *this) highest = std::max(highest, ToWhole(row.Key()));
  return highest;
}

}  // namespace game
