#pragma once

#include "Battle/Rules/BuffSums.h"

// What hits, cures and buffs do, in numbers. Shares go from 0 to 1.
namespace game {

struct ArmSkill;

// Of a hit, before the target counts.
double RawDamage(const ArmSkill& skill, double attack, const BuffSum& addAtack);
double AfterResistance(double damage, double resistance, double least);

struct DamageFactors {
  double kindBonus = 0;  // of the attacker's kind against the target's, less than 0 for a bad match
  double critical = 1;
  double addDamage = 0, subDamage = 0;  // by the target's buffs
};
double CalculateUltimateDamage(double damage, const DamageFactors& by);

int ShownNumber(double damage);  // rounded up

double Cure(const ArmSkill& skill, double attack);
double Cooldown(const ArmSkill& skill, const BuffSum& addAttackFps, const BuffSum& subAttackFps);  // seconds

}  // namespace game
