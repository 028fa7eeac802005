#pragma once

#include "UI/View.h"
#include "host/Presentation.h"

namespace game {

// A cell that draws a line of points between two places.
struct PathLineItem : ui::View {
  ui::Bound<host::UIPathCtrl> PathCtrl{this, "path"};

  void InitData(const host::Vec3& position, const host::UIPathCtrl::PathInfo& path) {
    root.SetLocalPosition(position);
    root.SetLocalScale(host::Vec3(1));
    PathCtrl.SetPathInfo(path);
  }
  void ClearData() { PathCtrl.ClearPathPoint(); }
};

}  // namespace game
