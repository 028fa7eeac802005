/*
 * Follows the runs that armies make on stages and tells the player when one is finished.
 * parseOnhookInfo rebuilds the runs from the server's view and starts their countdowns, which lead
 * to Finish and Notify. SendOnHook begins a run, and RefreshHookInfo removes runs. The stage ids
 * in stageDataManger have to keep step: SendOnHook adds one, and the other two take out those
 * whose run is gone.
 */
#include "GameSystem/onhookManger.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TextConfigMapping.h"
#include "Framework/Find.h"
#include "GameSystem/LogicStageInfo.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;
using namespace GLOBAL_EVENT_SEVERMSG;

void onhookManger::parseOnhookInfo(const SCOpenOnHookView& view) {
  // The old runs are kept until the end of this call, to see which were told already and which
  // stages are no longer in use.
  const std::list<OnHookInfo> known = std::exchange(runs_, {});
  const OnHookInfo* last = nullptr;
  for (const protomessage::OnHookInfo& info : view.onhookinfo()) {
    const auto army = ReadArmyIndex(info.armyindex());
    if (!army) continue;
    OnHookInfo& run = runs_.emplace_back(info.onhookid(), std::to_string(info.stageid()), *army,
                                         double(info.onhooktotaltime()), double(info.onhooksurplustime()));
    const OnHookInfo* before = FindIn(known, run.onHookID, &OnHookInfo::onHookID);
    // Carried over by id, or each new view would announce the same finished runs again.
    run.isTold = before && before->isTold;
    if (run.onHookSurplusTime > 0) {
      // The callback refers to the run itself, which stays at its address because the runs are in
      // a list.
      run.countdown.Reset([this, &run] { Finish(run); }, run.onHookSurplusTime);
      run.countdown.Start();
    } else if (!std::exchange(run.isTold, true)) {
      // All runs found finished are marked as told, but only the last gets a notice: three new
      // ones bring one message.
      last = &run;
    }
  }
  // Compared by stage and not by run, so a stage that has a new run in place of the old one keeps
  // its id.
  for (const OnHookInfo& run : known)
    if (!FindIn(runs_, run.stageID, &OnHookInfo::stageID))
      std::erase(The<stageDataManger>().onHookStageIdList, run.stageID);
  if (last) Notify(*last);
  Brocast(EXPLOIT_STATE_UPDATE);
  Brocast(EXPLOIT_UI_UPDATE);
}

void onhookManger::Finish(OnHookInfo& run) {
  run.onHookSurplusTime = -1;
  // Marked before Notify decides. A notice held back there, because notices are forbidden or the
  // army has no general, isn't made up for later.
  if (!std::exchange(run.isTold, true)) Notify(run);
  Brocast(EXPLOIT_STATE_UPDATE);
}

void onhookManger::Notify(const OnHookInfo& run) const {
  const Team& army = The<TeamData>().GetTeamByTeamIndex(run.army);
  if (isForbidNotice || !army.GeneralID) return;
  The<MainSceneModuleBroadcastPreview>().AutoFightNotice(*army.GeneralID, std::to_string(run.army));
}

void onhookManger::RefreshHookInfo(const std::vector<std::int64_t>& runs) {
  for (const std::int64_t id : runs) {
    const auto run = std::ranges::find(runs_, id, &OnHookInfo::onHookID);
    // An id that isn't known is passed over.
    if (run == runs_.end()) continue;
    std::erase(The<stageDataManger>().onHookStageIdList, run->stageID);
    runs_.erase(run);
  }
  Brocast(EXPLOIT_STATE_UPDATE);
  Brocast(EXPLOIT_UI_UPDATE);
}

// Every tap asks; the first answer counts, and it means the last tap.
void onhookManger::SendOnHook(int hours) {
  const stageDataManger& campaign = The<stageDataManger>();
  const std::string& stage = campaign.CurrentSelectLevel;
  const int army = The<LogicStageInfo>().GetSelectTeamIndex();
  // Stage and army are copied, as the player may have selected others by the time the answer
  // comes.
  Await<SCOnHook>([stage, army](const SCOnHook& reply) {
    if (reply.code() != SUCCESS) return ShowServerErrorTips(reply.code());
    if (reply.goldnum() > 0) {
      ShowTips(fmt::format("{}-{}", GetText(TextConfigMapping::LootGold), reply.goldnum()));
    } else {
      ShowTipsByTextID(TextConfigMapping::BeginLoot);
    }
    The<TeamData>().SetTeamState(army, ON_HOOK);
    The<stageDataManger>().onHookStageIdList.push_back(stage);
    Brocast(EXPLOIT_UI_DESTROY);
  });
  GlobalSendMessage::SendCSOnHook(ToWhole(campaign.chapterPlayerSelectID), ToWhole(stage), army, hours);
  // Asks for the view right after the order, so that its answer brings the new run into the list;
  // the reply above adds only the stage id.
  GlobalSendMessage::CSOpenOnHookView();
}

std::pair<int, int> onhookManger::GetCompleteCount() const {
  const auto finished =
      int(std::ranges::count_if(runs_, [](const OnHookInfo& run) { return run.SecondsLeft() <= 0; }));
  // The finished ones come first, then those still running. Exactly 0 seconds left counts as
  // finished, as it does in IsRunning.
  return {finished, int(runs_.size()) - finished};
}

bool onhookManger::IsRunning(std::int64_t run) const {
  const OnHookInfo* found = FindIn(runs_, run, &OnHookInfo::onHookID);
  return found && found->SecondsLeft() > 0;
}

double GetHookRoundTime(const StageRecord& record) {
  return record.minTime + record.treatTime + getPublicVariable("SINGLE_ON_HOOK_TIME");
}

int GetHookCount(double seconds, const StageRecord& record) {
  const double round = GetHookRoundTime(record);
  // A round of length 0 is taken as one second, to avoid dividing by zero. 3600 seconds with
  // rounds of 100 give 36.
  return ToWhole(seconds / (round == 0 ? 1 : round));
}

std::int64_t GetHookGold(const Row& stage, std::int64_t cost, int rounds) {
  // The cost is taken off in every round, so the result can be negative: 100 gold at a cost of 130
  // make -90 in 3 rounds.
  return ToWhole<std::int64_t>((stage.Number("gold") - double(cost)) * rounds);
}

Drop GetHookDrops(const Row& stage, int rounds) {
  Drop drop = The<DropConfigData>().GetDropInfoByDropID(stage.Text("hook_dropId"));
  // Scales a local copy, so the counts for one round stay as they are in the table: 2 become 10 in
  // 5 rounds.
  for (DropEntry& entry : drop) entry.count = ToWhole<std::int64_t>(double(entry.count) * rounds);
  return drop;
}

}  // namespace game
