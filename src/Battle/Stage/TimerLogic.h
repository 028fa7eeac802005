#pragma once

#include <string>
#include <vector>

#include "Battle/Stage/StageEffects.h"

namespace game {

// The timers of a map. Each runs once, opened by the battle's time or by a trigger or a counter, and acts at
// its end.
class TimerLogic {
 public:
  explicit TimerLogic(BattleScene& battle) : battle_(battle) {}

  void AddTimer(host::Object object, const SceneFields& properties);
  void Update();  // in every frame of the fight

  // A name that no timer has does nothing.
  void SetTimerOpen(const std::string& name);
  void SetTimerClose(const std::string& name);  // for good

 private:
  enum class State { None, Open, Close };
  struct StageTimer {
    std::string name;
    double TotalTime, OpenByStartTime;  // seconds, the second from the battle's start; infinite for never
    StageEffects affects;
    State state = State::None;
    double TimeWhenTimerStart = 0;  // on the game's clock
  };
  StageTimer* Find(const std::string& name);
  static void Open(StageTimer& timer);

  BattleScene& battle_;
  std::vector<StageTimer> timerList_;
};

}  // namespace game
