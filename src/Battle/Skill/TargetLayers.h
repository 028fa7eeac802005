#pragma once

#include "Global/Enums.h"
#include "host/Objects.h"

namespace game {

// Where a skill of this camp finds those for whom it is meant.
int GetTargetLayerMask(E_CAMP caster, SKILL_TARGETTYPE target);

// Puts an area on the layer of those who can enter it.
void SetEffectLayer(const host::Object& area, E_CAMP caster, SKILL_TARGETTYPE target);

}  // namespace game
