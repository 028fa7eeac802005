#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The buildings of the base, a row for each level.
struct BuildingUpgradeConfigData : ConfigTable {
  BuildingUpgradeConfigData() : ConfigTable({"building_upgrade", "id:{}is not in building_upgrade.txt"}) {}
};

}  // namespace game
