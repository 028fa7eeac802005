/*
 * Prices a general's upgrade from its table row and turns waiting time into diamonds.
 */
#include "GameSystem/LogicGeneral.h"

#include <algorithm>
#include <cmath>

#include "Data/ConfigData/CostTables.h"
#include "Data/Items.h"
#include "Framework/The.h"
#include "enum.pb.h"

namespace game::LogicGeneral {

bool Cost::IsInDiamonds() const { return GlobalFunction_GetMoneyTypeForID(money) == protomessage::DIAMOND; }

std::optional<Cost> GetGeneralUpgradeCost(int level) {
  const Row row = The<General_Upgrade_Gold>().Find(level);
  if (!row) return {};
  return Cost{row.Whole("type"), row.Whole<std::int64_t>("resource")};
}

int GetCostMoney(double seconds) {
  // Only full minutes count: 600 seconds are 10 minutes, times 0.33 is 3.3, so 4. Below a minute
  // the floor of 1 holds.
  return std::max(1, ToWhole(std::ceil(std::floor(std::max(seconds, 0.) / 60) * 0.33)));
}

}  // namespace game::LogicGeneral
