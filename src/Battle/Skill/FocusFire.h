#pragma once

#include "host/Types.h"

namespace game {

class BattleScene;
class Row;

// The unit on these layers that stands nearest to the place becomes a target: the squads of all own soldiers
// near it fire at it until it is dead. So long it bears the skill's effect. False when there is nobody to be
// hit, or to fire.
bool FocusFire(BattleScene& battle, const Row& skill, const host::Vec3& place, int targetLayers,
               bool withFriends = true);

}  // namespace game
