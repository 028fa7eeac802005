/*
 * Offers the marching leaves to whoever builds a tree for BattleUnitActor; the status that each
 * returns decides which leaf comes next.
 */
#pragma once

#include "Battle/AI/BTree.h"

namespace game {

class BattleUnitActor;

// How a squad marches, gathers and rests: the leaves of its soldiers' trees.
BTreeNodeStatus AI_Node_Move_AutoNav(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Move_Is_Arrived(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Move_Have_AlertTarget(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Move_MoveTo_AlertTarget(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Move_Is_Have_CallAttack(BattleUnitActor& soldier);
// The only one here that may answer BTree_Running.
BTreeNodeStatus AI_Node_Move_To_CallActor(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Move_Is_FoundTank(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Move_IsFollowTankArriveTargetPos(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Move_MoveFollowTank(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Idle(BattleUnitActor& soldier);
// Always fails, so it belongs in a select; a sequence would end with it.
BTreeNodeStatus AI_NodeAcrossingAbstacle(BattleUnitActor& soldier);

}  // namespace game
