#pragma once

#include "Global/Enums.h"
#include "host/Objects.h"

namespace game {

// The units of each side.
inline constexpr int ownLayer = host::GetLayerMask({int(E_GAMEOBJECT_LAYER::SELFBASE)});
inline constexpr int enemyLayer = host::GetLayerMask({int(E_GAMEOBJECT_LAYER::ENEMYBASE)});

// Where a skill of this camp finds those for whom it is meant.
int GetTargetLayerMask(E_CAMP caster, SKILL_TARGETTYPE target);

// Puts an area on the layer of those who can enter it.
void SetEffectLayer(const host::Object& area, E_CAMP caster, SKILL_TARGETTYPE target);

}  // namespace game
