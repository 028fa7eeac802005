/*
 * Plain formulas without state; a hit goes through RawDamage, AfterResistance and
 * CalculateUltimateDamage.
 */
#include "Battle/Rules/Damage.h"

#include <algorithm>

#include "Data/ConfigData/ArmySkillData.h"
#include "Data/Labels.h"
#include "Global/Whole.h"

namespace game {

double RawDamage(const ArmSkill& skill, double attack, const BuffSum& addAtack) {
  return attack * skill.damageRatio / 100 + skill.damageExtra + addAtack.Of(attack);
}

double AfterResistance(double damage, double resistance, double least) {
  return std::max(damage - resistance, least);
}

double CalculateUltimateDamage(double damage, const DamageFactors& by) {
  // Clamped at zero: with 0.2 added and 1.5 subtracted the factor would be -0.3, and the hit would
  // heal.
  return damage * (1 + by.kindBonus) * by.critical * std::max(0., 1 + (by.addDamage - by.subDamage));
}

int ShownNumber(double damage) { return ToWhole(RoundUp(damage)); }

double Cure(const ArmSkill& skill, double attack) {
  return attack * (skill.damageRatio / 100) + skill.damageExtra;
}

// What slows it down counts from the quickened time.
double Cooldown(const ArmSkill& skill, const BuffSum& addAttackFps, const BuffSum& subAttackFps) {
  const double quickened = skill.cooldown - addAttackFps.Of(skill.cooldown);
  // With a cooldown of 2, half off gives 1, and slowing by half then gives 1.5, not 2.
  return quickened + subAttackFps.Of(quickened);
}

}  // namespace game
