/*
 * Passes the server's messages on armies to TeamData and TeamDataHelper. State changes for a
 * single army go through SetState, which checks the index first, while the full list is parsed
 * army by army.
 */
#include "Data/TeamData/TeamData.h"
#include "Data/TeamData/TeamDataHelper.h"
#include "Data/TextConfigMapping.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

void SetState(int index, ProtoArmyState state) {
  // An index that ReadArmyIndex does not accept yields no army, and the message then changes
  // nothing.
  if (const auto army = ReadArmyIndex(index)) The<TeamData>().SetTeamState(*army, state);
}

void TeamInfoRequestListHandle(const SCArmyInfoList& message) {
  for (const ArmyInfo& army : message.armyinfo()) The<TeamData>().ParseArmyInfo(army);
}

void ParseSCRecordLastArmyIdMsg(const SCRecordLastArmyId& message) {
  The<TeamDataHelper>().ParseSCRecordLastArmyIdMsg(message);
}

void HandSCUnlockArmy(const SCUnlockArmy& message) {
  Log("Unlock Team");
  SetState(message.armyindex(), OPEN);
}

void HandSCRefreshArmy(const SCRefreshArmyState& message) {
  Log("Refresh Team");
  // An unset state is logged and dropped, so the army keeps the state it had.
  if (message.state() == ARMY_STATE_UNSET) return LogWarning("SCRefreshArmyState without a state");
  SetState(message.armyindex(), message.state());
}

void HandSCArmyOperResult(const SCArmyOperResult& reply) {
  // Told of success and refusal alike, and before any tip, since the helper has a change waiting
  // for its answer in both cases.
  The<TeamDataHelper>().OnTeamChangeAnswered(reply.status() == SUCCESS);
  if (reply.status() != SUCCESS) return ShowServerErrorTips(reply.status());
  ShowTipsByTextID(TextConfigMapping::TeamOrganizeSuccess);
}

}  // namespace

void ArmyHandlers() {
  RegisterMsgHandle(TeamInfoRequestListHandle);
  RegisterMsgHandle(ParseSCRecordLastArmyIdMsg);
  RegisterMsgHandle(HandSCUnlockArmy);
  RegisterMsgHandle(HandSCRefreshArmy);
  RegisterMsgHandle(HandSCArmyOperResult);
}

}  // namespace game
