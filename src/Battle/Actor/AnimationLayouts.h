#pragma once

#include "host/Battlefield.h"

namespace game {

// Writes the states of a model into its controller. There are four layouts; another number leaves it without.
void InitActorAnimation(const host::AnimationSysytem_BattleActorAnimationController& controller, int layout,
                        bool secondDeath);

}  // namespace game
