#pragma once

#include <cstddef>

#include "Battle/BattleEvent/ReplayRecord.h"

namespace game {

class BattleScene;

// Writes down a fight of the arena.
class BattlePlayBackDataCollector {
 public:
  explicit BattlePlayBackDataCollector(const BattleScene& battle) : battle_(battle) {}

  void CollectEvent(const BattleEvent& event);                   // that is about to run, also in vain
  protomessage::BattlePlaybackInfo EventListToPbObject() const;  // the fight up to now

 private:
  const BattleScene& battle_;
  std::vector<ReplayEvent> eventList_;
};

// Gives the commands of a recorded fight again, for both sides. The soldiers decide as they did then, but
// die only when the record says so.
class BattlePlayBackManager {
 public:
  BattlePlayBackManager(BattleScene& battle, const ReplayRecord& playbackData)
      : battle_(battle), playbackData_(playbackData) {}

  void Update();  // in every fixed step: what is due runs in the next one

 private:
  BattleScene& battle_;
  const ReplayRecord& playbackData_;
  std::size_t next_ = 0;
};

}  // namespace game
