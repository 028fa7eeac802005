#pragma once

#include "Battle/Skill/Skill_Damage.h"

namespace game {

class BattleScene;

void DamageTextEffectPlayer_Init(BattleScene& battle);  // as soon as the map is there

// A number that floats up from an actor: what it lost, less than 0 for a cure, or 0 for a miss.
void DamageTextEffectPlayer_Play(const BattleActor& actor, int amount, DAMAGE_TYPE kind);

}  // namespace game
