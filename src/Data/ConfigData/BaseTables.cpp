/*
 * Lists what a building level costs. The amounts go to FillFormatRewardList as bare numbers, so
 * the order of the columns tells gold, supply, food and fuel apart.
 */
#include "Data/ConfigData/BaseTables.h"

namespace game {

std::vector<ResourceReward> BuildingUpgradeConfigData::GetUpgradeResource(const RowId& building) const {
  const Row row = Get(building);
  // Get has already logged the missing id.
  if (!row) return {};
  std::vector<std::int64_t> costs;
  for (const char* column : {"Upgrade_Gold", "upgrade_supply", "Upgrade_food", "Upgrade_fuel"}) {
    costs.push_back(row.Whole<std::int64_t>(column));
  }
  return FillFormatRewardList(costs);
}

}  // namespace game
