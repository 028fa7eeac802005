#pragma once

#include <array>
#include <string>

namespace game {

struct CardData;

// A card's numbers as the soldier hub writes them.
struct CardNumbers {
  std::array<std::string, 3> costs;   // population, supply and treatment
  std::array<std::string, 8> values;  // health, attack and so on
};
CardNumbers GetCardNumbers(const CardData& card);      // with its equipment: "32"
CardNumbers GetEquippedNumbers(const CardData& card);  // its own, and what equipment changes: "20[00ff00]+12"
// As it is now, and in green what it gains until then: "20+[00FF00]5[-]". The costs are those of then.
CardNumbers GetGrowingNumbers(const CardData& now, const CardData& then);

std::string WithGain(std::string_view value, std::string_view gain);

}  // namespace game
