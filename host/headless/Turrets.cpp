#include <algorithm>
#include <glm/geometric.hpp>
#include <numbers>

#include "host/Clock.h"
#include "host/Numbers.h"
#include "host/headless/Components.h"
#include "host/headless/Field.h"
#include "host/headless/Headless.h"
#include "host/headless/Steps.h"

// Parts of units turn towards a target, about the upright axis.
namespace host {

namespace headless {

namespace {

struct Turn {
  Object unit, part, target;
  bool isBack;          // to where the unit itself looks
  double cosine, sine;  // of half the angle of one frame
  std::int64_t startFrame;
  bool ended = false;
};
std::vector<Turn> turns;  // in order of starting

Vec2 Aim(const Turn& turn) {
  const Vec2 way = OnGround(turn.target.Position() - turn.part.Position());
  if (way != Vec2(0) && !turn.isBack) return way;
  return OnGround((turn.part == turn.unit ? turn.part : turn.part.GetParent()).Forward());
}

// One frame further; true when the part looks at its target or there is nothing to turn any more.
bool Step(const Turn& turn) {
  if (!IsInScene(turn.part) || !IsInScene(turn.target)) return true;
  const Vec2 ahead = OnGround(turn.part.Forward()), aim = Aim(turn);
  if (ahead == Vec2(0) || aim == Vec2(0)) return true;
  const Vec2 from = glm::normalize(ahead), to = glm::normalize(aim);
  constexpr double rest = 1e-12;  // of adding up frames
  const bool arrives = glm::dot(from, to) + rest >= turn.cosine * turn.cosine - turn.sine * turn.sine;
  const auto sineTo = [&](const Vec2& other) { return other.x * from.y - other.y * from.x; };
  double cosine = turn.cosine, sine = sineTo(to) < 0 ? -turn.sine : turn.sine;
  if (arrives) {
    const Vec2 halfWay = glm::normalize(from + to);
    cosine = glm::dot(from, halfWay);
    sine = sineTo(halfWay);
  }
  turn.part.SetRotation(Quat(cosine, 0, sine, 0) * turn.part.Rotation());
  return arrives;
}

void Report(const Object& unit) {
  const UnitData* data = FindData<UnitData>(unit);
  if (data && IsInScene(unit)) Tell(data->own.onTurned, data->own.id);
}

void EndTurn(const Object& part) {
  for (Turn& turn : turns)
    if (turn.part == part) turn.ended = true;
}

}  // namespace

void TurnTurrets() {
  if (TimeScale() == 0) return;
  // A report may start others; they begin with the next frame.
  for (std::size_t i = 0, present = turns.size(); i < present; ++i) {
    if (turns[i].ended || turns[i].startFrame == FrameCount() || !Step(turns[i])) continue;
    turns[i].ended = true;
    Report(Object(turns[i].unit));
  }
  std::erase_if(turns, [](const Turn& turn) { return turn.ended; });
}

void ForgetTurrets() { turns.clear(); }

}  // namespace headless

using namespace headless;

void BattleUnitActorComponent::RotatePaoTa(Object part, Object target, double degreesPerSecond) const {
  EndTurn(part);
  // Less than half a turn in a frame, so that it has a direction. Without a speed the part turns at once.
  const double most = 179, asked = degreesPerSecond * FixedStep();
  const double half = (asked > 0 && asked < most ? asked : most) * std::numbers::pi / 360;
  // A turret is turned back by aiming it at the unit that carries it.
  turns.push_back({*this, part, target, IsIn(NodeOf(part), NodeOf(target)), game::Cos(half), game::Sin(half),
                   FrameCount()});
}

void BattleUnitActorComponent::StopRotatePaoTa(Object part) const { EndTurn(part); }

void BattleUnitActorComponent::SetRotateProcessEndEventDelegate(std::function<void(int)> report) const {
  if (UnitData* data = FindData<UnitData>(*this)) data->own.onTurned = std::move(report);
}

}  // namespace host
