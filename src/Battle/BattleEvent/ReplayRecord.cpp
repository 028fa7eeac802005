/*
 * Carries a fight between ReplayRecord and the message that the server keeps. Writing puts every
 * command into the list of its kind, with its time as text. Reading takes back deaths, calls and
 * casts, bounds their times and positions, and merges them by time into one list, because the
 * playback steps through it in that order. A record whose length or number of orders is out of
 * range is refused whole, while an entry with a bad time is merely left out.
 */
#include "Battle/BattleEvent/ReplayRecord.h"

#include <algorithm>
#include <fmt/format.h>
#include <glm/common.hpp>

#include "Framework/LuaLogUtil.h"
#include "Global/Geometry.h"
#include "Global/Texts.h"
#include "struct.pb.h"

namespace game {

namespace {

using protomessage::BattlePlaybackInfo;

// The longest time that is accepted, for a fight and for an event in it.
constexpr double anHour = 3600;
constexpr double farthest = 10000;  // beyond every battlefield
constexpr int mostOrders = 1000;    // calls and casts of one fight

// ---- Writing ----

// Puts a command into the list of its kind.
struct Writer {
  BattlePlaybackInfo& info;
  std::string eventTime;

  template <class List>
  auto& Add(List& list) const {
    auto& item = *list.Add();
    item.set_eventtime(eventTime);
    return item;
  }

  void operator()(const BattleEventCallSoldier& call) const {
    auto& item = Add(*info.mutable_callsoldierlist());
    item.set_playerid(call.playerId);
    item.set_cardindex(call.cardIndex);
  }
  void operator()(const BattleEventCastAdjutantSkill& cast) const {
    auto& item = Add(*info.mutable_castskilllist());
    item.set_playerid(cast.playerId);
    item.set_skillid(cast.skillID);
    item.set_pos(GlobalFunction_Vector3ToString(cast.targetPos));
  }
  void operator()(const BattleEventActorReleaseSkill& release) const {
    auto& item = Add(*info.mutable_actorreleaseskilllist());
    item.set_actorid(release.actor);
    item.set_targetid(release.target);
  }
  void operator()(const BattleEventMoveTo& move) const {
    auto& item = Add(*info.mutable_actormovelist());
    item.set_actorid(move.actor);
    item.set_speedratio(move.speedRatio);
    item.set_pos(GlobalFunction_Vector3ToString(move.targetPos));
  }
  void operator()(const BattleEventFollowTarget& follow) const {
    auto& item = Add(*info.mutable_followmovelist());
    item.set_actorid(follow.actor);
    item.set_targetid(follow.target);
    item.set_offset(GlobalFunction_Vector3ToString(follow.offset));
  }
  void operator()(const BattleEventStopMove& stop) const {
    Add(*info.mutable_stopmovelist()).set_actorid(stop.actor);
  }
  void operator()(const BattleEventActorDeath& death) const {
    auto& item = Add(*info.mutable_deathlist());
    item.set_actorid(death.actor);
    item.set_deathtype(int(death.deathType));
    // Other deaths leave both explosion fields unset, and ReadDeath makes a normal death of them
    // again.
    if (death.deathType != E_SOILDER_STRATEGY_DEATH_TYPE::BOMB) return;
    item.set_explosionposition(GlobalFunction_Vector3ToString(death.explosionPosition));
    item.set_explosionradius(ToText(death.explosionRadius));
  }
};

// ---- Reading ----

std::optional<double> ReadSeconds(const std::string& text) {
  // Text that is no number gives none. 0 and 3600 pass, -1 and 3601 don't, and NaN fails the
  // comparisons.
  const auto seconds = ToNumber(text);
  return seconds && *seconds >= 0 && *seconds <= anHour ? seconds : std::nullopt;
}

host::Vec3 ReadPosition(const std::string& text) {
  // Each coordinate is held in range by itself: 12000, 5, -20000 becomes 10000, 5, -10000.
  return glm::clamp(GlobalFunction_StringToVector3(text), -farthest, farthest);
}

// An explosion without a radius is none.
BattleEventActorDeath ReadDeath(const protomessage::PlaybackDeathInfo& item) {
  // When the radius can't be read the actor still dies, by a normal death. A radius of 20000
  // becomes 10000, one of -3 becomes 0.
  const auto radius = ToNumber(item.explosionradius());
  if (item.deathtype() != int(E_SOILDER_STRATEGY_DEATH_TYPE::BOMB) || !radius)
    return {.actor = item.actorid()};
  return {.actor = item.actorid(),
          .deathType = E_SOILDER_STRATEGY_DEATH_TYPE::BOMB,
          .explosionPosition = ReadPosition(item.explosionposition()),
          .explosionRadius = std::clamp(*radius, 0., farthest)};
}

void ReadList(const auto& list, auto read, std::vector<ReplayEvent>& events) {
  for (const auto& item : list) {
    if (const auto time = ReadSeconds(item.eventtime())) {
      events.push_back({*time, read(item)});
    } else {
      LogWarning("an entry of a replay is left out: its eventTime is no time of a fight");
    }
  }
}

}  // namespace

BattlePlaybackInfo ToPbObject(const ReplayRecord& record) {
  BattlePlaybackInfo info;
  info.set_battletime(ToText(record.battleTime));
  info.set_result(record.isWin);
  // Each event gets a Writer of its own, as that carries the event's time.
  for (const auto& [time, event] : record.eventList) std::visit(Writer{info, ToText(time)}, event);
  return info;
}

std::optional<ReplayRecord> ParsePlayBackData(const BattlePlaybackInfo& info) {
  const auto refuse = [](std::string_view why) {
    LogWarning(fmt::format("a replay is refused: {}", why));
    return std::nullopt;
  };
  const auto battleTime = ReadSeconds(info.battletime());
  if (!battleTime) return refuse("its battleTime is no time of a fight");
  // Deaths don't count here. 1000 orders pass, 1001 are refused.
  if (info.callsoldierlist_size() + info.castskilllist_size() > mostOrders)
    return refuse("it has more calls and casts than any fight");

  // Any result but 1 is read as a defeat.
  ReplayRecord record{.battleTime = *battleTime, .isWin = info.result() == 1};
  ReadList(info.deathlist(), ReadDeath, record.eventList);  // in a step they come first
  ReadList(
      info.callsoldierlist(),
      [](const auto& item) {
        return BattleEventCallSoldier{item.playerid(), item.cardindex()};
      },
      record.eventList);
  ReadList(
      info.castskilllist(),
      [](const auto& item) {
        return BattleEventCastAdjutantSkill{item.playerid(), item.skillid(), ReadPosition(item.pos())};
      },
      record.eventList);
  // The lists were read one after another and are merged here. A stable sort keeps deaths, calls
  // and casts in this order at equal times: a death and a call at 12.5 and a cast at 12.4 come out
  // as cast, death, call.
  std::ranges::stable_sort(record.eventList, {}, &ReplayEvent::eventTime);
  return record;
}

}  // namespace game
