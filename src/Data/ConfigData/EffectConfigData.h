#pragma once

#include <array>
#include <optional>

#include "Data/ConfigData/RecordTable.h"

namespace game {

// What battles and buffs show: bullets, blasts, markers. Times are in seconds.
struct Effect {
  explicit Effect(const Row& row);

  const std::string& Asset() const;  // for the quality of this device; "" for none

  std::string id, name, type;
  std::string particle;               // the child with the particles
  std::array<std::string, 3> assets;  // for high, normal and low quality
  double lifeTime;
  double speed, elevation;  // of one that flies: units a second, and how high its arc rises
  std::optional<std::string> sound;

  struct Crater {
    double probability;  // percent
    double size, fadeIn, time, fadeOut;
  };
  std::optional<Crater> crater;
};

struct EffectConfigData : RecordTable<Effect, "effect"> {
  std::string GeteffectName(const RowId& id) const;  // its asset; "" without a row
};

}  // namespace game
