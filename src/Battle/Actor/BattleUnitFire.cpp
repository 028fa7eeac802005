#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"

// How a unit turns to its target and fires.
namespace game {

void BattleUnitActor::StopMoveToFire() {
  battle.events.ActorStopMove(*this);
  SetState(E_BATTLE_ACTOR_STATE::READY_TO_FIRE);
}

void BattleUnitActor::ReleaseSkill(const BattleActor& target) {
  StopMove();
  skillManager.ReleaseSkill(target);
}

// Vehicles turn first; the host reports the end.
void BattleUnitActor::TryRotateTurretFaceTarget(const BattleActor& target) {
  if (&target == this || IsInfantry()) return skillManager.TryToExecuteCurrentSkill();
  actorComponent_.RotatePaoTa(Turret(), target.sprite, soliderModelData.angularSpeed);
}

void BattleUnitActor::StopRotateTurretFaceTarget() {
  if (!IsInfantry()) actorComponent_.StopRotatePaoTa(Turret());
}

host::Vec3 BattleUnitActor::GetSkillStartPos() const {
  const host::Object muzzle = sprite.FindChild("firePos");
  return muzzle ? muzzle.Position() : Position();
}

void BattleUnitActor::SetVertigo() {
  StopMove();
  skillManager.StopReleaseSkill();
  SetState(E_BATTLE_ACTOR_STATE::VERTIGO);
}

void BattleUnitActor::ChangeTexture(host::E_BATTLE_MODEL_TEXTURE texture) {
  if (!IsInfantry()) actorComponent_.ChangeTexture(texture);
}

}  // namespace game
