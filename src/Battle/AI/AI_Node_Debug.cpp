/*
 * Writes the ids of a squad's fire targets into the soldier's log text in debug battles, and
 * always fails, so a select goes on to its next child.
 */
#include "Battle/AI/AI_Node_Debug.h"

#include "Battle/AI/AI_Nodes.h"

namespace game {

namespace {

std::string TargetsOf(const BattleCardData& squad) {
  std::string ids;
  // Ids 4 and 7 give "4,7,".
  for (const int id : squad.fireTargetList) ids += fmt::format("{},", id);
  return ids;
}

}  // namespace

BTreeNodeStatus AI_Node_Debug_ShowTargetList(BattleUnitActor& soldier) {
  return Get_AI_Node_ReturnParam(soldier, BTree_Failed, "targetList[{}]",
                                 soldier.IsCaptain() ? TargetsOf(soldier.squad) : "");
}

BTreeNodeStatus AI_Node_Debug_ShowCardData_FireTargetList(BattleUnitActor& soldier) {
  return Get_AI_Node_ReturnParam(soldier, BTree_Failed, "[{}]", TargetsOf(soldier.squad));
}

}  // namespace game
