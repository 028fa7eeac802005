#pragma once

#include <string>
#include <vector>

#include "host/Windows.h"

namespace host::headless {

struct ShownWindow {
  std::string name;
  E_UIType layer;
  Object root;
  std::string coveredBy;  // empty for none
};
std::vector<ShownWindow> ShownWindows();  // the front one first

}  // namespace host::headless
