#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Battle/Stage/StageEffects.h"

namespace game {

class BattleUnitActor;

enum class E_COUNTER_STATE { OPEN = 1, CLOSE };

// Counts who dies of a camp while it is open, and acts once all its goals are reached.
struct CounterActor {
  struct Goal {
    std::string id;                     // of the soldiers; empty for any
    std::optional<E_SOLDIERTYPE> type;  // none for any
    int num;
    int curCount = 0;
  };

  bool CountDeadth(const BattleUnitActor& unit);  // true when nothing is left to count
  void Reset();

  std::string name;
  E_CAMP countCamp = E_CAMP::PLAYER;
  std::vector<Goal> deadMonster;
  StageEffects affects;
  bool isCountRepeat = false;
  E_COUNTER_STATE state = E_COUNTER_STATE::CLOSE;
};

// The counters of a map. One that is closed keeps what it has counted.
class CounterManager {
 public:
  explicit CounterManager(BattleScene& battle) : battle_(battle) {}

  void CreaterCounter(host::Object object, const SceneFields& properties);
  CounterActor* GetCounter(const std::string& name);  // null when there is none
  void SetCounterState(const std::string& name, E_COUNTER_STATE state);
  void RemoveCounter(const std::string& name);
  void CountDeadth(const BattleUnitActor& unit);

 private:
  BattleScene& battle_;
  std::vector<CounterActor> counterList_;
};

}  // namespace game
