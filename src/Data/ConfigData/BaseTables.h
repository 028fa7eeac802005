#pragma once

#include "Data/ConfigData/ConfigTable.h"
#include "Data/Items.h"

// The main base, its buildings and what the player finds there.
namespace game {

// A row for each level of a building.
struct BuildingUpgradeConfigData : NamedTable<"building_upgrade", "id:{}is not in building_upgrade.txt"> {
  std::vector<ResourceReward> GetUpgradeResource(const RowId& building) const;  // what the level costs
};

using MainBaseEffectRatio = NamedTable<"CC_coefficient">;  // by the level of the base
inline Row GlobalDataFunction_GetMainBaseEffectRatio(const RowId& level) {
  return The<MainBaseEffectRatio>().Find(level);
}
using TaskInfoList = NamedTable<"Task", "taskId:{}is not in Task.txt">;
inline Row GlobalDataFunction_GetTaskData(const RowId& id) { return The<TaskInfoList>().Get(id); }
using PlayerInitConfigData = NamedTable<"playerInit", "initId:{}is not in playerInit.txt">;  // the first army
// Buffs that last for hours and days.
using PlayerBuffConfigData =
    NamedTable<"Buff", " PlayerBuffConfigData:GetbuffInfo buffid:{}is not in Buff.txt ">;

using MainScenceConfigData =
    NamedTable<"MainScene", "", Log, SurplusCells::Skip>;  // the actors that live there

struct ModuleReminderData : ConfigTable {  // kinds of notices
  ModuleReminderData()
      : ConfigTable({.name = "module_reminder",
                     .missing = "id : {}is not in module_reminder.txt",
                     .log = LogWarning,
                     .label = "module_reminder.txt"}) {}
};

// Gold, diamonds and other goods, as their tooltips show them.
struct ResourceConfigData : NamedTable<"ResourcesType", "id:{}is not in ResourcesType.txt"> {
  void OnRead() override { Log("success"); }
};

}  // namespace game
