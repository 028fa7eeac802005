#pragma once

#include <cstdint>
#include <optional>

// What it costs to raise a general.
namespace game::LogicGeneral {

struct Cost {
  int money;  // as tables number it
  std::int64_t amount;

  bool IsInDiamonds() const;
};

std::optional<Cost> GetGeneralUpgradeCost(int level);  // of the step from this level; none behind the last
int GetCostMoney(double seconds);  // in diamonds, for an upgrade that would take so much longer

}  // namespace game::LogicGeneral
