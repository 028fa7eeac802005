#pragma once

#include "Data/ConfigData/ConfigTable.h"
#include "Global/Enums.h"

// What levels, stars and passive skills add to soldiers and generals. Each level above the first adds a
// growth, multiplied by a factor for the stars.
namespace game {

// 0 for a property that doesn't grow.
struct SoldierUpgradeConfigData : NamedTable<"Soldiers_upgrade", "id:{}is not in Soldiers_upgrade.txt"> {
  double GetRatio(const RowId& soldier, E_PropertyType property) const;
};

struct SoldierUpgradeStarConfigData
    : NamedTable<"Soldiers_upgrade_star", "starId:{}is not in Soldiers_upgrade_star.txt"> {
  double GetRatio(int star, E_SOLDIERTYPE type, E_PropertyType property) const;
};

// 1 for everything that the tables don't know, so a general's resistances grow by 1 a level.
struct GeneralUpgradeConfigData : NamedTable<"General_upgrade", "id:{}is not in General_upgrade.txt"> {
  double GetRatio(const RowId& general, int star, E_PropertyType property) const;
};

struct GeneralUpgradeStarConfigData
    : NamedTable<"General_upgrade_star", "id:{}is not in General_upgrade_star.txt"> {
  double GetRatio(int star, E_SOLDIERTYPE type, E_PropertyType property) const;
};

// The passive skills of generals. 0.15 is a bonus of 15 percent.
struct GeneralPassiveSkillConfigData : NamedTable<"PassiveSkill", "skillid:{}is not in PassiveSkill.txt "> {
  double GetRatio(const RowId& skill, E_PropertyType property) const;
};

}  // namespace game
