#pragma once

#include "Data/ConfigData/ConfigTable.h"

// Generals, their skills and their adjutants.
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

using GeneralBaseInfo = NamedTable<"General", "GeneralBaseInfo miss ID:{}", LogError, SurplusCells::Skip>;
using GeneralSkillConfigData =
    NamedTable<"general_skill", "skillid:{}is not in general_skill.txt ", LogError>;
inline Row GlobalDataFunction_GetGeneralData(const RowId& skill) {
  const Row row = The<GeneralSkillConfigData>().Find(skill);
  if (!row) Log("this skill is not exist");
  return row;
}
using AdjutantInfoList = NamedTable<"adjutant">;
using KarmaInfoList = NamedTable<"Karma">;  // what binds an adjutant to a general

}  // namespace game
