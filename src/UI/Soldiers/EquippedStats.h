#pragma once

#include <array>
#include <string>

namespace game {

struct CardData;

// A card's numbers, with what its equipment gives or takes.
struct EquippedStats {
  std::array<std::string, 3> costs;   // population, supply, treatment: the sums
  std::array<std::string, 8> values;  // health, attack and so on: "3[00ff00]+0.5"
};
EquippedStats GetEquippedStats(const CardData& card);

}  // namespace game
