#pragma once

#include <array>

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

// The conditions of a stage, for one star each.
inline std::array<std::string, 3> StarConditions(const Row& stage) {
  return {stage.Text("onestar"), stage.Text("twostar"), stage.Text("threestar")};
}

struct StageStarConfig : NamedTable<"PVE_Stage_star", "StageStarConfig miss StarID{}", LogWarning> {
  std::string GetStarDescriptByStarID(const RowId& condition) const;  // for the player; "" when there is none
};

}  // namespace game
