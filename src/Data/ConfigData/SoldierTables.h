#pragma once

#include <optional>

#include "Data/ConfigData/ConfigTable.h"
#include "Global/Enums.h"

// What is known of kinds of soldiers.
namespace game {

struct SoldierSecondTypeConfigData : NamedTable<"SoldierType"> {
  std::vector<Row> GetPlayerUse() const;  // the filters that the player is offered
};

struct MonsterConfigData : NamedTable<"monster_value"> {
  // How hard a monster of the daily dungeon or of special operations is.
  struct Grade {
    int quality, star;
    double level = 1;
    double healthRatio = 1, attackRatio = 1;
  };
  // The attack or the health, 0 for anything else. Throws when the table doesn't know the grade.
  double GetValue(E_SOLDIERSECONDTYPE type, E_PropertyType property, const Grade& grade) const;
};

struct FeatureAttrConfigData : NamedTable<"FeatureAttr", "attrId:{}is not in FeatureAttr.txt"> {
  struct Bonus {
    E_PropertyType type;
    double value;
  };
  std::vector<Bonus> GetBonuses(const RowId& attribute) const;  // up to three
};

struct SoldierFeatureConfigData
    : NamedTable<"SoldierFeature", "soldierId:{}is not in SoldierFeature.txt"> {  // by card
  struct Feature {
    std::string name;       // a text id
    std::string attribute;  // in FeatureAttr
  };
  Feature GetFeatures(const RowId& card, int level) const;  // empty when there is none
  Row GetFeatureAttr(const RowId& card, int level) const;
  Row NationAttr(const RowId& card) const;
};

// What the dead leave behind.
using EnergyBallData = NamedTable<"EnergyBall", "energyBallId:{}is not in EnergyBall.txt">;

using CardTypeConfigData = NamedTable<"SoldiersType", "id:{}is not in SoldiersType.txt">;

struct FightCoefficientConfigData
    : NamedTable<"fightCoefficient", "SecondTypeId:{}is not in fightCoefficient.txt"> {
  std::optional<double> GetCoefficient(E_SOLDIERSECONDTYPE type) const;
};

struct FormulaAnalytical : NamedTable<"formula"> {
  // The column of the row whose ranges hold all four.
  std::optional<std::string> SoliderInfoGetformula(int level, int star, int type, int color,
                                                   std::string_view column) const;
};

}  // namespace game
