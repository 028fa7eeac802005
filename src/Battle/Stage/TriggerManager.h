#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "Battle/LuaGameObjectPool.h"
#include "Battle/Stage/StageEffects.h"

namespace game {

class BattleUnitActor;

enum class E_TRIGGER_STATE { OPEN, CLOSE };

// A box of the map that acts once, when a unit for which it waits walks in.
struct BattleTriggerActor {
  bool IsFor(const BattleUnitActor& unit) const;
  void SetState(E_TRIGGER_STATE state);  // its marker is seen while it is open

  host::Object sprite;
  // Who sets it off. An empty list takes everybody.
  std::vector<E_CAMP> triggerCampList;
  std::vector<E_SOLDIERTYPE> triggerSoldierTypeList;
  std::vector<std::string> triggerSoldierIDList;

  std::string effect;  // of the marker; empty for none
  LuaGameObjectPoolItemRef effectSprite;
  StageEffects affects;
  E_TRIGGER_STATE state = E_TRIGGER_STATE::CLOSE;
};

// Areas that wait for units: the map's, and those that skills lay out. Buildings never set them off.
class TriggerManager {
 public:
  explicit TriggerManager(BattleScene& battle);

  void CreaterTrigger(host::Object object, const SceneFields& properties);  // opens as the battle starts
  BattleTriggerActor* GetTrigger(int trigger);  // null when there is none, or it has acted
  void SetTriggerState(int trigger, E_TRIGGER_STATE state);

  // For skills: a circle as wide as the object, which reports units on these layers until it is removed. Both
  // give its id.
  using Passage = std::function<void(BattleUnitActor&)>;
  int CreaterBuffTrigger(host::Object area, int layers, Passage onEnter, Passage onExit);
  int CreaterTrapTrigger(host::Object area, int layers, Passage onEnter);
  void RemoveRound2D(int trigger);

 private:
  void Start();
  void OnUnitActorTrigger(int trigger, const BattleUnitActor& unit);
  std::function<void(int trigger, int actor)> ForUnits(Passage report);

  BattleScene& battle_;
  std::map<int, BattleTriggerActor> triggerList_;  // of the map
};

}  // namespace game
