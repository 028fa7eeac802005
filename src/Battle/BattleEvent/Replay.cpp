#include "Battle/BattleEvent/Replay.h"

#include "Battle/BattleScene.h"
#include "struct.pb.h"

namespace game {

void BattlePlayBackDataCollector::CollectEvent(const BattleEvent& event) {
  eventList_.push_back({SecondsSince(battle_.battleBeginTime), event});
}

protomessage::BattlePlaybackInfo BattlePlayBackDataCollector::EventListToPbObject() const {
  return ToPbObject({.battleTime = SecondsSince(battle_.battleBeginTime),
                     .isWin = battle_.result.GetBattleResult(),
                     .eventList = eventList_});
}

void BattlePlayBackManager::Update() {
  const double time = SecondsSince(battle_.battleBeginTime);
  const auto& events = playbackData_.eventList;
  for (; next_ < events.size() && events[next_].eventTime <= time; ++next_)
    battle_.events.SendEvent(events[next_].event);
  // A fight that ended by time, or goes another way now, has no end of its own.
  constexpr double patience = 1;
  if (time >= playbackData_.battleTime + patience) battle_.result.SetBattleResult(playbackData_.isWin);
}

}  // namespace game
