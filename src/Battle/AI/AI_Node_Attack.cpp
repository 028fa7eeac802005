#include "Battle/AI/AI_Node_Attack.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

namespace game {

using enum BTreeNodeStatus;
using enum E_SOILDER_STRATEGY;

namespace {

// Whether a soldier who gets ready has to wait. At the end of the time he may fire.
bool IsEnteringFire(BattleUnitActor& soldier) {
  if (soldier.curStrategy() != ENTERFIRE) return false;
  if (soldier.StrategyTime() < soldier.avatarData.enterFireDelay) return true;
  soldier.SetStrategy(Fire);
  return false;
}

// Whoever doesn't fire yet gets ready, and this is whether he has to wait.
bool EnterFire(BattleUnitActor& soldier) {
  if (soldier.curStrategy() != Fire) soldier.SetStrategy(ENTERFIRE);
  return IsEnteringFire(soldier);
}

BTreeNodeStatus ReleaseSkill(BattleUnitActor& soldier, const BattleActor& target) {
  if (!soldier.skillManager.IsCD()) soldier.battle.events.ActorReleaseSkill(soldier, target);
  return BTree_Running;
}

}  // namespace

BTreeNodeStatus AI_Node_Attack_IsHaveLockTarget(BattleUnitActor& soldier) {
  return If(soldier.squad.GetAndSetLockedTarget());
}

BTreeNodeStatus AI_Node_Attack_IsLockTargetInAttackArea(BattleUnitActor& soldier) {
  const BattleActor* target = soldier.squad.GetLockedTarget();
  return If(target && soldier.squad.IsInFireTargetList(target->actorId));
}

BTreeNodeStatus AI_Node_Attack_IsArriveTargetPos(BattleUnitActor& soldier) {
  if (!soldier.IsCaptain()) {
    if (!soldier.squad.GetCallAttackSoldier()) return BTree_Failed;
    if (soldier.curStrategy() == Fire) return BTree_Success;
    if (soldier.curStrategy() != FollowTarget || !soldier.IsArrivingTargetFormationPoint())
      return BTree_Failed;
  }
  soldier.battle.events.ActorStopMove(soldier);
  return BTree_Success;
}

// While he fires he reaches a little further.
BTreeNodeStatus AI_Node_Attack_ByCall(BattleUnitActor& soldier) {
  BattleCardData& squad = soldier.squad;
  if (soldier.IsDead()) return BTree_Failed;
  if (soldier.IsPlayingSpecialAction() || IsEnteringFire(soldier)) return BTree_Running;
  if (soldier.IsCrowdingOut()) return BTree_Success;
  const BattleActor* target = squad.GetLockedTarget();
  if (!target) return BTree_Success;
  if (!squad.IsInFireTargetList(target->actorId)) return BTree_Failed;
  if (soldier.curStrategy() != Fire) soldier.SetAttackRange(soldier.attackRange + soldier.attackDeviation);
  if (EnterFire(soldier) || soldier.IsPlayingSpecialAction()) return BTree_Running;
  squad.UpdateAttackformationRemainTime();
  return ReleaseSkill(soldier, *target);
}

BTreeNodeStatus AI_Node_Attack_IsHaveBuildingTarget(BattleUnitActor& soldier) {
  return If(!soldier.squad.GetLockedTarget() && soldier.squad.GetBuildingOrBaseTargetActor());
}

// Units go first.
BTreeNodeStatus AI_Node_Attack_BuildingOrBase(BattleUnitActor& soldier) {
  BattleCardData& squad = soldier.squad;
  if (soldier.IsDead() || squad.GetAndSetLockedTarget()) return BTree_Failed;
  const BattleActor* base = squad.GetBuildingOrBaseTargetActor();
  if (!base) return BTree_Failed;
  if (EnterFire(soldier)) return BTree_Running;
  squad.UpdateAttackformationRemainTime();
  return soldier.IsPlayingSpecialAction() ? BTree_Success : ReleaseSkill(soldier, *base);
}

BTreeNodeStatus AI_Node_AttackIntervalCD(BattleUnitActor& soldier) {
  if (soldier.curStrategy() == Fire || soldier.curStrategy() == ENTERFIRE) {
    soldier.SetStrategy(EXITFIRE);
    soldier.skillManager.StopReleaseSkill();
    soldier.SetAttackRange(soldier.attackRange);
  }
  if (soldier.curStrategy() != EXITFIRE) return BTree_Failed;
  if (soldier.StrategyTime() < soldier.avatarData.exitFireDelay) return BTree_Running;
  soldier.SetStrategy(Begin);
  return BTree_Failed;
}

BTreeNodeStatus AI_Node_AttackCrowdingOut(BattleUnitActor& soldier) {
  if (!soldier.IsCrowdingOut()) return BTree_Failed;
  soldier.CrowdingOut();
  return BTree_Running;
}

BTreeNodeStatus AI_Node_Attack_SelectTarget(BattleUnitActor& soldier) {
  return If(soldier.squad.GetTargetActor());
}

BTreeNodeStatus AI_Node_Attack_ByAlert(BattleUnitActor& soldier) {
  if (soldier.IsDead()) return BTree_Failed;
  if (IsEnteringFire(soldier)) return BTree_Running;
  const BattleActor* target = soldier.squad.GetTargetActor();
  if (!target) return BTree_Failed;
  if (EnterFire(soldier) || soldier.IsPlayingSpecialAction()) return BTree_Running;
  return ReleaseSkill(soldier, *target);
}

}  // namespace game
