#pragma once

#include <map>
#include <optional>

#include "Data/ConfigData/RecordTable.h"
#include "Global/Enums.h"

// What levels, stars and passive skills add to soldiers and generals. Each level above the first adds a
// growth, multiplied by a factor for the stars.
namespace game {

// The numbers of a row, by property and by what else its columns differ in: a colour or a type of soldiers.
class Ratios {
 public:
  explicit Ratios(const Row& row);
  std::optional<double> Find(int grade, E_PropertyType property) const;

 private:
  std::map<std::pair<int, E_PropertyType>, double> numbers_;
};

// 0 for a property that doesn't grow.
struct SoldierUpgradeConfigData
    : RecordTable<Ratios, "Soldiers_upgrade", "id:{}is not in Soldiers_upgrade.txt"> {
  double GetRatio(const RowId& soldier, E_PropertyType property) const;
};

struct SoldierUpgradeStarConfigData
    : RecordTable<Ratios, "Soldiers_upgrade_star", "starId:{}is not in Soldiers_upgrade_star.txt"> {
  double GetRatio(int star, E_SOLDIERTYPE type, E_PropertyType property) const;
};

// 1 for everything that the tables don't know, so a general's resistances grow by 1 a level.
struct GeneralUpgradeConfigData
    : RecordTable<Ratios, "General_upgrade", "id:{}is not in General_upgrade.txt"> {
  double GetRatio(const RowId& general, int star, E_PropertyType property) const;
};

struct GeneralUpgradeStarConfigData
    : RecordTable<Ratios, "General_upgrade_star", "id:{}is not in General_upgrade_star.txt"> {
  double GetRatio(int star, E_SOLDIERTYPE type, E_PropertyType property) const;
};

// The passive skills of generals. 0.15 is a bonus of 15 percent.
struct GeneralPassiveSkillConfigData
    : RecordTable<Ratios, "PassiveSkill", "skillid:{}is not in PassiveSkill.txt "> {
  double GetRatio(const RowId& skill, E_PropertyType property) const;
};
inline Row GlobalDataFunction_GetPassiveSkillData(const RowId& id) {
  return The<GeneralPassiveSkillConfigData>().Find(id);
}

}  // namespace game
