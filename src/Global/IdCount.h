#pragma once

#include <string>

namespace game {

// So many of a thing: soldiers of a kind, cards, units of a stack.
struct IdCount {
  std::string id;
  int count = 1;
};

}  // namespace game
