/*
 * Launches a shot as an effect with a flight component and turns the component's two reports into
 * hits. InitMissileEffect starts the flight; OnHitActor handles an actor met on the way, OnRunEnd
 * the landing. Both look the effect up by id and stop when it is gone or has ended, so a hit that
 * completes the effect keeps a later landing report from striking again.
 */
#include "Battle/Skill/BattleMissileActor.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/Actor/DamageTextEffectPlayer.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/Skill_HitLogic.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Framework/Fault.h"

namespace game {

namespace {

// The place where it hits is also the one from which an explosion throws.
void SetRigidbodyForcePoint(BattleEffectActor& effect) {
  if (effect.missile.skill) effect.missile.skill->rigidbodyForcePoint = effect.sprite().Position();
}

void TellEnd(const BattleMissileActor& missile) {
  if (const auto onEnd = missile.onEnd) onEnd(missile.endPos);
}

// Whoever dodges or is dead lets it pass.
void HitUnit(BattleEffectActor& effect, BattleUnitActor& unit) {
  const ActorSkill& skill = *effect.missile.skill;
  if (skill.CheckEvade(unit)) return DamageTextEffectPlayer_Play(unit, 0, DAMAGE_TYPE::MISS);
  Skill_HitLogic(unit.battle, skill, unit.actorId, effect.sprite().Position());
  // A trap stays after a hit and can strike others until something else ends it.
  if (effect.effectCfg->type != "trap") effect.Complete();
}

void HitBuilding(BattleEffectActor& effect, BattleActor& building) {
  const ActorSkill& skill = *effect.missile.skill;
  Skill_HitLogic4Building(building.battle, skill, building);
  // A building that doesn't stop missiles still goes through the hit logic, but the harm below is
  // skipped and the missile flies on.
  if (!building.StopsMissiles()) return;
  building.SetHealthAfterTrigger(skill.HarmToBuildings());
  effect.Complete();
}

void OnHitActor(BattleScene& battle, int effectId, int actorId) {
  BattleEffectActor* effect = battle.battleEffects.GetEffect(effectId);
  if (!effect || effect->IsEnd()) return;
  TellEnd(effect->missile);
  BattleActor* actor = battle.actors.GetActor(actorId);
  if (!actor || actor->IsDead()) return;
  SetRigidbodyForcePoint(*effect);
  if (BattleUnitActor* unit = actor->AsUnit()) {
    HitUnit(*effect, *unit);
  } else {
    HitBuilding(*effect, *actor);
  }
}

void OnRunEnd(BattleScene& battle, int effectId) {
  BattleEffectActor* effect = battle.battleEffects.GetEffect(effectId);
  if (!effect || effect->IsEnd()) return;
  SetRigidbodyForcePoint(*effect);
  const host::Vec3 place = effect->sprite().Position();  // hidden, it can be elsewhere
  // Completed first, so that whatever the handler or the hit sets off finds it ended. The pointer
  // stays good, as the manager drops effects only in its Update.
  effect->Complete();
  TellEnd(effect->missile);
  if (const auto& skill = effect->missile.skill) Skill_HitLogic(battle, *skill, -1, place);
}

host::MissileData FlightOf(const BattleMissileActor& missile, const Effect& effect) {
  host::MissileData data{
      .start = missile.startPos, .end = missile.endPos, .speed = missile.speed.value_or(effect.speed)};
  if (missile.trailType == E_TRAIL_TYPE::PARABOLA) {
    data.trail = host::MissileData::Arc;
    data.elevation = effect.elevation;
  }
  if (const auto& skill = missile.skill) {
    // A range of 10 with a rangeWhileFiring of 2 gives 14.
    data.range = skill->skillData->range * 1.2 + skill->skillData->rangeWhileFiring;
    data.mask = skill->GetTargetLayerMask();
  }
  return data;
}

}  // namespace

BattleEffectActor& InitMissileEffect(BattleScene& battle, BattleMissileActor missile) {
  const Effect* row = The<EffectConfigData>().Get(missile.effectId);
  // A table speed of -1 is refused even when the missile brings its own. A missing row gets past
  // here, but InitById then returns null, so the throw below comes before *row is used.
  if (row && row->speed == -1) throw Fault("Effect Id" + missile.effectId + " 弹道速度为-1");
  const auto type = missile.skill ? E_SKILL_EFFECT_TYPE::FLY_EFFECT : E_SKILL_EFFECT_TYPE::EXPLODE_EFFECT;
  BattleEffectActor* effect =
      battle.battleEffects.InitById(missile.effectId, missile.startPos, missile.startRot, type);
  if (!effect) throw Fault("Effect ID:" + missile.effectId + " is nil");
  if (missile.isLookAtTargetPos) effect->sprite().LookAt(missile.endPos);

  std::function<void(int, int)> onHit = [&battle, id = effect->id](int, int actor) {
    OnHitActor(battle, id, actor);
  };
  // One that strikes an area does so only where it lands.
  if (missile.skill && missile.skill->skillData->shape != HITRAGETYPE::POINT) onHit = nullptr;
  effect->sprite().AddComponent<host::BattleMissileActorComponent>().SetMissileData(
      battle.factory.GetActorId(E_BATTLE_ACTOR_TYPE::MISSILE), FlightOf(missile, *row), std::move(onHit),
      [&battle, id = effect->id](int) { OnRunEnd(battle, id); });
  // Moved only after FlightOf has read it, and before PlaySound, which looks for its soundId.
  effect->missile = std::move(missile);
  effect->PlaySound();
  return *effect;
}

}  // namespace game
