/*
 * Builds the behaviour trees of the units and picks one for each unit. Small functions make the
 * branches, and the trees for soldiers, tanks, units that stay and fire, and medics are put
 * together from them. As usual in such trees, a select node goes on to its next child when one
 * fails, and a sequence stops at the first that fails, so the order of children is their priority.
 * The finished trees are constant and shared between units.
 */
#include "Battle/AI/AI_BTree_Builder.h"

#include "Battle/AI/AI_Nodes.h"
#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

namespace game {

namespace {

using Node = BTreeNode<BattleUnitActor>;
using Shape = BTreeShape<BattleUnitActor>;

// AI_Node_IsToBackTeam gets its turn only when a step of the aid sequence has failed.
Node CallForAid() {
  return SelectNode("callAidNode",
                    {SequenceNode("backTocallAidSequence",
                                  {ActionNode("isNeedAidNode", AI_Node_IsNeedAid),
                                   ActionNode("aidBackMoveAction", AI_Node_CallAidBackMove),
                                   ActionNode("isToWaitingAidNode", AI_Node_CallAid_StayWaitingForHeal)}),
                     ActionNode("isBackTeamNode", AI_Node_IsToBackTeam)});
}

// Two ways to attack, with the locked target before the building. The checks stand in front of the
// attack itself, so one that fails ends its way and lets the next one try.
Node Attack() {
  return SelectNode(
      "attackRootNode",
      {SequenceNode("attackSequence1",
                    {ActionNode("isHaveLockTargetNode", AI_Node_Attack_IsHaveLockTarget),
                     ActionNode("isLockTargetInAttackAreaNode", AI_Node_Attack_IsLockTargetInAttackArea),
                     ActionNode("isArriveTargetPosNode1", AI_Node_Attack_IsArriveTargetPos),
                     ActionNode("attackNode", AI_Node_Attack_ByCall)}),
       SequenceNode("attackSequence2",
                    {ActionNode("isHaveTarget", AI_Node_Attack_IsHaveBuildingTarget),
                     ActionNode("isArriveTargetPosNode2", AI_Node_Attack_IsArriveTargetPos),
                     ActionNode("attackBuildingNode", AI_Node_Attack_BuildingOrBase)})});
}

// Stands between the attack and the moves, so no move is tried unless this node fails.
Node ExitFire() { return ActionNode("attackInteralCDNode", AI_Node_AttackIntervalCD); }

Node AutoMove() {
  return SequenceNode(
      "autoMoveSequence",
      {DecorateNot("ifnotArrivedStayFirePos", ConditionNode("ifArrivedtargetPos", AI_Node_Move_Is_Arrived)),
       ActionNode("moveAutoNode", AI_Node_Move_AutoNav)});
}

Node MoveByCall() {
  return SequenceNode("moveByCallSequence",
                      {ActionNode("is_Have_CallAttackNode", AI_Node_Move_Is_Have_CallAttack),
                       ActionNode("moveByCallNode", AI_Node_Move_To_CallActor)});
}

Node MoveByAlert() {
  return SequenceNode("moveByAlertSequence",
                      {ActionNode("isHave_AlertTargetNode", AI_Node_Move_Have_AlertTarget),
                       ActionNode("moveByAlertNode", AI_Node_Move_MoveTo_AlertTarget)});
}

// Without a tank the sequence fails and AutoMove is next. With one, the soldier idles when he has
// arrived and follows otherwise. The idle node is in here so that an arrived soldier doesn't go on
// to AutoMove.
Node FollowTank() {
  return SequenceNode(
      "moveFollowTankSequyence",
      {ActionNode("is_FoundTankNode", AI_Node_Move_Is_FoundTank),
       SelectNode("seleceFollowTankStartegy",
                  {SequenceNode("switchToIdleNode",
                                {ActionNode("isArriveTankPos", AI_Node_Move_IsFollowTankArriveTargetPos),
                                 ActionNode("toIdleNode", AI_Node_Idle)}),
                   ActionNode("moveFollowTankNode", AI_Node_Move_MoveFollowTank)})});
}

Node Idle() { return ActionNode("idleNode", AI_Node_Idle); }

// The flags decide on the branches for aid and for tanks. Aid stands before the attack, so a
// soldier who needs it doesn't fight first. Idle is last, for when nothing else applies.
Node NormalSolider(bool followsTanks, bool callsAid) {
  return SelectNode("rootNode", {OnlyIf(callsAid, CallForAid()), Attack(), ExitFire(),
                                 SelectNode("moveRootNode", {MoveByCall(), MoveByAlert(),
                                                             OnlyIf(followsTanks, FollowTank()), AutoMove()}),
                                 Idle()});
}

// Crowding out comes even before the attack, and the obstacle node before the moves. There is no
// branch for aid or for following tanks.
Node Tank() {
  return SelectNode("rootNode",
                    {ActionNode("crowdingOutNode", AI_Node_AttackCrowdingOut), Attack(), ExitFire(),
                     ActionNode("aiNodeAcrossingAbstacle", AI_NodeAcrossingAbstacle),
                     SelectNode("moveRootNode", {MoveByCall(), MoveByAlert(), AutoMove()}), Idle()});
}

// Here moving comes before the attack: the unit goes to its position, and when AutoMove fails on
// arrival it selects a target and fires. Calls and alerts don't move it.
Node StayFireSoilder() {
  return SelectNode("rootNode", {AutoMove(),
                                 SequenceNode("attackSequence",
                                              {ActionNode("selectTargetNode", AI_Node_Attack_SelectTarget),
                                               ActionNode("attackNode", AI_Node_Attack_ByAlert)}),
                                 Idle()});
}

// Healing others comes before healing himself, and both before moving. There is no attack branch.
Node Medic() {
  return SelectNode(
      "rootNode",
      {SequenceNode("healTargetSequence",
                    {ActionNode("isFoundHurtNode", AI_Node_Medical_IsFoundHurtSoilder),
                     ActionNode("moveToTargetNode", AI_Node_Medical_MoveToTarget),
                     ActionNode("isArrivedTargetNode", AI_Node_Medical_IsArrivedTargetPosition),
                     ActionNode("healNode", AI_Node_Medical_HealTarget)}),
       SequenceNode("healSelfSequence", {ActionNode("isSelfHurtNode", AI_Node_Medical_IsSelfHurt),
                                         ActionNode("healSelfNode", AI_Node_Medical_HealSelf)}),
       SelectNode("moveRootNode",
                  {SequenceNode("followOthersNode",
                                {ConditionNode("isFoundOthersNode", AI_Node_Medical_IsFoundOthers),
                                 ActionNode("followOthersActionNode", AI_Node_Medical_FollowTeam)}),
                   AutoMove()}),
       Idle()});
}

// In a debug battle everybody shows first whom he can hit.
Node Shown(bool isDebug, Node tree) {
  if (!isDebug) return tree;
  // The debug nodes stand before the tree, so they have to fail for the tree to get its turn.
  return SelectNode("rootNode",
                    {ActionNode("DebugNode", AI_Node_Debug_ShowTargetList),
                     ActionNode("DebugNode", AI_Node_Debug_ShowCardData_FireTargetList), std::move(tree)});
}

struct Trees {
  explicit Trees(bool isDebug)
      : soldiers{{Shown(isDebug, NormalSolider(false, false)), Shown(isDebug, NormalSolider(false, true))},
                 {Shown(isDebug, NormalSolider(true, false)), Shown(isDebug, NormalSolider(true, true))}},
        tank(Shown(isDebug, Tank())),
        stayFire(Shown(isDebug, StayFireSoilder())),
        medic(Shown(isDebug, Medic())) {}

  // The first index is followsTanks, the second callsAid: soldiers[1][0] is NormalSolider(true,
  // false). The lists in the constructor have to keep this order.
  const Shape soldiers[2][2];  // who follow tanks, and who call for aid
  const Shape tank, stayFire, medic;
};

}  // namespace

const Shape* AI_BTree_Builder(const BattleUnitActor& unit) {
  // Both sets are built at the first call and last until the program ends, so the pointers stay
  // good and the caller must not delete them.
  static const Trees usual(false), debug(true);
  const Trees& trees = unit.battle.DEBUG_ON ? debug : usual;
  const bool isStayFire = unit.squad.isStayFire;
  switch (unit.squad.aiData.AIType) {
    case AITYPE::FOOTMAN_ALL:
      return isStayFire ? &trees.stayFire
                        : &trees.soldiers[unit.avatarData.followsTanks][unit.squad.aiData.enableCallAid];
    case AITYPE::TANK_ALL: return isStayFire ? &trees.stayFire : &trees.tank;
    // isStayFire makes no difference to a medic.
    case AITYPE::MEDIC: return &trees.medic;
    // Other types have no tree, so the caller has to expect nullptr.
    default: return nullptr;
  }
}

}  // namespace game
