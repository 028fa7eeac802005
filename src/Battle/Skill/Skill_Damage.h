#pragma once

#include <optional>

#include "Battle/Skill/ActorSkill.h"

namespace game {

// The kinds of floating numbers.
enum class DAMAGE_TYPE { NORMAL = 1, CRIT, MEDIC, SPSKILL, MISS, FRIENDHURT, FRIENDMISS };

struct DamageConstants {
  DamageConstants();
  double cri_damage_rate;  // how much more a critical hit does
  double min_explode_damage;
};

// One hit of a skill on a unit, with its death if it dies of it.
void Skill_Damage(const ActorSkill& skill, BattleUnitActor& target);

// Takes health, or gives it below 0, and shows the number. Whoever calls it looks after the death.
void Skill_Damage_SetCurrHealth(BattleUnitActor& unit, double amount, DAMAGE_TYPE kind = DAMAGE_TYPE::CRIT);
void Dead_Nomal(BattleActor& actor);
void Dead_Bomb(BattleActor& actor, const std::optional<host::Vec3>& explosionPosition,
               double explosionRadius);

}  // namespace game
