/*
 * Decides whether the chosen army may enter the chosen stage, asks the server, and starts the
 * battle when the reply allows it. Chapter and stage are read from stageDataManger, the army from
 * currentSelectTeam_, and choosing an army also updates the team states. The check for farming
 * builds on the one for fighting. SendEnterStageInfo checks nothing itself, so the caller asks
 * first. The getters below read the row of the chosen stage and give an empty result or 0 without
 * one.
 */
#include "GameSystem/LogicStageInfo.h"

#include "Battle/BattleEntry.h"
#include "Data/ConfigData/StageTables.h"
#include "Data/Items.h"
#include "Data/PlayerData/ServerFields.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TeamData/TeamDataHelper.h"
#include "Data/TextConfigMapping.h"
#include "Framework/Find.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

bool Refuse(const char* why) {
  ShowTipsByTextID(why);
  return false;
}

bool Refuse(ProtoErrorCode why) {
  ShowServerErrorTipsWithoutAudio(why);
  return false;
}

std::optional<StageRecord> ReadRecord(const StageDataInfo& info) {
  // Without a positive time there is no record, and the battle gets an empty history instead of
  // one made of zeros.
  if (!(info.mintime() > 0)) return {};
  return StageRecord{.fightingForce = ToWhole<std::int64_t>(info.fightingforce()),
                     .minCost = InRange(info.supplycost()),
                     .minTime = info.mintime(),
                     .treatTime = info.treattime()};
}

// What was asked for, whatever the player has chosen since. It is his choice again: by that the next stage is
// found, a record kept and a battle repeated.
void EnterBattle(const CSEnterStage& request, const std::string& chapter,
                 std::optional<StageRecord> history) {
  if (IsFighting()) return;  // in another mode, begun since he asked
  const std::string stage = std::to_string(request.stageid());
  The<stageDataManger>().SelectChapter(chapter);
  The<stageDataManger>().SelectStage(stage);
  // The request counts armies from 0, the game from 1: a firstarmyid of 2 is army 3.
  The<LogicStageInfo>().SetSelectTeamIndex(request.firstarmyid() + 1);
  BattleEntry entry{.battleType = BATTLE_PVE_TYPE,
                    .displayName = stageDataManger::GetChapterStageName(chapter, stage),
                    .stage = stage,
                    .isScaledByStage = true,
                    .history = std::move(history),
                    .chapter = chapter,
                    .army = request.firstarmyid() + 1};
  // A stage without a row still starts; the entry then keeps its default scene name.
  if (const Row row = The<LevelInfo>().Find(stage)) entry.sceneName = row.Text("SceneName");
  // Has to happen before the entry is moved away in the next call.
  entry.self.UpdateSelfData(entry.army);
  BattleManager_EnterBattle(std::move(entry));
  LogWarning("SCEnterStageHandle");
}

}  // namespace

void LogicStageInfo::SetSelectTeamIndex(int army) {
  // Set first, because MarkArmies reads it to tell the chosen army from the others.
  currentSelectTeam_ = army;
  MarkArmies();
  The<TeamDataHelper>().SetRecordTeam(BATTLE_PVE_TYPE, army);
}

void LogicStageInfo::ShowUI() {
  // Goes through the setter so that the team states follow the remembered army as well.
  SetSelectTeamIndex(The<TeamDataHelper>().GetRecordTeamIDByBattleType(BATTLE_PVE_TYPE));
}

// The chosen army alone is ready.
void LogicStageInfo::MarkArmies() const {
  TeamData& armies = The<TeamData>();
  // With army 2 chosen, 1, 3, 4 and 5 give up readiness.
  for (int army = 1; army <= 5; ++army)
    if (army != currentSelectTeam_) armies.SafeResetTeamStateFromReadyState(army);
  // An army that is out farming keeps that state; marking it ready would overwrite it.
  if (!armies.IsTeamHooking(currentSelectTeam_)) armies.SetTeamState(currentSelectTeam_, READY_TO_PLAY);
}

