#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The skills of soldiers.
struct ArmySkillData : ConfigTable {
  ArmySkillData() : ConfigTable({"ArmSkill"}) {}
};

}  // namespace game
