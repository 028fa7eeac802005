#pragma once

#include <list>

#include "Data/Table.h"
#include "Framework/Random.h"
#include "UI/Part.h"
#include "host/Presentation.h"

namespace game {

class BattleUnitActor;

// Balls of energy that the dead may leave on the screen. They drift about, and who catches one gets what is
// in it. They are switched off in every battle.
class DeadBalls final : public ui::Part {
 public:
  explicit DeadBalls(ui::View* window) : Part(window) {}

  void SetOpen(bool on) { isOpen_ = on; }
  void Collect(const host::Object& ball);

 private:
  struct Ball {
    host::Vec3 position;  // where somebody died
    Row kind;
    double delay = 0.5, left;  // seconds until it appears, and until it goes
    double walkTime;           // seconds in its present direction
    host::Vec3 offset{0}, speed{0};
    bool isFlashing = false, isCollected = false;
    host::EffectPlayer effect;
  };

  void Events() override;
  void Update() override;
  void OnHide() override;

  void AddBall(const BattleUnitActor& dead);
  bool Live(Ball& ball);  // false once it has gone
  void Appear(Ball& ball);
  void Drift(Ball& ball) const;
  void Arrive(const Ball& ball);

  ui::Object root_{this, "m_DeadBall_Root"}, energy_{this, "m_progressBar"};
  std::list<Ball> balls_;
  Random random_;  // nobody catches balls in a replay, so they leave the battle's chance alone
  bool isOpen_ = false;
};

}  // namespace game
