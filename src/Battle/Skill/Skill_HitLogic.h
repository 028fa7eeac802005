#pragma once

#include "Battle/Skill/ActorSkill.h"

namespace game {

class BattleActor;
class BattleScene;

// A skill strikes: its shape, its buffs and the skill that it brings along. The position is that of the
// target, if there is one.
void Skill_HitLogic(BattleScene& battle, ActorSkill& skill, int target, host::Vec3 position);

// Everybody on these layers (a bit for each) around a place loses so much health, and those who die of it are
// thrown away from there. Buildings aren't touched.
void SetBoomExplosionEx(BattleScene& battle, const host::Vec3& center, double radius, int layerMask,
                        double damage);

}  // namespace game
