#pragma once

#include <array>

#include "Data/ConfigData/BuffConfigData.h"

namespace game {

// What the buffs of one type add up to on a unit.
struct BuffSum {
  double hurtpercent = 0;  // a share: 0.2 is a fifth
  double hurtValue = 0;
  int held = 0;  // buffs of the type

  double Of(double value) const { return value * hurtpercent + hurtValue; }
};

// The sums of a unit, by type.
class BuffSums {
 public:
  bool Has(buffType type) const { return Of(type).held > 0; }
  const BuffSum& Of(buffType type) const { return sums_[Place(type)]; }  // zeros for none

  void Hold(const Buff& buff);     // once for each buff, before its first effect
  void Effect(const Buff& buff);   // an effect that returns takes the place of the whole sum
  void Release(const Buff& buff);  // the last one takes the sum along

 private:
  // Types that nobody knows share the first place.
  static std::size_t Place(buffType type) {
    return type >= buffType::subHp && type < buffType::end ? std::size_t(type) : 0;
  }

  std::array<BuffSum, std::size_t(buffType::end)> sums_;
};

}  // namespace game
