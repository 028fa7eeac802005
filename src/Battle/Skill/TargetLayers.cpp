/*
 * Works out on which layers a skill searches for its targets, and on which layer its area is put,
 * from the caster's camp and the kind of target.
 */
#include "Battle/Skill/TargetLayers.h"

namespace game {

using enum E_GAMEOBJECT_LAYER;

namespace {

std::optional<E_GAMEOBJECT_LAYER> GetEffectLayer(E_CAMP camp, SKILL_TARGETTYPE target) {
  const bool own = camp == E_CAMP::PLAYER;
  switch (target) {
    case SKILL_TARGETTYPE::SELF: return own ? ENEMY_ATTACK_LAYER : SELF_ATTACK_LAYER;
    case SKILL_TARGETTYPE::ENEMY: return own ? SELF_ATTACK_LAYER : ENEMY_ATTACK_LAYER;
    case SKILL_TARGETTYPE::ALL: return ALERT_LAYER;
    case SKILL_TARGETTYPE::FRIEND: break;
  }
  return std::nullopt;
}

}  // namespace

// A caster of camp FRIEND counts with the player here. Against ENEMY targets a player's skill
// finds enemy units, bases and breakables, an enemy's skill finds own units and bases.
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
