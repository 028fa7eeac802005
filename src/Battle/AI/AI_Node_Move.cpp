/*
 * Moves a squad along its way: the captain is sent to a goal, the others take places around him
 * through FollowCaptain. What each one does is left in his strategy, and the members' leaves read
 * the captain's: anything but Move means that he isn't marching and they gather, FollowTank that
 * he is still on his way to the tank. The orders go to battle.events.
 */
#include "Battle/AI/AI_Node_Debug.h"
#include "Battle/AI/AI_Nodes.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

namespace game {

using enum BTreeNodeStatus;
using enum E_SOILDER_STRATEGY;

namespace {

constexpr double inPlace = 0.02;
constexpr host::Vec2 behindATank(0, -5);

bool IsInFormation(BattleUnitActor& soldier, const std::vector<host::Vec2>& formation) {
  BattleCardData& squad = soldier.squad;
  return soldier.IsMoveToFollowTargetPosition(squad.Captain(), squad.TakeFormationPlace(soldier, formation),
                                              inPlace);
}

// Members keep their places around the captain. While he stands, those who are there rest, and so does his
// patient: as he turns to him, the place would turn away.
void FollowCaptain(BattleUnitActor& soldier) {
  const BattleUnitActor* captain = soldier.squad.Captain();
  const auto& formation = soldier.squad.GetMoveFormation();
  if (!captain) return;
  const bool isPatient = captain->target == soldier.actorId;
  // The formation is only asked about once the captain stands. While he moves, everybody but his
  // patient follows.
  if (!isPatient && (captain->IsMoving() || !IsInFormation(soldier, formation))) {
    const host::Vec2 place = soldier.squad.TakeFormationPlace(soldier, formation);
    return soldier.battle.events.MoveToFollowTarget(soldier, *captain, place);
  }
  soldier.battle.events.ActorStopMove(soldier);
  soldier.SetState(E_BATTLE_ACTOR_STATE::IDLE);
}

}  // namespace

BTreeNodeStatus AI_Node_Move_AutoNav(BattleUnitActor& soldier) {
  if (soldier.IsCaptain()) {
    soldier.battle.events.MoveToTargetPos(soldier, soldier.GetNextTargetPos());
    soldier.SetStrategy(Move);
  } else {
    FollowCaptain(soldier);
    soldier.SetStrategy(FollowTarget);
  }
  return BTree_Success;
}

BTreeNodeStatus AI_Node_Move_Is_Arrived(BattleUnitActor& soldier) {
  const BattleUnitActor* captain = soldier.squad.Captain();
  // The way point counts for the captain, for a squad without one, and while the captain marches.
  // Otherwise a member has arrived when he is in his own place in the formation.
  const bool isGathering = captain && captain != &soldier && captain->curStrategy() != Move;
  return If(isGathering ? IsInFormation(soldier, soldier.squad.GetMoveFormation())
                        : soldier.IsArriveTargetWayPoint());
}

BTreeNodeStatus AI_Node_Move_Have_AlertTarget(BattleUnitActor& soldier) {
  return If(soldier.squad.GetAlertTarget());
}

// Only tanks leave their way for a target that it will lead them to.
BTreeNodeStatus AI_Node_Move_MoveTo_AlertTarget(BattleUnitActor& soldier) {
  const BattleActor* target = soldier.squad.GetAlertTarget();
  if (!target) return BTree_Failed;
  if (soldier.IsCaptain()) {
    const bool isTank = soldier.avatarData.type == E_SOLDIERTYPE::TANK;
    if (!isTank && soldier.IsHaveWayPointInAttackArea(*target)) return BTree_Failed;
    soldier.battle.events.MoveToTargetPos(soldier, soldier.squad.GetMoveAlertPosition(soldier, *target));
    soldier.SetStrategy(Move);
  } else {
    // Members don't walk to the target themselves, they only go along with the captain.
    FollowCaptain(soldier);
    soldier.SetStrategy(FollowTarget);
  }
  return Get_AI_Node_ReturnParam(soldier, BTree_Success, "{}", target->actorId);
}

BTreeNodeStatus AI_Node_Move_Is_Have_CallAttack(BattleUnitActor& soldier) {
  return If(soldier.squad.GetCallAttackSoldier());
}

BTreeNodeStatus AI_Node_Move_To_CallActor(BattleUnitActor& soldier) {
  const BattleUnitActor* captain = soldier.squad.GetCallAttackSoldier();
  if (!captain) return BTree_Failed;
  // He is the one who calls, so he gets no order and needs no place.
  if (captain == &soldier) return BTree_Success;
  BattleCardData& squad = soldier.squad;
  // Ordered again on each tick while the leaf runs, with the place taken anew.
  soldier.battle.events.MoveToFollowTarget(soldier, *captain,
                                           squad.TakeFormationPlace(soldier, squad.aiData.teamPos2));
  soldier.SetStrategy(FollowTarget);
  // While isWaitEvent holds, being at the destination doesn't count yet.
  const bool hasArrived = !soldier.isWaitEvent && soldier.IsArrivingDestination(inPlace);
  return Get_AI_Node_ReturnParam(soldier, hasArrived ? BTree_Success : BTree_Running, "{}", captain->actorId);
}

BTreeNodeStatus AI_Node_Move_Is_FoundTank(BattleUnitActor& soldier) { return If(soldier.squad.TankShield()); }

BTreeNodeStatus AI_Node_Move_IsFollowTankArriveTargetPos(BattleUnitActor& soldier) {
  const BattleUnitActor* tank = soldier.squad.TankShield();
  const BattleUnitActor* captain = soldier.squad.Captain();
  // The order of these questions matters. Nobody has arrived while the tank moves; then the
  // captain is measured by his place 5 behind it; and the members' own places count only after he
  // has left FollowTank.
  if (tank && tank->IsMoving()) return BTree_Failed;
  if (soldier.IsCaptain()) return If(soldier.IsMoveToFollowTargetPosition(tank, behindATank, inPlace));
  if (captain && captain->curStrategy() == FollowTank) return BTree_Failed;
  return If(IsInFormation(soldier, soldier.squad.GetMoveFormation()));
}

BTreeNodeStatus AI_Node_Move_MoveFollowTank(BattleUnitActor& soldier) {
  const BattleUnitActor* tank = soldier.squad.TankShield();
  if (soldier.IsCaptain() && tank) {
    soldier.battle.events.MoveToFollowTarget(soldier, *tank, behindATank);
  } else {
    FollowCaptain(soldier);
  }
  // Members get it too, but AI_Node_Move_IsFollowTankArriveTargetPos reads only the captain's.
  soldier.SetStrategy(FollowTank);
  return BTree_Success;
}

// Changes the strategy as well as the state: once the captain is in IDLE, AI_Node_Move_Is_Arrived
// measures his members by their places in the formation.
BTreeNodeStatus AI_Node_Idle(BattleUnitActor& soldier) {
  soldier.battle.events.ActorStopMove(soldier);
  soldier.SetState(E_BATTLE_ACTOR_STATE::IDLE);
  soldier.SetStrategy(E_SOILDER_STRATEGY::IDLE);
  return BTree_Success;
}

// What comes behind it in the tree may send him on at once.
BTreeNodeStatus AI_NodeAcrossingAbstacle(BattleUnitActor& soldier) {
  if (soldier.IsAcrossingAbstacle()) soldier.battle.events.ActorStopMove(soldier);
  // Fails whether he was stopped or not, so a select tries its next child.
  return BTree_Failed;
}

}  // namespace game
