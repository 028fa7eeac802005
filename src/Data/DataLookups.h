/*
 * Gives access to rows of shared tables by id, so that callers need to know neither the table nor
 * how it is reached. The functions hold no state and fetch the table through The on each call.
 * Since a Row may come back empty, callers test it before they read cells.
 */
#pragma once

#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/ShopTables.h"
#include "Framework/The.h"

// Rows of the global tables by id, empty when there is none. Get says so in the log, Find is silent.
namespace game {

// Takes the id of a skill, not of a general. Find is silent, so the line logged here is the only
// sign of a miss.
inline Row GlobalDataFunction_GetGeneralData(const RowId& skill) {
  const Row row = The<GeneralSkillConfigData>().Find(skill);
  if (!row) Log("this skill is not exist");
  return row;
}
inline Row GlobalDataFunction_GetMaterialInfoData(const RowId& id) { return The<MaterialInfo>().Get(id); }
// Nothing is logged on a miss, so it suits ids that may well have no row.
inline Row GlobalDataFunction_GetPassiveSkillData(const RowId& id) {
  return The<GeneralPassiveSkillConfigData>().Find(id);
}
inline Row GlobalDataFunction_GetMainBaseEffectRatio(const RowId& level) {
  return The<MainBaseEffectRatio>().Find(level);
}
inline Row GlobalDataFunction_GetCardInfoList(const RowId& id) { return The<CardConfigData>().Find(id); }
// The key is a color, not the id of a piece of equipment.
inline Row GlobalDataFunction_GetEquipColor(const RowId& color) {
  return The<GeneralEquipByColorinfo>().Get(color);
}
inline Row GlobalDataFunction_GetShopData(const RowId& id) { return The<ShopNew>().Get(id); }
inline Row GlobalDataFunction_GetGiftData(const RowId& id) { return The<GeneralGiftInfo>().Get(id); }
inline Row GlobalDataFunction_GetExtractMilitaryData(const RowId& id) {
  return The<GeneralExtractMilitaryInfo>().Find(id);
}
inline Row GlobalDataFunction_GetTaskData(const RowId& id) { return The<TaskInfoList>().Get(id); }

}  // namespace game
