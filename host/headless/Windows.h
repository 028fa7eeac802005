#pragma once

#include <string>
#include <vector>

#include "host/Windows.h"

namespace host::headless {

// What a layer means for its windows.
struct LayerRules {
  int rank = 0;               // greater is farther in front
  bool covers = false;        // the windows behind it
  bool keepsTouches = false;  // from the scene
};
LayerRules RulesOf(E_UIType layer);

struct ShownWindow {
  std::string name;
  E_UIType layer;
  Object root;
  std::string coveredBy;  // empty for none
};
std::vector<ShownWindow> ShownWindows();  // the front one first

}  // namespace host::headless
