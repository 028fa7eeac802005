#pragma once

#include <string>

namespace game {

class BattleActor;
class BattleUnitActor;

// A soldier's skill as an earlier design had it.
struct SoldierSkillInfo {
  enum Type {
    E_NONE,
    E_DIRECT,
    E_RADIUS,
    E_SECTOR,
    E_AFTERDEAD,
    E_TEAMHEAL_SOLDIER,
    E_TEAMHEAL_VECHILE,
    E_SELFBUFF
  } damageType = E_NONE;
  enum Hurt { Normal = 1, Burn, Explosion } Hurt_type = Normal;
  double damageRadius = 0;       // around the target
  double DamageRatio = 0;        // percent
  bool attackIncreased = false;  // the ratio also adds to the attack
  std::string buffID;            // for the caster
};

// Hurts the target or the enemies around it, heals friends around it, or gives the caster his buff.
void SoldierSkillLogic_SetSoldierSkillDamage(BattleUnitActor& caster, BattleActor& target,
                                             const SoldierSkillInfo& skill);

}  // namespace game
