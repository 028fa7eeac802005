#include "Battle/Rules/Damage.h"

#include <algorithm>
#include <cmath>

#include "Data/ConfigData/ArmySkillData.h"
#include "Global/Whole.h"

namespace game {

double RawDamage(const ArmSkill& skill, double attack, const BuffSum& addAtack) {
  return attack * skill.damageRatio / 100 + skill.damageExtra + addAtack.Of(attack);
}

double AfterResistance(double damage, double resistance, double least) {
  return std::max(damage - resistance, least);
}

double CalculateUltimateDamage(double damage, const DamageFactors& by) {
  return damage * (1 + by.kindBonus) * by.critical * std::max(0., 1 + (by.addDamage - by.subDamage));
}

// 50 with a tenth more is a little more than 55 in binary.
int ShownNumber(double damage) {
  constexpr double rest = 1e-9;
  return ToWhole(std::ceil(damage - rest));
}

double Cure(const ArmSkill& skill, double attack) {
  return attack * (skill.damageRatio / 100) + skill.damageExtra;
}

// What slows it down counts from the quickened time.
double Cooldown(const ArmSkill& skill, const BuffSum& addAttackFps, const BuffSum& subAttackFps) {
  const double quickened = skill.cooldown - addAttackFps.Of(skill.cooldown);
  return quickened + subAttackFps.Of(quickened);
}

}  // namespace game
