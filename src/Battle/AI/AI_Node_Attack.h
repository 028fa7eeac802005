#pragma once

#include "Battle/AI/BTree.h"

namespace game {

class BattleUnitActor;

// How a squad fights: the leaves of its soldiers' trees. The captain opens fire, the others join him from
// their places. Each of them gets ready first, and puts his weapon down before he walks on.
BTreeNodeStatus AI_Node_Attack_IsHaveLockTarget(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Attack_IsLockTargetInAttackArea(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Attack_IsArriveTargetPos(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Attack_ByCall(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Attack_IsHaveBuildingTarget(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Attack_BuildingOrBase(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_AttackIntervalCD(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_AttackCrowdingOut(BattleUnitActor& soldier);

// For those who hold their place.
BTreeNodeStatus AI_Node_Attack_SelectTarget(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Attack_ByAlert(BattleUnitActor& soldier);

// In no tree so far.
BTreeNodeStatus AI_Node_Attack_ArtilleryExpand(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_Attack_IsPlayingSpecialAction(BattleUnitActor& soldier);

}  // namespace game
