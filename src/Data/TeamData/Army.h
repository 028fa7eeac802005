#pragma once

#include <optional>
#include <string>
#include <vector>

namespace game {

using ArmyCards = std::vector<std::string>;  // in the order of their places

// A general and up to five soldier cards, by their item ids.
struct Army {
  std::optional<std::string> general;
  ArmyCards cards;
};

}  // namespace game
