/*
 * Takes a soldier through the stages of firing, which are kept in his strategy: ENTERFIRE while he
 * gets ready, Fire while he shoots, EXITFIRE while he stops, then Begin. AwaitFire and EnterFire
 * lead into Fire, AI_Node_AttackIntervalCD leads out of it. A leaf that attacks can answer
 * BTree_Running for many ticks and is then the only one called, so it checks death, target and
 * skill itself each time. The shots are only ordered, through battle.events.
 */
#include "Battle/AI/AI_Node_Debug.h"
#include "Battle/AI/AI_Nodes.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

namespace game {

using enum BTreeNodeStatus;
using enum E_SOILDER_STRATEGY;

namespace {

// Runs while a soldier gets ready. Then he may fire.
BTreeNodeStatus AwaitFire(BattleUnitActor& soldier) {
  if (soldier.curStrategy() != ENTERFIRE) return BTree_Success;
  if (soldier.StrategyTime() < soldier.avatarData.enterFireDelay)
    return Get_AI_Node_ReturnParam(soldier, BTree_Running, "[EnterFire]");
  soldier.SetStrategy(Fire);
  return BTree_Success;
}

// Whoever doesn't fire yet begins to get ready.
BTreeNodeStatus EnterFire(BattleUnitActor& soldier) {
  // With an enterFireDelay of 0 the AwaitFire below sets Fire in the same call.
  if (soldier.curStrategy() != Fire) soldier.SetStrategy(ENTERFIRE);
  return AwaitFire(soldier);
}

BTreeNodeStatus AwaitSpecialAction(BattleUnitActor& soldier) {
  return Get_AI_Node_ReturnParam(soldier, BTree_Running, "IsPlayingSpecialAction");
}

}  // namespace

BTreeNodeStatus AI_Node_Attack_IsHaveLockTarget(BattleUnitActor& soldier) {
  const BattleActor* target = soldier.squad.GetAndSetLockedTarget();
  return target ? Get_AI_Node_ReturnParam(soldier, BTree_Success, "{}", target->actorId) : BTree_Failed;
}

BTreeNodeStatus AI_Node_Attack_IsLockTargetInAttackArea(BattleUnitActor& soldier) {
  const BattleActor* target = soldier.squad.GetLockedTarget();
  return If(target && soldier.squad.IsInFireTargetList(target->actorId));
}

BTreeNodeStatus AI_Node_Attack_IsArriveTargetPos(BattleUnitActor& soldier) {
  // The captain is in place wherever he stands, so he skips the checks and just stops. The others
  // need a captain who calls, and must be within 0.1 of their place in teamPos2.
  if (!soldier.IsCaptain()) {
    BattleCardData& squad = soldier.squad;
    const BattleUnitActor* captain = squad.GetCallAttackSoldier();
    if (!captain) return BTree_Failed;
    // Who already fires goes on, even if the captain has moved and the place with him.
    if (soldier.curStrategy() == Fire) return BTree_Success;
    const host::Vec2 place = squad.TakeFormationPlace(soldier, squad.aiData.teamPos2);
    if (!soldier.IsFollowingTarget(*captain, place) || !soldier.IsArrivingDestination(0.1))
      return BTree_Failed;
  }
  soldier.battle.events.ActorStopMove(soldier);
  return BTree_Success;
}

// While he fires he reaches a little further.
BTreeNodeStatus AI_Node_Attack_ByCall(BattleUnitActor& soldier) {
  BattleCardData& squad = soldier.squad;
  if (soldier.IsDead()) return BTree_Failed;
  if (soldier.IsPlayingSpecialAction()) return AwaitSpecialAction(soldier);
  // Has to come before EnterFire. Past this line he is no longer in ENTERFIRE, so the wider range
  // below is set once on the way into Fire and not on each tick of the wait.
  if (AwaitFire(soldier) == BTree_Running) return BTree_Running;
  if (soldier.IsCrowdingOut()) return BTree_Success;
  const BattleActor* target = squad.GetLockedTarget();
  if (!target) return Get_AI_Node_ReturnParam(soldier, BTree_Success, "Target is nil");
  if (!squad.IsInFireTargetList(target->actorId))
    return Get_AI_Node_ReturnParam(soldier, BTree_Failed, "Target Not InFireTargetList");

  if (soldier.curStrategy() != Fire) soldier.SetAttackRange(soldier.attackRange + soldier.attackDeviation);
  if (EnterFire(soldier) == BTree_Running) return BTree_Running;
  if (soldier.IsPlayingSpecialAction()) return AwaitSpecialAction(soldier);
  squad.UpdateAttackformationRemainTime();
  if (soldier.skillManager.IsCD()) return Get_AI_Node_ReturnParam(soldier, BTree_Running, "[skill is in cd]");
  soldier.battle.events.ActorReleaseSkill(soldier, *target);
  return Get_AI_Node_ReturnParam(soldier, BTree_Running, "Call attack:Target:{}", *target);
}

BTreeNodeStatus AI_Node_Attack_IsHaveBuildingTarget(BattleUnitActor& soldier) {
  return If(!soldier.squad.GetLockedTarget() && soldier.squad.GetBuildingOrBaseTargetActor());
}

// Units go first.
BTreeNodeStatus AI_Node_Attack_BuildingOrBase(BattleUnitActor& soldier) {
  BattleCardData& squad = soldier.squad;
  if (soldier.IsDead()) return BTree_Failed;
  // Asked on each tick, so a unit that can be locked meanwhile ends the attack on the building
  // with a failure.
  if (const BattleActor* target = squad.GetAndSetLockedTarget())
    return Get_AI_Node_ReturnParam(soldier, BTree_Failed, "{}", target->actorId);
  const BattleActor* base = squad.GetBuildingOrBaseTargetActor();
  if (!base) return BTree_Failed;
  if (EnterFire(soldier) == BTree_Running) return BTree_Running;
  squad.UpdateAttackformationRemainTime();
  // Unlike in AI_Node_Attack_ByCall, a special action ends this leaf with success instead of
  // holding it.
  if (soldier.IsPlayingSpecialAction()) return BTree_Success;
  if (!soldier.skillManager.IsCD()) soldier.battle.events.ActorReleaseSkill(soldier, *base);
  return BTree_Running;
}

// Ends in failure, so a select goes on to its next child, but only once the weapon is down. With
// an exitFireDelay of 0.5, a StrategyTime of 0.2 gives BTree_Running, and 0.5 gives Begin and
// BTree_Failed. Who is in none of the three firing strategies fails at once.
BTreeNodeStatus AI_Node_AttackIntervalCD(BattleUnitActor& soldier) {
  if (soldier.curStrategy() == Fire || soldier.curStrategy() == ENTERFIRE) {
    soldier.SetStrategy(EXITFIRE);
    soldier.skillManager.StopReleaseSkill();
    // Takes back the attackDeviation that AI_Node_Attack_ByCall added.
    soldier.SetAttackRange(soldier.attackRange);
  }
  if (soldier.curStrategy() != EXITFIRE) return BTree_Failed;
  const double seconds = soldier.StrategyTime();
  if (seconds < soldier.avatarData.exitFireDelay)
    return Get_AI_Node_ReturnParam(soldier, BTree_Running, "AI_Node_AttackIntervalCD:{}", seconds);
  soldier.SetStrategy(Begin);
  return BTree_Failed;
}

BTreeNodeStatus AI_Node_AttackCrowdingOut(BattleUnitActor& soldier) {
  if (!soldier.IsCrowdingOut()) return BTree_Failed;
  soldier.CrowdingOut();
  return Get_AI_Node_ReturnParam(soldier, BTree_Running, "AI_Node_AttackCrowdingOut");
}

BTreeNodeStatus AI_Node_Attack_SelectTarget(BattleUnitActor& soldier) {
  if (soldier.squad.GetTargetActor()) return BTree_Success;
  soldier.ResetSpeed();
  return BTree_Failed;
}

// Works without a lock and without the wider range. The target comes from GetTargetActor each
// time, and without one the leaf fails, though not before a begun ENTERFIRE is over.
BTreeNodeStatus AI_Node_Attack_ByAlert(BattleUnitActor& soldier) {
  if (soldier.IsDead()) return BTree_Failed;
  if (AwaitFire(soldier) == BTree_Running) return BTree_Running;
  const BattleActor* target = soldier.squad.GetTargetActor();
  if (!target) return BTree_Failed;
  if (EnterFire(soldier) == BTree_Running) return BTree_Running;
  if (soldier.IsPlayingSpecialAction()) return AwaitSpecialAction(soldier);
  if (soldier.skillManager.IsCD()) return Get_AI_Node_ReturnParam(soldier, BTree_Running, "Skill Is In CD");
  soldier.battle.events.ActorReleaseSkill(soldier, *target);
  return Get_AI_Node_ReturnParam(soldier, BTree_Running, "Target:{}", *target);
}

BTreeNodeStatus AI_Node_Attack_ArtilleryExpand(BattleUnitActor&) { return BTree_Success; }

// Never fails: it holds the walk until the action is over, then lets it go on.
BTreeNodeStatus AI_Node_Attack_IsPlayingSpecialAction(BattleUnitActor& soldier) {
  return soldier.IsPlayingSpecialAction() ? BTree_Running : BTree_Success;
}

}  // namespace game
