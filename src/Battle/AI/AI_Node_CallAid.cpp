/*
 * Takes a badly hurt soldier through the stages kept in callAid.stage: BackOff when he decides,
 * BackingOff once the move is ordered, WaitingAid when he stands, BackTeam when he is healed or
 * has waited too long. The leaves check or set this stage, so they depend on being called in that
 * order.
 */
#include "Battle/AI/AI_Nodes.h"
#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "host/Clock.h"

namespace game {

using enum BTreeNodeStatus;
using enum E_CALL_AID_STATE;

namespace {

void AI_CallAidRebackTeam(BattleUnitActor& soldier) { soldier.SetStrategy(E_SOILDER_STRATEGY::Move); }

// Who is stunned on his way stays where he is.
bool IsFallingBack(const BattleUnitActor& soldier) {
  // isWaitEvent counts even if he doesn't move yet, since an order is only carried out in the next
  // step.
  return soldier.isWaitEvent || (soldier.IsMoving() && !soldier.IsArrivingDestination(0));
}

}  // namespace

BTreeNodeStatus AI_Node_IsNeedAid(BattleUnitActor& soldier) {
  CallAid& call = soldier.callAid;
  // With health 100 and callAidHpPercent 0.3 he calls at 30 but not at 31, and at 0 no more.
  const bool isBadlyHurt =
      soldier.currhealth > 0 && soldier.currhealth <= soldier.health * soldier.squad.aiData.callAidHpPercent;
  const bool isFree = call.stage == Default || call.stage == BackTeam;
  if (!isBadlyHurt || !isFree || call.isGiveUpAid) return BTree_Failed;
  soldier.SetStrategy(E_SOILDER_STRATEGY::CallAid);
  soldier.SetState(E_BATTLE_ACTOR_STATE::HURT);
  call.stage = BackOff;
  return BTree_Success;
}

BTreeNodeStatus AI_Node_CallAidBackMove(BattleUnitActor& soldier) {
  if (soldier.IsDead()) return BTree_Failed;
  // The order is given once. Later ticks find BackingOff and only ask whether he is still on his
  // way.
  if (soldier.callAid.stage == BackOff) {
    const host::Vec3 place = soldier.sprite.ToWorld({0, 0, -soldier.squad.aiData.callAidBackDistance});
    soldier.battle.events.MoveToTargetPos(soldier, place);
    soldier.callAid.stage = BackingOff;
  }
  return IsFallingBack(soldier) ? BTree_Running : BTree_Success;
}

BTreeNodeStatus AI_Node_CallAid_StayWaitingForHeal(BattleUnitActor& soldier) {
  soldier.battle.events.ActorStopMove(soldier);
  soldier.SetState(E_BATTLE_ACTOR_STATE::IDLE);
  soldier.callAid = {.stage = WaitingAid, .TimeStamp = host::GameTime()};
  return BTree_Success;
}

BTreeNodeStatus AI_Node_IsToBackTeam(BattleUnitActor& soldier) {
  CallAid& call = soldier.callAid;
  if (call.stage != WaitingAid) return BTree_Failed;
  const double healed = std::max(0.6, soldier.squad.aiData.callAidHpPercent);  // or he would call again
  // With health 100 and callAidHpPercent 0.3 he must be above 60 to go back, with 0.7 above 70.
  // This is asked before the time, so who is healed at the last moment doesn't give up.
  if (soldier.currhealth > soldier.health * healed) {
    AI_CallAidRebackTeam(soldier);
  } else if (SecondsSince(call.TimeStamp) > soldier.squad.aiData.callAidWaitTime) {
    call.isGiveUpAid = true;
  } else {
    return BTree_Running;
  }
  call.stage = BackTeam;
  return BTree_Success;
}

BTreeNodeStatus AI_Node_IsArriveWaitingAidPos(BattleUnitActor& soldier) {
  if (soldier.callAid.stage != BackingOff) return BTree_Failed;
  return IsFallingBack(soldier) ? BTree_Running : AI_Node_CallAid_StayWaitingForHeal(soldier);
}

BTreeNodeStatus AI_Node_CallAidAction(BattleUnitActor& soldier) {
  if (soldier.IsDead() || soldier.curStrategy() != E_SOILDER_STRATEGY::CallAid) return BTree_Failed;
  // In BackTeam he only changes his strategy here; the stage stays, so the next line still answers
  // with failure.
  if (soldier.callAid.stage == BackTeam) AI_CallAidRebackTeam(soldier);
  if (soldier.callAid.stage != Fire) return BTree_Failed;
  soldier.battle.events.ActorStopMove(soldier);
  soldier.SetStrategy(E_SOILDER_STRATEGY::Fire);
  return BTree_Success;
}

}  // namespace game
