#include "Battle/BattleEvent/Replay.h"

#include "Battle/BattleScene.h"
#include "struct.pb.h"

namespace game {

namespace {

bool IsOrderOf(const BattlePlayerData& side, const BattleEvent& event) {
  const auto* call = std::get_if<BattleEventCallSoldier>(&event);
  const auto* cast = std::get_if<BattleEventCastAdjutantSkill>(&event);
  return (call && call->playerId == side.playerId()) || (cast && cast->playerId == side.playerId());
}

}  // namespace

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
  const std::size_t first = next_;
  while (next_ < events.size() && events[next_].eventTime <= time) ++next_;
  // The robot had the last word in a step.
  for (const bool isRobots : {false, true})
    for (std::size_t i = first; i < next_; ++i)
      if (IsOrderOf(battle_.opponentPlayerData, events[i].event) == isRobots)
        battle_.events.SendEvent(events[i].event);
  // A fight that ended by time, or goes another way now, has no end of its own.
  constexpr double patience = 1;
  if (time >= battle_.Limit_Time() + patience) battle_.result.SetBattleResult(playbackData_.isWin);
}

}  // namespace game
