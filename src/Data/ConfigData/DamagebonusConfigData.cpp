/*
 * Turns the table of damage percentages into a map from attacker and target to a fraction. OnRead
 * fills it after each reading of the table, so GetBonus needs no cell look-ups or parsing.
 */
#include "Data/ConfigData/DamagebonusConfigData.h"

#include <algorithm>

namespace game {

namespace {
// Rests on FLAMETHROWER being the last kind; a kind added after it would not be read.
constexpr int typeCount = int(E_SOLDIERSECONDTYPE::FLAMETHROWER);
}

void DamagebonusConfigData::OnRead() {
  // Drops the pairs of an earlier reading.
  bonuses_.clear();
  for (const Row& row : *this) {
    for (int target = 1; target <= typeCount; ++target) {
      // A cell of 20 is stored as 0.2.
      bonuses_[{E_SOLDIERSECONDTYPE(ToWhole(row.Key())), E_SOLDIERSECONDTYPE(target)}] =
          row.Number("type_" + ToText(target)) / 100;
    }
  }
}

double DamagebonusConfigData::GetBonus(E_SOLDIERSECONDTYPE attacker, E_SOLDIERSECONDTYPE target) const {
  // A known attacker with a target outside the columns also gives 0, but without a log line.
  const auto found = bonuses_.find({attacker, target});
  if (found != bonuses_.end()) return found->second;
  Get(attacker);  // says that it is missing
  return 0;
}

auto DamagebonusConfigData::GetTypes(E_SOLDIERSECONDTYPE attacker, bool positive) const
    -> std::vector<TypeBonus> {
  std::vector<TypeBonus> bonuses;
  const Row row = Get(attacker);
  for (int target = 1; row && target <= typeCount; ++target) {
    const double percent = row.Number(ToText(target));
    if (positive ? percent > 0 : percent < 0) bonuses.push_back({E_SOLDIERSECONDTYPE(target), percent});
  }
  std::ranges::stable_sort(bonuses, std::greater(), &TypeBonus::percent);
  return bonuses;
}

}  // namespace game
