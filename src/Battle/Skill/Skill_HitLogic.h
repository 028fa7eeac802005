#pragma once

#include <vector>

#include "Battle/Skill/ActorSkill.h"

namespace game {

class BattleScene;
class BattleUnitActor;

// What a skill does at once as it begins. Missiles and buffs come in their time.
void RunTypeLogic(BattleScene& battle, const ActorSkill& skill);

// A skill strikes: its shape, its buffs and the skill that it brings along. The place counts when the target
// is gone.
void Skill_HitLogic(BattleScene& battle, const ActorSkill& skill, int target, const host::Vec3& position);
// On a building the skill that comes along only shows its explosion.
void Skill_HitLogic4Building(BattleScene& battle, const ActorSkill& skill, BattleActor& building);

// To the caster and the target; a building holds no buffs.
void Skill_AddBuff(BattleScene& battle, const ActorSkill& skill, int target);

// On these layers, a bit for each.
std::vector<BattleUnitActor*> LivingUnitsAround(const BattleScene& battle, const host::Vec3& place,
                                                double radius, int layerMask);

// All of them lose so much health. Who dies of it is thrown away from the centre.
void SetBoomExplosionEx(BattleScene& battle, const host::Vec3& center, double radius, int layerMask,
                        double damage);

}  // namespace game
