#pragma once

#include "Battle/AI/BTree.h"

namespace game {

class BattleUnitActor;

// How a badly hurt soldier looks after himself: he falls back once and waits for a medic. Healed he goes back
// to his squad; who waits in vain never does it again.
BTreeNodeStatus AI_Node_IsNeedAid(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_CallAidBackMove(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_CallAid_StayWaitingForHeal(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_IsToBackTeam(BattleUnitActor& soldier);

// In no tree so far.
BTreeNodeStatus AI_Node_IsArriveWaitingAidPos(BattleUnitActor& soldier);
BTreeNodeStatus AI_Node_CallAidAction(BattleUnitActor& soldier);

}  // namespace game
