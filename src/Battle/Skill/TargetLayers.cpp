#include "Battle/Skill/TargetLayers.h"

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
  const bool isOfPlayer = caster == E_CAMP::PLAYER;
  switch (target) {
    case SKILL_TARGETTYPE::SELF:
      return area.SetLayer(int(isOfPlayer ? ENEMY_ATTACK_LAYER : SELF_ATTACK_LAYER));
    case SKILL_TARGETTYPE::ENEMY:
      return area.SetLayer(int(isOfPlayer ? SELF_ATTACK_LAYER : ENEMY_ATTACK_LAYER));
    case SKILL_TARGETTYPE::ALL: return area.SetLayer(int(ALERT_LAYER));
    default: return;
  }
}

}  // namespace game
