/*
 * Leaves energy balls where soldiers die, moves them about the screen and credits the player with
 * those he catches. A ball begins as an entry without an effect, gets one after its delay, and
 * drifts until its time runs out or Collect sends it to the energy bar, where Arrive pays it out.
 * Update removes the entries that Live reports as gone.
 */
#include "Windows/Battle/DeadBalls.h"

#include <algorithm>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "UI/Common/Tweens.h"
#include "UI/Common/WidgetEffects.h"
#include "host/Clock.h"
#include "host/Screen.h"

namespace game {

namespace {

BattleScene& Battle() { return *The<SceneManager>().Battle(); }

// In each direction a speed between the two of its column.
host::Vec3 DrawSpeed(const Row& kind, Random& random) {
  const auto draw = [&](std::string_view column) {
    const std::vector<std::string> ends = kind.List(column);
    // A column without two ends gives no movement in that direction.
    if (ends.size() < 2) return 0.;
    return random.Between(ToNumber(ends[0]).value_or(0), ToNumber(ends[1]).value_or(0));
  };
  return {draw("speedX"), draw("speedY"), 0};
}

}  // namespace

void DeadBalls::Events() {
  scope.On(GLOBAL_EVENT_BATTLE::SOLDIER_DEATH, [this](E_CAMP, BattleUnitActor& dead) {
    if (isOpen_) AddBall(dead);
  });
}

void DeadBalls::OnHide() {
  for (const Ball& ball : balls_) ball.effect.Destroy();
  balls_.clear();
}

void DeadBalls::AddBall(const BattleUnitActor& dead) {
  const SoldierBasic& soldier = dead.avatarData;
  // The chance is in percent: at 30, a draw of 0.2 leaves a ball and a draw of 0.5 doesn't.
  if (random_.Fraction() * 100 > soldier.energyBallChance) return;
  const Row kind = soldier.energyBall ? The<EnergyBallData>().Get(*soldier.energyBall) : Row();
  if (!kind) return;
  balls_.push_back({.position = dead.Position(),
                    .kind = kind,
                    .left = kind.Number("time") + kind.Number("flash"),
                    .walkTime = kind.Number("randomTime")});
}

void DeadBalls::Update() {
  std::erase_if(balls_, [this](Ball& ball) { return !Live(ball); });
}

bool DeadBalls::Live(Ball& ball) {
  // A caught ball no longer ages. Its entry stays until Arrive has destroyed the effect.
  if (ball.isCollected) return bool(ball.effect);
  const double seconds = host::FrameTime();
  if (ball.delay > 0) {
    ball.delay -= seconds;
    return true;
  }
  if (!ball.effect) Appear(ball);
  ball.left -= seconds;
  if (ball.left <= 0) {
    ball.effect.Destroy();
    return false;
  }
  if (ball.left < ball.kind.Number("flash") && !ball.isFlashing) {
    ball.isFlashing = true;
    InstanceEffect("Effect_UI_minganjiaoti", ball.effect);
  }
  ball.walkTime += seconds;
  // The count starts at the table's randomTime, so the first turn comes early: from 0.4 it takes
  // 0.6 seconds, later ones a full second.
  if (ball.walkTime >= 1) {
    ball.walkTime = 0;
    ball.speed = DrawSpeed(ball.kind, random_);
  }
  Drift(ball);
  return true;
}

void DeadBalls::Appear(Ball& ball) {
  ball.effect = InstanceEffect("Effect_UI_nengliangqiu", root_);
  ball.effect.AddComponent<host::Widget>().SetDepth(10);
  ball.effect.AddComponent<host::BoxCollider>().SetSize({100, 100, 0});
  ball.speed = DrawSpeed(ball.kind, random_);
}

void DeadBalls::Drift(Ball& ball) const {
  ball.offset += ball.speed;
  // The place of death is projected anew at each step, so the ball keeps to it when the camera
  // moves, and the drift is added on top.
  ball.effect.SetLocalPosition(host::WorldToUI(ball.position) + ball.offset);
}

// It flies to the energy bar for a second.
void DeadBalls::Collect(const host::Object& widget) {
  const auto ball = std::ranges::find_if(
      balls_, [&](const Ball& other) { return other.effect == widget && !other.isCollected; });
  // A second tap on a ball in flight ends here, so its energy is paid once.
  if (ball == balls_.end()) return;
  ball->isCollected = true;
  widget.GetComponent<host::BoxCollider>().SetEnabled(false);
  InstanceEffect("Effect_UI_nengliangtuowei", widget);
  const auto way = widget.AddComponent<host::PositionTween>();
  way.SetWorldSpace(true);
  way.SetTweenerMethod(1);
  // The iterator may be kept because erasing other balls from a list leaves it valid.
  way.SetOnFinished(scope.Late([this, ball] { Arrive(*ball); }));
  Restart(way, widget.Position(), energy_.Position(), 1);
}

void DeadBalls::Arrive(const Ball& ball) {
  Battle().selfPlayerData.UpdateConsume(ball.kind.Number("energyNum"));
  InstanceEffect("Effect_UI_shanshuo", root_, {.position = energy_.Position()});
  ball.effect.Destroy();
}

}  // namespace game
