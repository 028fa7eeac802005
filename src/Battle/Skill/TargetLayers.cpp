#include "Battle/Skill/TargetLayers.h"

#include "Scenes/Layers.h"

namespace game {

using enum E_GAMEOBJECT_LAYER;

int GetTargetLayerMask(E_CAMP caster, SKILL_TARGETTYPE target) {
  const bool isOfEnemy = caster == E_CAMP::ENEMY;
  const bool isForOwnSide = target == SKILL_TARGETTYPE::FRIEND || target == SKILL_TARGETTYPE::SELF;
  constexpr int bases = host::GetLayerMask({int(MAINBASE)});
  constexpr int breakables = host::GetLayerMask({int(BREAKBUILDING), int(EGGS)});
  if (isOfEnemy == isForOwnSide) return enemyLayer | bases | breakables;
  return isOfEnemy ? ownLayer | bases : ownLayer;
}

void SetEffectLayer(const host::Object& area, E_CAMP caster, SKILL_TARGETTYPE target) {
  if (const auto layer = GetEffectLayer(caster, target)) area.SetLayer(int(*layer));
}

}  // namespace game
