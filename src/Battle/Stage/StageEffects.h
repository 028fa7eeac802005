#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Battle/BattleEvents.h"
#include "Battle/Stage/BattleBornManager.h"

namespace game {

// What a counter, a trigger or a timer of the map does once its moment has come. Effects run in the order in
// which they were added, each on its own: one that fails is logged.
class StageEffects {
 public:
  void Add(std::function<void(BattleScene&)> effect);

  // Fields of the map; an empty one adds nothing. A list like "0,alarm/1,siege" opens the first and closes
  // the second.
  void SetBattleResult(const std::string& field);  // "0" wins, anything else loses
  void SetCounters(const std::string& list);
  void SetTimers(const std::string& list);
  void SetBornPoints(const std::string& list);
  void SetBornPoint(const std::string& name, E_BORNPOINT_STATE state);
  // A general's skill at a place: "7001,30,0,0". It is loaded ahead.
  void ReleaseSceneSkill(const SceneFields& skill, BattleScene& battle);
  void ShowTip(const std::string& text, E_BATTLE_WARNING_TYPE type);

  void Run(BattleScene& battle) const;

 private:
  std::vector<std::function<void(BattleScene&)>> effects_;
};

}  // namespace game