bool LogicStageInfo::isCanNormalFight() const {
  // A missing stage is only logged by the getter; the player sees no tip for it.
  if (!GetSelectLevelInfo()) return false;
  if (The<TeamData>().IsTeamHooking(currentSelectTeam_)) return Refuse(TextConfigMapping::TeamInStage);
  return true;
}

bool LogicStageInfo::isCanQuickFight() const {
  // The checks run in order and stop at the first that fails, so one tap brings one tip at most.
  // The normal check has already shown its own.
  if (!isCanNormalFight()) return false;
  const stageDataManger& campaign = The<stageDataManger>();
  if (Contains(campaign.onHookStageIdList, campaign.CurrentSelectLevel))
    return Refuse(TextConfigMapping::Looting);
  const StageRecord* record = campaign.getCurrentSelectStageInfo();
  // The record sets the bar, and without one there is none. Equal power is enough: against a
  // record of 5000, 4999 is refused and 5000 passes.
  if (record && record->fightingForce > The<TeamData>().GetFightNumberByTeamIndex(currentSelectTeam_))
    return Refuse(TextConfigMapping::LackOfPower);
  const Team& army = The<TeamData>().GetTeamByTeamIndex(currentSelectTeam_);
  if (!army.GeneralID) return Refuse(CODE_ARMY_HERO_IS_EMPTY);
  if (army.GetCards().empty()) return Refuse(CODE_ARMY_SOLDIER_IS_EMPTY);
  return true;
}

// Every tap asks; the first answer counts, and it means the last tap.
void LogicStageInfo::SendEnterStageInfo() {
  CSEnterStage request;
  request.set_stageid(ServerId(The<stageDataManger>().CurrentSelectLevel));
  // Back to the server's count from 0; EnterBattle adds the 1 again.
  request.set_firstarmyid(currentSelectTeam_ - 1);
  request.set_secondarmyid(0);
  request.set_battletype(BATTLE_PVE_TYPE);
  // The handler is in place before the request goes out. It holds copies of the request and the
  // chapter, since the selection can change before the reply comes.
  Await<SCEnterStage>(
      [request, chapter = The<stageDataManger>().chapterPlayerSelectID](const SCEnterStage& reply) {
        ShowServerErrorTips(reply.code());
        // With any other code no battle begins and the selection stays as it is.
        if (reply.code() == SUCCESS) EnterBattle(request, chapter, ReadRecord(reply.pbstagedatainfo()));
      });
  The<NetManagerBridge>().Send(request);
}

Row LogicStageInfo::GetSelectLevelInfo() {
  const std::string& stage = The<stageDataManger>().CurrentSelectLevel;
  const Row row = The<LevelInfo>().Find(stage);
  if (!row) Log(stage + "不存在关卡表");
  return row;
}

double LogicStageInfo::GetStageRecommendPower() {
  const Row stage = GetSelectLevelInfo();
  // A product of two columns: 1000 with a strength of 1.5 gives 1500.
  return stage ? stage.Number("recommendedPower") * stage.Number("strength") : 0;
}

std::vector<ResourceReward> LogicStageInfo::GetStageResourceReward() {
  const Row stage = GetSelectLevelInfo();
  if (!stage) return {};
  return {{.count = stage.Whole<std::int64_t>("gold"), .ItemType = E_ItemType::Gold}};
}

Drop LogicStageInfo::GetStageRewardDrops() {
  const Row stage = GetSelectLevelInfo();
  if (!stage) return {};
  Drop drop = The<DropConfigData>().GetDropInfoByDropID(stage.Text("dropId"));
  // Team experience is left out of the list. This changes the local drop only, not the table's.
  std::erase_if(drop, [](const DropEntry& entry) { return entry.type == E_ItemType::TeamExp; });
  return drop;
}

std::string LogicStageInfo::GetStageName() {
  const stageDataManger& campaign = The<stageDataManger>();
  // The name needs both parts, so one missing choice is enough for "".
  if (campaign.chapterPlayerSelectID.empty() || campaign.CurrentSelectLevel.empty()) return "";
  return stageDataManger::GetChapterStageName(campaign.chapterPlayerSelectID, campaign.CurrentSelectLevel);
}

}  // namespace game
