#pragma once

#include <optional>
#include <vector>

#include "Battle/BattleEvent/Commands.h"

namespace protomessage {
class BattlePlaybackInfo;
}

namespace game {

struct ReplayEvent {
  double eventTime;  // seconds since the start of the battle
  BattleEvent event;
};

// A fight of the arena, told by its commands.
struct ReplayRecord {
  double battleTime;                   // its length in seconds
  bool isWin;                          // for the attacker
  std::vector<ReplayEvent> eventList;  // in the order in which they ran
};

// The form in which the server keeps it.
protomessage::BattlePlaybackInfo ToPbObject(const ReplayRecord& record);

// Reads what another player's device has recorded, as far as a replay needs it: calls, casts and deaths. The
// soldiers find the rest out again. What can't be is left out and logged; none when nothing can be played.
std::optional<ReplayRecord> ParsePlayBackData(const protomessage::BattlePlaybackInfo& info);

}  // namespace game
