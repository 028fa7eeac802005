/*
 * Reads level costs from columns named by grade; the getters differ only in the column they pass
 * to Cell. An unknown level counts as 0, and Get logs it.
 */
#include "Data/ConfigData/CostTables.h"

#include <fmt/format.h>

#include "Data/Labels.h"

namespace game {

// Grade 3 and "exp_gold" read the column "type3_exp_gold".
double LevelCosts::Cell(int level, int grade, std::string_view column) const {
  const Row row = Get(level);
  return row ? row.Number(fmt::format("type{}_{}", grade, column)) : 0;
}

std::int64_t LevelCosts::GetExp(int level, int grade) const {
  return ToWhole<std::int64_t>(Cell(level, grade, "exp"));
}
std::int64_t LevelCosts::GetSupplyExp(int level, int grade) const {
  return ToWhole<std::int64_t>(Cell(level, grade, "supply_exp"));
}
double LevelCosts::GetConsumeGold(int level, int grade) const { return Cell(level, grade, "exp_gold"); }

std::int64_t LevelCosts::GetTotalConsumeGold(int start, int levels, int grade) const {
  double gold = 0;
  // Start 5 with 3 levels adds the steps from 5, 6 and 7; with 0 levels the sum is 0.
  for (int level = start; level < start + levels; ++level) gold += GetConsumeGold(level, grade);
  // Rounded once, after adding: three steps of 1.5 make 4.5 and cost 5, not 6.
  return ToWhole<std::int64_t>(RoundUp(gold));
}

int ExpConfigData::GetMaxLevel() const {
  int highest = 0;
  // Takes the highest key, so neither the order of the rows nor gaps matter.
  for (const Row& row : *this) highest = std::max(highest, ToWhole(row.Key()));
  return highest;
}

}  // namespace game
