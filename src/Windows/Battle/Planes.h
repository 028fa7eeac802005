/*
 * Clones a plane for each fly-past event and destroys it when its tween ends. flying_ holds those
 * still under way, so that hiding the window can remove them.
 */
#pragma once

#include <vector>

#include "Battle/BattleEvents.h"
#include "UI/Part.h"

namespace game {

// Planes that cross the screen while a skill calls them.
class Planes final : public ui::Part {
 public:
  explicit Planes(ui::View* window) : Part(window) {}

 private:
  void Events() override {
    scope.On(UI_Battle_Event::PLANEFLYPAST, [this] { FlyPast(); });
  }
  void OnHide() override {
    for (const host::Object& plane : flying_) plane.Destroy();
    flying_.clear();
  }

  void FlyPast() {
    const host::Object plane = plane_.Clone();
    plane.SetLocalScale(host::Vec3(1));
    // Set before the plane is activated, so that the callback is in place when the flight begins.
    plane.GetComponent<host::PositionTween>().SetOnFinished(scope.Late([this, plane] {
      std::erase(flying_, plane);
      plane.Destroy();
    }));
    plane.SetActive(true);
    flying_.push_back(plane);
  }

  ui::Object plane_{this, "m_Plane"};
  std::vector<host::Object> flying_;
};

}  // namespace game
