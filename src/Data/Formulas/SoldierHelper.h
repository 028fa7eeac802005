#pragma once

#include <optional>
#include <vector>

#include "Data/ConfigData/SoldierTables.h"
#include "Data/PlayerData/PlayerTechsData.h"
#include "Global/IdCount.h"

namespace game {

struct CardData;
struct GeneralData;
struct SoldierBasic;

// What one soldier of a card is worth, and what he costs. Throws for a soldier whom the tables don't know.
namespace SoldierHelper {

double GetBaseProperty(const SoldierBasic& soldier, E_PropertyType property);
double GetProperty(const CardData& card, const RowId& soldier, E_PropertyType property);
double GetProperty(const CardData& card, const SoldierBasic& soldier, E_PropertyType property);
// What each level adds.
double GetPropertyRito(const CardData& card, const RowId& soldier, E_PropertyType property);

// What a general does for each soldier of a card: he multiplies a property and adds to it. Null is none.
double CaclGeneralPassiveSkillPropertyRatio(const GeneralData* general, E_PropertyType property);
double CalcAdditionProperty(const GeneralData* general, double soldiers, E_PropertyType property);
// With the general of the card's army, without equipment.
double GetBattleProperty(const CardData& card, const RowId& soldier, E_PropertyType property);

// Stages make enemies stronger. Null is none; only the daily dungeon and special operations have a grade.
double GetBattleStrengthNum(E_PropertyType property, const Row& stage);
double GetMonsterBattleProperty(const RowId& monster, E_PropertyType property, const Row& stage,
                                const MonsterConfigData::Grade* grade);

// Neither of the two counts in battle.
std::optional<E_TechAffectType> GetTechAffectType(const RowId& soldier, E_PropertyType property);
double GetTechProperty(const Techs& techs, const RowId& soldier, E_PropertyType property);
double CalcFeatureAttrProperty(const std::string& feature, E_PropertyType property);

// In seconds. The first one is that of a whole card: 0 as long as some of its soldiers live.
double GetTreatTime(const CardData& card, const std::vector<IdCount>& dead);
double GetFullTreatTime(const CardData& card, const RowId& soldier, int dead);
double GetGoldConsume(const CardData& card, const RowId& soldier, int count);
double GetBattleConsume(const CardData& card, const RowId& soldier);  // in supply

struct CombatValues {
  double hpMax = 0, attack = 0, defense = 0, burnResist = 0, explosionResist = 0;
};
double CalcCombatByValues(const RowId& soldier, const CombatValues& values);

}  // namespace SoldierHelper

}  // namespace game
