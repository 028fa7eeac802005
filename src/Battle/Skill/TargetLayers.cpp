#include "Battle/Skill/TargetLayers.h"

#include "Scenes/Layers.h"

namespace game {

using enum E_GAMEOBJECT_LAYER;

namespace {

int Mask(std::initializer_list<E_GAMEOBJECT_LAYER> layers) {
  int mask = 0;
  for (const auto layer : layers) mask |= 1 << int(layer);
  return mask;
}

}  // namespace

int GetTargetLayerMask(E_CAMP caster, SKILL_TARGETTYPE target) {
  const bool isOfEnemy = caster == E_CAMP::ENEMY;
  const bool isForOwnSide = target == SKILL_TARGETTYPE::FRIEND || target == SKILL_TARGETTYPE::SELF;
  if (isOfEnemy == isForOwnSide) return Mask({BREAKBUILDING, EGGS, MAINBASE, ENEMYBASE});
  return isOfEnemy ? Mask({SELFBASE, MAINBASE}) : Mask({SELFBASE});
}

void SetEffectLayer(const host::Object& area, E_CAMP caster, SKILL_TARGETTYPE target) {
  if (const auto layer = GetEffectLayer(caster, target)) area.SetLayer(int(*layer));
}

}  // namespace game
