#include "Battle/AI/AI_Node_Debug.h"

namespace game {

BTreeNodeStatus AI_Node_Debug_ShowTargetList(BattleUnitActor& soldier) {
  std::string ids;
  for (const int id : soldier.TargetList()) ids += fmt::format("{},", id);
  return Get_AI_Node_ReturnParam(soldier, BTree_Failed, "targetList[{}]", ids);
}

BTreeNodeStatus AI_Node_Debug_ShowCardData_FireTargetList(BattleUnitActor& soldier) {
  std::string ids;
  for (const auto& [id, times] : soldier.squad.fireTargetList) ids += fmt::format("{},", id);
  return Get_AI_Node_ReturnParam(soldier, BTree_Failed, "[{}]", ids);
}

}  // namespace game
