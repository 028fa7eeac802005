#include "Battle/Skill/ActorSkillManager.h"

#include "Battle/Actor/BattleUnitActor.h"

namespace game {

ActorSkillManager::ActorSkillManager(BattleUnitActor& player) : player_(player) {}

void ActorSkillManager::ReleaseSkill(const BattleActor& target) {
  currentAttackTarget = target.actorId;
  player_.TryRotateTurretFaceTarget(target);
}

void ActorSkillManager::TryToExecuteCurrentSkill() { player_.SetState(E_BATTLE_ACTOR_STATE::FIRE); }
void ActorSkillManager::StopReleaseSkill() {}
bool ActorSkillManager::IsCD() const { return false; }
void ActorSkillManager::Update() {}

}  // namespace game
