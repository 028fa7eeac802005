/*
 * Moves objects a step at a time: an effect along an arc to its target, or an object to the
 * pointer.
 */
#include "Spare/Movement.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "host/Clock.h"
#include "host/Input.h"

namespace game {

using host::Vec3;

namespace {

// Rounds halves up, so 2.5 becomes 3 and -2.5 becomes -2; depth stays.
void RoundOnScreen(host::Object object) {
  const Vec3 place = object.LocalPosition();
  object.SetLocalPosition({std::floor(place.x + 0.5), std::floor(place.y + 0.5), place.z});
}

}  // namespace

bool SetEffectFlyParabola(host::Object effect, const Vec3& start, const Vec3& target, double speed,
                          double elevation) {
  effect.LookAt(target);
  const double total = glm::distance(start, target), rest = glm::distance(effect.Position(), target);
  // The nose is raised by the share of the way still left: with 5 of 10 to go and an elevation of
  // 40, by 20. Hence it flattens towards the target. A total of 0 would divide by zero.
  const double steepness = total > 0 ? std::min(1., rest / total) : 1;
  effect.Turn({1, 0, 0}, -steepness * elevation);
  if (rest < 0.2) return true;
  // The step never exceeds the rest, so a fast effect can't overshoot.
  effect.Move({0, 0, std::min(speed * host::FrameTime(), rest)});
  return false;
}

void GlobalFunction_SetObjToMousePos(host::Object object, host::Camera camera) {
  const Vec3 finger = host::PointerPosition(), screen(host::ScreenWidth(), host::ScreenHeight(), 1);
  if (camera) {
    object.SetPosition(camera.ViewportToWorld(finger / screen));
    if (camera.Orthographic()) RoundOnScreen(object);
  } else {
    // Moves the origin from the corner to the centre: on 1920 by 1080, a pointer at (960, 540)
    // gives (0, 0).
    object.SetLocalPosition({finger.x - screen.x / 2, finger.y - screen.y / 2, finger.z});
    RoundOnScreen(object);
  }
}

}  // namespace game
