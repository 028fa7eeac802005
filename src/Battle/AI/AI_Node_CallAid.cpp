#include "Battle/AI/AI_Node_CallAid.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "host/Clock.h"

namespace game {

using enum BTreeNodeStatus;
using enum E_CALL_AID_STATE;

BTreeNodeStatus AI_Node_IsNeedAid(BattleUnitActor& soldier) {
  CallAid& call = soldier.callAid;
  const bool isHurt =
      soldier.currhealth > 0 && soldier.currhealth <= soldier.health * soldier.squad.aiData.callAidHpPercent;
  if (!isHurt || call.isGiveUpAid || (call.stage != Default && call.stage != BackTeam)) return BTree_Failed;
  soldier.SetStrategy(E_SOILDER_STRATEGY::CallAid);
  soldier.SetState(E_BATTLE_ACTOR_STATE::HURT);
  call.stage = BackOff;
  return BTree_Success;
}

// Who is stunned on his way waits where he is.
BTreeNodeStatus AI_Node_CallAidBackMove(BattleUnitActor& soldier) {
  if (soldier.IsDead()) return BTree_Failed;
  if (soldier.callAid.stage == BackOff) {
    const host::Vec3 place = soldier.sprite.ToWorld({0, 0, -soldier.squad.aiData.callAidBackDistance});
    soldier.battle.events.MoveToTargetPos(soldier, place);
    soldier.callAid.stage = BackingOff;
  }
  const bool isOnHisWay = soldier.isWaitEvent || (soldier.IsMoving() && !soldier.IsArrivingDestination(0));
  return isOnHisWay ? BTree_Running : BTree_Success;
}

BTreeNodeStatus AI_Node_CallAid_StayWaitingForHeal(BattleUnitActor& soldier) {
  soldier.battle.events.ActorStopMove(soldier);
  soldier.SetState(E_BATTLE_ACTOR_STATE::IDLE);
  soldier.callAid = {.stage = WaitingAid, .TimeStamp = host::GameTime()};
  return BTree_Success;
}

BTreeNodeStatus AI_Node_IsToBackTeam(BattleUnitActor& soldier) {
  constexpr double healed = 0.6;
  CallAid& call = soldier.callAid;
  if (call.stage != WaitingAid) return BTree_Failed;
  if (soldier.currhealth > soldier.health * healed) {
    soldier.SetStrategy(E_SOILDER_STRATEGY::Move);
  } else if (SecondsSince(call.TimeStamp) > soldier.squad.aiData.callAidWaitTime) {
    call.isGiveUpAid = true;
  } else {
    return BTree_Running;
  }
  call.stage = BackTeam;
  return BTree_Success;
}

}  // namespace game
