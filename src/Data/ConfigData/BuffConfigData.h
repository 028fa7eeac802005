#pragma once

#include <optional>

#include "Data/ConfigData/RecordTable.h"

namespace game {

enum class buffType {
  subHp = 1,
  addHp,
  addHpLimit,
  addAtack,
  addDefense,
  addEvade,
  addAttackFps,
  addDistance_max,
  subError_coefficient,
  addBurn_res,
  addExplode_res,
  subAttackFps,
  subspeed,
  addCriticalstrikes,
  vertigo,
  addDamage,
  subDamage,
  end  // new types stand before it
};

// What a buff does to a soldier in battle.
struct Buff {
  explicit Buff(const Row& row);

  std::string id;
  buffType type;
  double duration;                 // seconds
  std::optional<double> interval;  // seconds from one effect to the next; none has a single one
  double hurtpercent, hurtValue;   // percent, and an amount
  std::optional<std::string> effect;
};

using BuffConfigData = RecordTable<Buff, "newBuff", "buffid:{}is not in newBuff.txt ">;

}  // namespace game
