#pragma once

#include "Battle/AI/BTree.h"

// The leaves of the soldiers' trees, which stand in AI_BTree_Builder.cpp. Where a soldier goes and at whom he
// fires they tell battle.events, which carries it out in the next step.
namespace game {

class BattleUnitActor;

using AI_Node = BTreeNodeStatus(BattleUnitActor& soldier);

// How a squad marches, gathers and rests.
AI_Node AI_Node_Move_AutoNav, AI_Node_Move_Is_Arrived, AI_Node_Move_Have_AlertTarget,
    AI_Node_Move_MoveTo_AlertTarget, AI_Node_Move_Is_Have_CallAttack, AI_Node_Move_To_CallActor,
    AI_Node_Move_Is_FoundTank, AI_Node_Move_IsFollowTankArriveTargetPos, AI_Node_Move_MoveFollowTank,
    AI_Node_Idle, AI_NodeAcrossingAbstacle;

// How it fights. The captain opens fire, the others join him from their places. Each of them gets ready
// first, and puts his weapon down before he walks on.
AI_Node AI_Node_Attack_IsHaveLockTarget, AI_Node_Attack_IsLockTargetInAttackArea,
    AI_Node_Attack_IsArriveTargetPos, AI_Node_Attack_ByCall, AI_Node_Attack_IsHaveBuildingTarget,
    AI_Node_Attack_BuildingOrBase, AI_Node_AttackIntervalCD, AI_Node_AttackCrowdingOut;
// For those who hold their place.
AI_Node AI_Node_Attack_SelectTarget, AI_Node_Attack_ByAlert;

// How a badly hurt soldier looks after himself: he falls back once and waits for a medic. Healed he goes back
// to his squad; who waits in vain never does it again.
AI_Node AI_Node_IsNeedAid, AI_Node_CallAidBackMove, AI_Node_CallAid_StayWaitingForHeal, AI_Node_IsToBackTeam;

// How medics work. Each looks after a hurt comrade of his own, then after himself; without any they stay
// behind another squad.
AI_Node AI_Node_Medical_IsFoundHurtSoilder, AI_Node_Medical_MoveToTarget,
    AI_Node_Medical_IsArrivedTargetPosition, AI_Node_Medical_HealTarget, AI_Node_Medical_IsSelfHurt,
    AI_Node_Medical_HealSelf, AI_Node_Medical_IsFoundOthers, AI_Node_Medical_FollowTeam;

// These only show whom he and his squad can hit.
AI_Node AI_Node_Debug_ShowTargetList, AI_Node_Debug_ShowCardData_FireTargetList;

// In no tree so far.
AI_Node AI_Node_Attack_ArtilleryExpand, AI_Node_Attack_IsPlayingSpecialAction, AI_Node_IsArriveWaitingAidPos,
    AI_Node_CallAidAction;

}  // namespace game
