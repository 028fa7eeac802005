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

}  // namespace game
