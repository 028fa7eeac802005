/*
 * Runs a countdown for each kind of buff: a server message stores its times, and once the clock is
 * set RefreshTime announces what is left and arms a timer for the next change of the count, which
 * calls it again. The loop ends when the time is over or the kind is no longer held.
 */
#include "Data/PlayerData/BuffDataManager.h"

#include <cmath>

#include "Framework/Find.h"
#include "Global/TimeUtils.h"
#include "Global/Whole.h"
#include "struct.pb.h"

namespace game {

std::optional<BuffLeftTime> BuffDataInfo::GetLeftTimeInfo() const {
  constexpr double minute = 60, hour = 3600;
  const auto left = The<TimeUtils>().GetLeftTime(endTime);
  if (!left || *left < 0) return {};
  const auto in = [&](double unit, char name) {
    // With 7530 seconds left the hour branch gives 2 'h' and 330 seconds until the next refresh.
    return BuffLeftTime{buffTemplateId, ToWhole(*left / unit), name, std::fmod(*left, unit)};
  };
  if (*left > hour) return in(hour, 'h');
  if (*left > minute) return in(minute, 'm');
  BuffLeftTime seconds = in(1, 's');
  // The remainder of a division by one second is just a fraction, so seconds tick at a fixed step.
  seconds.nextRefreshTime = 1;
  return seconds;
}

void BuffDataManager::PraseBuffData(const protomessage::BuffInfo& buff) {
  const std::string kind = std::to_string(buff.bufftemplateid());
  buffs_[kind].info = {kind, InRange(buff.starttime()), InRange(buff.endtime())};
  The<TimeUtils>().WhenSet([this, kind] { RefreshTime(kind); });
}

const BuffDataInfo* BuffDataManager::GetBuffDataInfo(const std::string& kind) const {
  const Running* held = FindIn(buffs_, kind);
  return held ? &held->info : nullptr;
}

void BuffDataManager::RefreshTime(const std::string& kind) {
  const auto held = buffs_.find(kind);
  // The buff may have been removed while this call was pending.
  if (held == buffs_.end()) return;
  auto& [info, timer] = held->second;
  const auto left = info.GetLeftTimeInfo();
  if (!left) {
    buffs_.erase(held);
    return Brocast(GLOBAL_EVENT_CLIENT::TOOLS_TIME_END, kind);
  }
  timer.Reset([this, kind] { RefreshTime(kind); }, left->nextRefreshTime);
  timer.Start();
  Brocast(GLOBAL_EVENT_CLIENT::TOOLS_TIME_REFRESH, *left);
}

}  // namespace game
