/*
 * Hands the server's news about the daily dungeon, special operations and the challenge stages to
 * their managers. Army messages go to the dungeon and to special operations alike, since each of
 * the two keeps an army object of its own. The climb tower's messages are merely logged.
 */
#include "Framework/LuaLogUtil.h"
#include "GameSystem/ChallengeManager.h"
#include "GameSystem/DailyDungeonManager.h"
#include "GameSystem/SpecOpsManager.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

// ---- The armies of the daily dungeon and of special operations ----

void ParseSpecTeamFromServer(const SCCommonArmyInfos& message) {
  for (const CommonArmyInfo& army : message.commonarmys()) {
    // Nothing here sorts the armies by owner: each entry of the list is put before both managers.
    The<DailyDungeonManager>().army.Parse(army);
    The<SpecOpsManager>().army.Parse(army);
  }
}

void ParseSpecTeamFromServerSingele(const SCGetCommonArmy& reply) {
  The<DailyDungeonManager>().army.ParseAnswer(reply.commonarmy());
  The<SpecOpsManager>().army.ParseAnswer(reply.commonarmy());
}

// A refusal doesn't say whose army stays as it was.
void UpdateTeamHandler(const SCUpdateCommonArmy& reply) {
  // A success needs no work here. After a refusal both armies are asked for again, so that what
  // the client shows goes back to what the server holds.
  if (reply.status() == SUCCESS) return;
  ShowServerErrorTips(reply.status());
  The<DailyDungeonManager>().army.Ask();
  The<SpecOpsManager>().army.Ask();
}

// ---- What is open ----

void HandSCOpenGuerdonEctypeView(const SCOpenGuerdonEctypeView& view) {
  The<DailyDungeonManager>().Parse(view);
}

// This can only raise the reminder. An entry with isshow false doesn't lower it, and prompts of
// other types are passed over.
void HandSCRefreshNewsPromptResp(const SCRefreshNewsPromptResp& message) {
  for (const NewsPromptInfo& news : message.pbnewsprompt())
    if (news.newsprompttype() == PROMPT_GUERDON_ECTYPE && news.isshow())
      The<DailyDungeonManager>().isRimind = true;
}

void ParseSpecInfoFromServer(const SCOpenSpecialOpsView& view) {
  The<SpecOpsManager>().ParseSpecInfoFromServer(view);
}

void ChallengeManagerSetCurNoPass(const SCOpenChallengeStageView& view) {
  The<ChallengeManager>().SetCurNoPass(view.curnopassstageid());
}

// The result of a stage carries the same field as the view above, so the current stage moves on
// without the view being asked for again.
void CSChallengeStageClearHandle(const SChallengeStageResult& result) {
  The<ChallengeManager>().SetCurNoPass(result.curnopassstageid());
}

// ---- The climb tower, which has no screen ----

void UI_ExpeditionCombine_SCOpenClimbTowerView(const SCOpenClimbTowerView&) { Log("SCOpenClimbTowerView"); }

void HandSCClimbTowerResult(const SCClimbTowerResult&) { Log("SCClimbTowerResult"); }

}  // namespace

void ModeHandlers() {
  RegisterMsgHandle(ParseSpecTeamFromServer);
  RegisterMsgHandle(ParseSpecTeamFromServerSingele);
  RegisterMsgHandle(UpdateTeamHandler);
  RegisterMsgHandle(HandSCOpenGuerdonEctypeView);
  RegisterMsgHandle(HandSCRefreshNewsPromptResp);
  RegisterMsgHandle(ParseSpecInfoFromServer);
  RegisterMsgHandle(ChallengeManagerSetCurNoPass);
  RegisterMsgHandle(CSChallengeStageClearHandle);
  RegisterMsgHandle(UI_ExpeditionCombine_SCOpenClimbTowerView);
  RegisterMsgHandle(HandSCClimbTowerResult);
}

}  // namespace game
