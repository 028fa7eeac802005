#pragma once

#include <cstdint>

#include "Data/ConfigData/ConfigTable.h"

// What levels and stars cost.
namespace game {

// Levels of things that come in five grades.
class LevelCosts : public ConfigTable {
 public:
  std::int64_t GetExp(int level, int grade) const;        // to the next level
  std::int64_t GetSupplyExp(int level, int grade) const;  // that it gives when it is used up for another
  double GetConsumeGold(int level, int grade) const;      // for the step to the next level
  std::int64_t GetTotalConsumeGold(int start, int levels, int grade) const;  // for so many steps, rounded up

 protected:
  using ConfigTable::ConfigTable;

 private:
  double Cell(int level, int grade, std::string_view column) const;
};

struct SoldierUpgradeExpConfigData : LevelCosts {  // the grade of a card is its first star
  SoldierUpgradeExpConfigData()
      : LevelCosts({"Card_upgrade_exp", "levelId:{}is not in Card_upgrade_exp.txt"}) {}
};

struct SoldierEquipExpConfigData : LevelCosts {  // the grade of a piece is its quality
  SoldierEquipExpConfigData() : LevelCosts({"Soldier_Equip_exp", "SoldierEquipExpConfigData:{}", LogError}) {}
};

using CardUpgradeByStarList = NamedTable<"Card_star_parameter">;  // the step of a card to a star
using General_Upgrade_Gold = NamedTable<"General_upgrade_Gold">;  // a general's step from a level

struct ExpConfigData : NamedTable<"exp", "id:{}is not in exp.txt"> {  // the levels of the player
  int GetMaxLevel() const;                                            // 0 without any
};

struct CardAdvanceConfigData : NamedTable<"CardAdvance", "id:{}is not in CardAdvance.txt"> {
  int MaxQuality() const { return size(); }
};

using PlayerLvConfigData = NamedTable<"playerLv", "Lv:{}data error">;

}  // namespace game
