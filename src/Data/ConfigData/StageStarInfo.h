#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// What a stage asks for a star.
enum class StageClearance {
  clearanceLevel = 1,
  limitConsumption,  // at most so much gold
  limitTime,         // at most so many seconds
  limitArms,         // a card of that type
  limitDamage,       // at most so many losses
  designatedCard,
  designatedSkill,  // an adjutant
  designatedHero,
  enemyDamage,    // at least so many enemies
  refugeeDamage,  // the same
};

struct StageStarConfig : NamedTable<"PVE_Stage_star", "StageStarConfig miss StarID{}", LogWarning> {
  std::string GetStarDescriptByStarID(const RowId& condition) const;  // for the player; "" when there is none
};

}  // namespace game
