#pragma once

#include <string>
#include <vector>

#include "Battle/Rules/BuffSums.h"
#include "Framework/LuaGameObjectPool.h"

namespace game {

class BattleUnitActor;

// The buffs of a unit: they last for a while, and some return until then.
class ActorBuffManager {
 public:
  explicit ActorBuffManager(BattleUnitActor& player) : player_(player) {}

  void AddBuff(const std::string& id);  // one that it has already begins anew
  void RemoveBuff(const std::string& id);
  void ClearAllBuff();  // at death
  void Update();        // in every frame

  const BuffSums& Sums() const { return sums_; }

 private:
  BattleUnitActor& player_;
  BuffSums sums_;
};

}  // namespace game
