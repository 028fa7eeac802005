#pragma once

#include "Data/ConfigData/ConfigTable.h"

// The skills of generals, and their adjutants.
namespace game {

enum class GeneralSkillType {
  focusFire = 1,
  linearBomb,
  pointBomb,
  circleBomb,
  buff,
  callSolider,
  aerialMines
};

using GeneralSkillConfigData =
    NamedTable<"general_skill", "skillid:{}is not in general_skill.txt ", LogError>;
using AdjutantInfoList = NamedTable<"adjutant">;
using KarmaInfoList = NamedTable<"Karma">;  // what binds an adjutant to a general

}  // namespace game
