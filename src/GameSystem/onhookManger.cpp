#include "GameSystem/onhookManger.h"

#include <algorithm>

#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "message.pb.h"

namespace game {

using namespace GLOBAL_EVENT_SEVERMSG;

void onhookManger::parseOnhookInfo(const protomessage::SCOpenOnHookView& view) {
  const std::list<OnHookInfo> known = std::exchange(runs_, {});
  const auto isNew = [&](const OnHookInfo& finished) {
    return std::ranges::none_of(known, [&](const OnHookInfo& run) {
      return run.onHookID == finished.onHookID && run.SecondsLeft() <= 0;
    });
  };
  const OnHookInfo* last = nullptr;
  for (const protomessage::OnHookInfo& info : view.onhookinfo()) {
    const auto army = ReadArmyIndex(info.armyindex());
    if (!army) continue;
    OnHookInfo& run = runs_.emplace_back(info.onhookid(), std::to_string(info.stageid()), *army,
                                         double(info.onhooktotaltime()), double(info.onhooksurplustime()));
    if (run.onHookSurplusTime > 0) {
      run.countdown.Reset([this, &run] { Finish(run); }, run.onHookSurplusTime, 1, TimeKind::Scaled);
      run.countdown.Start();
    } else if (isNew(run)) {
      last = &run;
    }
  }
  if (last) Notify(*last);
  Brocast(EXPLOIT_STATE_UPDATE);
  Brocast(EXPLOIT_UI_UPDATE);
}

void onhookManger::Finish(OnHookInfo& run) {
  run.onHookSurplusTime = -1;
  Notify(run);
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
    if (run == runs_.end()) continue;
    std::erase(The<stageDataManger>().onHookStageIdList, run->stageID);
    runs_.erase(run);
  }
  Brocast(EXPLOIT_STATE_UPDATE);
  Brocast(EXPLOIT_UI_UPDATE);
}

std::pair<int, int> onhookManger::GetCompleteCount() const {
  const auto finished =
      int(std::ranges::count_if(runs_, [](const OnHookInfo& run) { return run.SecondsLeft() <= 0; }));
  return {finished, int(runs_.size()) - finished};
}

double GetHookRoundTime(const StageRecord& record) {
  return record.minTime + record.treatTime + getPublicVariable("SINGLE_ON_HOOK_TIME");
}

int GetHookCount(double seconds, const StageRecord& record) {
  const double round = GetHookRoundTime(record);
  return ToWhole(seconds / (round == 0 ? 1 : round));
}

std::int64_t GetHookGold(std::int64_t gold, std::int64_t cost, int rounds) {
  return ToWhole<std::int64_t>(double(gold - cost) * rounds);
}

}  // namespace game
