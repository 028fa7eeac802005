#pragma once

#include <string>
#include <vector>

#include "host/Types.h"

namespace game {

class BattleScene;
class BattleUnitActor;

// On these layers, a bit for each.
std::vector<BattleUnitActor*> LivingUnitsAround(const BattleScene& battle, const host::Vec3& place,
                                                double radius, int layers);
BattleUnitActor* Nearest(const std::vector<BattleUnitActor*>& units, const host::Vec3& place);  // or null

// The squads of these soldiers fire at the target until it is dead. So long it bears the effect.
void FocusFire(BattleScene& battle, const BattleUnitActor& target,
               const std::vector<BattleUnitActor*>& soldiers, const std::string& effect);

}  // namespace game
