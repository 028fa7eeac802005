/*
 * Runs the map's timers by polling them in every frame. A timer goes from None to Open, through
 * SetTimerOpen or when the battle has lasted long enough, and then to Close, where its effects
 * run; it never goes back. Update compares elapsed game time, rounded up to whole seconds, with
 * the limits that AddTimer has read.
 */
#include "Battle/Stage/TimerLogic.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "Battle/BattleScene.h"
#include "Framework/Find.h"
#include "Global/Texts.h"
#include "Scenes/SceneFields.h"
#include "host/Clock.h"

namespace game {

namespace {

// False also when the camp has no base at all, so such a player counts as having kept his own.
bool HasFallen(const BattleScene& battle, E_CAMP camp) {
  return std::ranges::any_of(battle.actors.Buildings(), [&](const auto& building) {
    return building->battleActorType == E_BATTLE_ACTOR_TYPE::BASE_BUILDING && building->camp == camp &&
           building->currhealth <= 0;
  });
}

// At the end of its time a side has won by taking the enemy's base, or by keeping its own.
void AddResult(StageEffects& affects, const std::string& field) {
  if (field.empty()) return;
  // The bases are looked at when the time is up, not when the map is read, so the closure keeps
  // only which of the two rules applies.
  affects.Add([byEnemyBase = field == "0"](BattleScene& battle) {
    battle.result.SetBattleResult(byEnemyBase ? HasFallen(battle, E_CAMP::ENEMY)
                                              : !HasFallen(battle, E_CAMP::PLAYER));
  });
}

// Maps write "null" or "-1" for a time that never comes.
double Seconds(const SceneFields& properties, std::size_t position) {
  // No elapsed time reaches infinity, so the comparisons in Update need no special case for
  // "never".
  return ToNumber(properties.Id(position)).value_or(std::numeric_limits<double>::infinity());
}

// Rounding up makes 9.2 seconds count as 10, so a limit of 10 is reached just after the ninth
// second.
double WholeSecondsSince(double time) { return std::ceil(SecondsSince(time)); }

}  // namespace

void TimerLogic::AddTimer(host::Object object, const SceneFields& properties) {
  StageTimer timer{
      .name = object.Name(), .TotalTime = Seconds(properties, 2), .OpenByStartTime = Seconds(properties, 4)};
  AddResult(timer.affects, properties.Id(7));
  timer.affects.SetCounters(properties.Text(8));
  const SceneFields point = properties.Cut(9, ',');
  // "0,gate" pauses the spawn point gate, another first value makes it inactive; an empty name
  // adds nothing.
  timer.affects.SetBornPoint(point.Text(2),
                             point.Text(1) == "0" ? E_BORNPOINT_STATE::PAUSE : E_BORNPOINT_STATE::INACTIVE);
  timer.affects.ReleaseSceneSkill(properties.Cut(10, ','), battle_);
  std::erase_if(timerList_, [&](const StageTimer& known) { return known.name == timer.name; });
  timerList_.push_back(std::move(timer));
}

void TimerLogic::Update() {
  for (StageTimer& timer : timerList_) {
    if (timer.state == State::Open && WholeSecondsSince(timer.TimeWhenTimerStart) >= timer.TotalTime) {
      // Closed first, so that the effects can't start this timer again or have it act twice.
      timer.state = State::Close;
      timer.affects.Run(battle_);
    } else if (timer.state == State::None &&
               WholeSecondsSince(battle_.battleBeginTime) >= timer.OpenByStartTime) {
      timer.TotalTime += timer.OpenByStartTime;
      Open(timer);
    }
  }
}

void TimerLogic::SetTimerOpen(const std::string& name) {
  StageTimer* timer = Find(name);
  // A running timer isn't restarted, and one that has ended or was closed stays so.
  if (timer && timer->state == State::None) Open(*timer);
}

// Also works on a timer that hasn't started: Update then passes it over, even when its opening
// time comes.
void TimerLogic::SetTimerClose(const std::string& name) {
  if (StageTimer* timer = Find(name)) timer->state = State::Close;
}

void TimerLogic::Open(StageTimer& timer) {
  timer.state = State::Open;
  timer.TimeWhenTimerStart = host::GameTime();
}

TimerLogic::StageTimer* TimerLogic::Find(const std::string& name) {
  return FindIn(timerList_, name, &StageTimer::name);
}

}  // namespace game
