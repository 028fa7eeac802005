#pragma once

#include "Battle/AI/BTree.h"

namespace game {

class BattleUnitActor;

// How medics work: the leaves of their trees. Each looks after a hurt comrade of his own, then after
// himself; without any they stay behind another squad.
BTreeNodeStatus AI_Node_Medical_IsFoundHurtSoilder(BattleUnitActor& medic);
BTreeNodeStatus AI_Node_Medical_MoveToTarget(BattleUnitActor& medic);
BTreeNodeStatus AI_Node_Medical_IsArrivedTargetPosition(BattleUnitActor& medic);
BTreeNodeStatus AI_Node_Medical_HealTarget(BattleUnitActor& medic);
BTreeNodeStatus AI_Node_Medical_IsSelfHurt(BattleUnitActor& medic);
BTreeNodeStatus AI_Node_Medical_HealSelf(BattleUnitActor& medic);
BTreeNodeStatus AI_Node_Medical_IsFoundOthers(BattleUnitActor& medic);
BTreeNodeStatus AI_Node_Medical_FollowTeam(BattleUnitActor& medic);

}  // namespace game
