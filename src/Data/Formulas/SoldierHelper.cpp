/*
 * Works out the values of a card's soldiers and of monsters, and what soldiers cost in gold, time
 * and battle. Values of a card rest on AtLevel, which adds growth to GetBaseProperty; PriceOf
 * turns health and attack into a cost, and GetBattleProperty lays the general of the card's team
 * on top. Nothing is kept between calls. For an unknown soldier some functions throw a Fault while
 * others give 0 or no value, so check which kind you call.
 */
#include "Data/Formulas/SoldierHelper.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/GrowthTables.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierTables.h"
#include "Data/Formulas/CardHelper.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/PlayerFeaturesData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TeamData/TeamData.h"
#include "Framework/Fault.h"
#include "Framework/The.h"
#include "enum.pb.h"

namespace game::SoldierHelper {

using enum E_PropertyType;

namespace {

// Throws for an unknown id, so callers can use the reference without a test. The two texts go
// around the id in the message.
const SoldierBasic& Known(const RowId& id, const char* before, const char* after = "") {
  const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(id);
  if (!soldier) throw Fault(before + id.text + after);
  return *soldier;
}

const ArmSkill* FirstSkill(const SoldierBasic& soldier) {
  return soldier.skills[0] ? The<ArmySkillData>().Get(*soldier.skills[0]) : nullptr;
}

// Attack speed, distance and damage range belong to the first skill, not to the soldier; the
// member pointer picks which one is read. Without that skill the result is 0, which PriceOf must
// catch before it divides.
double OfFirstSkill(const SoldierBasic& soldier, double ArmSkill::*value) {
  if (const ArmSkill* skill = FirstSkill(soldier)) return skill->*value;
  LogError("soldier " + soldier.id + " has no first skill");
  return 0;
}

// The growth of one level. The type is an argument and not read from the soldier, because the
// price for gold and time asks with INFANTRY for everyone.
double GrowthOf(const CardData& card, const SoldierBasic& soldier, E_SOLDIERTYPE type,
                E_PropertyType property) {
  return The<SoldierUpgradeConfigData>().GetRatio(soldier.id, property) *
         The<SoldierUpgradeStarConfigData>().GetRatio(card.Star, type, property);
}

// Level 1 and below give the base value. A base of 200 with ratios of 3 and 2 gives 200 + 9 * 6 =
// 254 at level 10.
double AtLevel(const CardData& card, const SoldierBasic& soldier, E_SOLDIERTYPE type,
               E_PropertyType property) {
  return GetBaseProperty(soldier, property) +
         std::max(card.Level - 1, 0) * GrowthOf(card, soldier, type, property);
}

// What his strength costs.
double PriceOf(const SoldierBasic& soldier, double health, double attack) {
  // This is an interval, so a larger one makes the soldier cheaper. As the divisor it must be
  // above 0; otherwise it is logged and 1 is used.
  double interval = GetBaseProperty(soldier, AttackSpeed);
  if (interval <= 0) {
    LogError(fmt::format("soldier {} has the attack speed {}", soldier.id, interval));
    interval = 1;
  }
  // Health 1000, attack 90 and an interval of 1 give sqrt(90000) * 0.1 = 30. The lower bound keeps
  // a negative product out of the root.
  return std::sqrt(std::max(0.0, health * attack / interval)) * 0.1;
}

// Where it comes to gold and time, all soldiers grow like infantry.
double PriceOf(const CardData& card, const SoldierBasic& soldier) {
  return PriceOf(soldier, AtLevel(card, soldier, E_SOLDIERTYPE::INFANTRY, HpMax),
                 AtLevel(card, soldier, E_SOLDIERTYPE::INFANTRY, Attack));
}

}  // namespace

double GetBaseProperty(const SoldierBasic& soldier, E_PropertyType property) {
  switch (property) {
    case Attack:
    case Hit: return soldier.attack;
    case Defense: return soldier.defense;
    case HpMax: return soldier.health;
    case BurnResist: return soldier.burnResist;
    case ExplosionResist: return soldier.explosionResist;
    case MoveSpeed: return soldier.speed;
    case AttackSpeed: return OfFirstSkill(soldier, &ArmSkill::missileInterval);
    case AttackDistance: return OfFirstSkill(soldier, &ArmSkill::range);
    case DamageRange: return OfFirstSkill(soldier, &ArmSkill::reach);
    case Population: return soldier.population;
    case Crit: return soldier.critical;
    case CoolDown: return soldier.ragePerShot.value_or(0);
    case Supply: return soldier.supply;
    default: return 0;
  }
}

double GetProperty(const CardData& card, const RowId& id, E_PropertyType property) {
  return GetProperty(card, Known(id, "SoldierHelper:GetProperty"), property);
}

double GetProperty(const CardData& card, const SoldierBasic& soldier, E_PropertyType property) {
  return AtLevel(card, soldier, soldier.type, property);
}

double GetPropertyRito(const CardData& card, const RowId& id, E_PropertyType property) {
  const SoldierBasic& soldier = Known(id, "SoldierHelper:GetProperty");
  return GrowthOf(card, soldier, soldier.type, property);
}

// Starts at 1 to serve as a factor. Ratios add up and are not multiplied: 0.1 and 0.05 give 1.15.
// Only OPEN_NO is passed over; a skill in any other state counts.
double CaclGeneralPassiveSkillPropertyRatio(const GeneralData* general, E_PropertyType property) {
  double ratio = 1;
  if (!general) return ratio;
  for (const GeneralSkill& skill : general->SkillList) {
    if (skill.state == protomessage::OPEN_NO) continue;
    ratio += The<GeneralPassiveSkillConfigData>().GetRatio(skill.SkillID, property);
  }
  return ratio;
}

// Defence and health are shared out among the soldiers, while attack follows a curve. If the
// general has 100, each of 5 soldiers gets 100 / 5 = 20 health, but 100 * (50 - 100 + 68) / 50 =
// 36 attack. The bracket is lowest at 5, where it is 18, so it never turns negative.
double CalcAdditionProperty(const GeneralData* general, double soldiers, E_PropertyType property) {
  if (!general || soldiers <= 0) return 0;
  const auto whole = [&] { return GeneralHelper::GetProperty(*general, property); };
  switch (property) {
    case Attack: return whole() * (2 * soldiers * soldiers - 20 * soldiers + 68) / 50;
    case Defense:
    case HpMax: return whole() / soldiers;
    default: return 0;
  }
}

// The passive skills multiply only the soldier's own value, not the general's addition. When no
// general is found, the factor is 1 and the addition 0, which leaves the plain GetProperty.
double GetBattleProperty(const CardData& card, const RowId& soldier, E_PropertyType property) {
  const Team* team = card.teamId ? The<TeamData>().FindTeam(*card.teamId) : nullptr;
  const auto general = team ? The<PlayerGeneralsData>().GetGeneralDataById(team->GeneralID) : nullptr;
  const double soldiers = CardHelper::GetCardProperty(card, MemberNum);
  return GetProperty(card, soldier, property) *
             CaclGeneralPassiveSkillPropertyRatio(general.get(), property) +
         CalcAdditionProperty(general.get(), soldiers, property);
}

// A factor for base values. 1 changes nothing and is the answer without a stage, for other
// properties and for a strength that is not above 0.
double GetBattleStrengthNum(E_PropertyType property, const Row& stage) {
  const bool isStrength = property == Attack || property == Defense || property == HpMax ||
                          property == BurnResist || property == ExplosionResist;
  const double strength = stage && isStrength ? stage.Number("strength") : 0;
  return strength > 0 ? strength : 1;
}

double GetMonsterBattleProperty(const RowId& id, E_PropertyType property, const Row& stage,
                                const MonsterConfigData::Grade* grade) {
  const SoldierBasic& monster = Known(id, "SoldierHelper:GetMonsterBattleProperty");
  // With a grade, attack and health come from its table outright, and the strength of the stage
  // does not act on them.
  if (grade && (property == Attack || property == HpMax)) {
    return The<MonsterConfigData>().GetValue(monster.secondType, property, *grade);
  }
  return GetBaseProperty(monster, property) * GetBattleStrengthNum(property, stage);
}

// Type 2 and a property numbered 3 give (2 - 1) * 5 + 3 = 8. An unknown soldier counts as type 0
// and so has no value, like types above 3 and properties past BurnResist.
std::optional<E_TechAffectType> GetTechAffectType(const RowId& id, E_PropertyType property) {
  const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(id);
  const int type = soldier ? int(soldier->type) : 0;
  if (type < 1 || type > 3 || property > BurnResist) return {};
  // Five for each type, in the order of the properties.
  return E_TechAffectType((type - 1) * 5 + int(property));
}

double GetTechProperty(const Techs& techs, const RowId& soldier, E_PropertyType property) {
  const auto type = GetTechAffectType(soldier, property);
  return type ? GetTechValueDatas(techs, *type).sum : 0;
}

double CalcFeatureAttrProperty(const std::string& id, E_PropertyType property) {
  const auto feature = The<PlayerFeaturesData>().GetFeatureDataById(id);
  return feature ? feature->GetAttrValue(E_Attr_Type::Normal, property) : 0;
}

// Time is due only when the whole card is down: of 9 members, 8 dead give 0 and 9 give the sum
// over the kinds. The sum is built first in either case, so an unknown id throws even when the
// result would be 0.
double GetTreatTime(const CardData& card, const std::vector<IdCount>& dead) {
  double time = 0;
  int count = 0;
  for (const IdCount& kind : dead) {
    time += GetFullTreatTime(card, kind.id, kind.count);
    count += kind.count;
  }
  const bool isLost = count >= CardHelper::GetCardProperty(card, MemberNum);
  return isLost ? time : 0;
}

double GetFullTreatTime(const CardData& card, const RowId& id, int dead) {
  const SoldierBasic& soldier = Known(id, "", "can not been found in SoldierBasic!!");
  if (!The<SoldierUpgradeConfigData>().Find(id)) {
    throw Fault(id.text + "can not been found in Soldiers_upgrade!!");
  }
  // At level 1 the price is left out. Above it, a treatTime of 10 and a price of 5 give (10 + 5) *
  // 3 * 2 = 90 for two dead.
  return (soldier.treatTime + (card.Level > 1 ? PriceOf(card, soldier) : 0)) * 3 * dead;
}

// Gives 0 where GetFullTreatTime would throw, and counts the price at level 1, too. A card without
// a row in its table only loses the gold of its kind.
double GetGoldConsume(const CardData& card, const RowId& id, int count) {
  const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(id);
  if (!soldier || !The<SoldierUpgradeConfigData>().Get(id)) return 0;
  const Row kind = The<CardConfigData>().Get(card.CardID);
  return (PriceOf(card, *soldier) + (kind ? kind.Number("gold") : 0)) * count;
}

double GetBattleConsume(const CardData& card, const RowId& id) {
  const SoldierBasic& soldier = Known(id, "SoldierHelper:GetProperty");
  // PriceOf needs the attack interval of this skill; without the check it would go on with 1.
  if (!FirstSkill(soldier)) {
    throw Fault("SoldierHelper:GetBattleConsume soldierId " + id.text + "skillId " +
                soldier.skills[0].value_or("-1"));
  }
  // Here growth follows the soldier's own type, unlike the price for gold and time.
  return PriceOf(soldier, GetProperty(card, soldier, HpMax), GetProperty(card, soldier, Attack)) +
         soldier.supply;
}

// A weighted sum of the caller's values, scaled by the coefficient of the secondType, or 1 if it
// has none. A sum of 500000 with a coefficient of 1.2 comes to 60.
double CalcCombatByValues(const RowId& id, const CombatValues& values) {
  using namespace E_ParamType;
  using GlobalConfig::GetParamValue;
  const SoldierBasic& soldier = Known(id, "SoldierHelper:CalcCombatByValues");
  const auto coefficient = The<FightCoefficientConfigData>().GetCoefficient(soldier.secondType);
  return (values.hpMax * GetParamValue(HP_Fight_coe) + values.attack * GetParamValue(ATK_Fight_coe) +
          values.defense * GetParamValue(DEF_Fight_coe) +
          values.explosionResist * GetParamValue(Explode_Fight_coe) +
          values.burnResist * GetParamValue(Burn_Fight_coe)) *
         coefficient.value_or(1) / 10000;
}

}  // namespace game::SoldierHelper
