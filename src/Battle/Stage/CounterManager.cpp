/*
 * Reads the map's counters and tells them of each death until their goals are met. CreaterCounter
 * turns an object's fields into goals and a list of effects, and CountDeadth on the manager passes
 * a dead unit to the open counters of its camp. A counter whose goals are all reached closes, runs
 * its effects and, if it repeats, starts again from zero.
 */
#include "Battle/Stage/CounterManager.h"

#include <algorithm>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Framework/Find.h"
#include "Scenes/SceneFields.h"

namespace game {

using enum E_COUNTER_STATE;

bool CounterActor::CountDeadth(const BattleUnitActor& unit) {
  // One death can advance several goals at once, as each goal is tested by itself.
  for (Goal& goal : deadMonster) {
    const bool isOfKind = goal.id.empty() || goal.id == unit.avatarData.id;
    if (isOfKind && (!goal.type || goal.type == unit.avatarData.type)) ++goal.curCount;
  }
  // Without goals this is true at the first death, since all_of holds for an empty list.
  return std::ranges::all_of(deadMonster, [](const Goal& goal) { return goal.curCount >= goal.num; });
}

void CounterActor::Reset() {
  for (Goal& goal : deadMonster) goal.curCount = 0;
}

void CounterManager::CreaterCounter(host::Object object, const SceneFields& properties) {
  CounterActor counter{.name = object.Name(),
                       .countCamp = E_CAMP(ToWhole(properties.Text(2))),
                       .isCountRepeat = properties.Flag(12),
                       .state = properties.Flag(13) ? OPEN : CLOSE};
  // Field 3 goes by soldier: "12;1001,3" asks for twelve deaths of whatever kind and three of
  // soldier 1001. Field 4 below goes by type.
  for (const std::string& text : properties.Cut(3, ';')) {
    const SceneFields goal(text, ',');
    const bool isForAny = goal.size() == 1;
    counter.deadMonster.push_back(
        {.id = isForAny ? "" : goal.Text(1), .num = ToWhole(goal.Text(isForAny ? 1 : 2))});
  }
  for (const std::string& text : properties.Cut(4, ';')) {
    const SceneFields goal(text, ',');
    counter.deadMonster.push_back(
        {.type = E_SOLDIERTYPE(ToWhole(goal.Text(1))), .num = ToWhole(goal.Text(2))});
  }
  counter.affects.SetBattleResult(properties.Text(8));
  counter.affects.SetBornPoints(properties.Text(10));
  counter.affects.ReleaseSceneSkill(properties.Cut(11, ','), battle_);
  counter.affects.SetTimers(properties.Text(9));
  counter.affects.ShowTip(properties.Id(14), E_BATTLE_WARNING_TYPE::COUNTER_TIP);
  RemoveCounter(counter.name);
  counterList_.push_back(std::move(counter));
}

// The pointer goes into the vector, so don't keep it across CreaterCounter or RemoveCounter.
CounterActor* CounterManager::GetCounter(const std::string& name) {
  return FindIn(counterList_, name, &CounterActor::name);
}

void CounterManager::SetCounterState(const std::string& name, E_COUNTER_STATE state) {
  if (CounterActor* counter = GetCounter(name)) counter->state = state;
}

void CounterManager::RemoveCounter(const std::string& name) {
  std::erase_if(counterList_, [&](const CounterActor& counter) { return counter.name == name; });
}

void CounterManager::CountDeadth(const BattleUnitActor& unit) {
  for (CounterActor& counter : counterList_) {
    if (counter.state != OPEN || counter.countCamp != unit.camp || !counter.CountDeadth(unit)) continue;
    // Closed before its effects run, so a death they cause meanwhile isn't counted here. Without
    // repeat the counts stay full, and once reopened it acts at the next death in its camp.
    counter.state = CLOSE;
    counter.affects.Run(battle_);
    if (!counter.isCountRepeat) continue;
    counter.Reset();
    counter.state = OPEN;
  }
}

}  // namespace game
