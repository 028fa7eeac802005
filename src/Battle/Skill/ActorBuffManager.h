#pragma once

#include <string>
#include <vector>

#include "Battle/LuaGameObjectPool.h"
#include "Battle/Rules/BuffSums.h"

namespace game {

class BattleUnitActor;

// The buffs of a unit. They last for a while, and some take effect again and again until then.
class ActorBuffManager {
 public:
  explicit ActorBuffManager(BattleUnitActor& player) : player_(player) {}

  void AddBuff(const std::string& id);     // one that it has already begins anew
  void RemoveBuff(const std::string& id);  // one of several givers takes it back: it stays until the last one
  void ClearAllBuff();                     // at its death
  void Update();                           // in every frame

  const BuffSums& Sums() const { return buffValueWithType_; }

 private:
  struct ActorBuff {
    const Buff* buffData;
    double startTime = 0, lastEffectTime = 0;  // on the game's clock
    int givers = 0;
    LuaGameObjectPoolItemRef effect = {};  // only the last buff is seen
    host::ParticleSystem particle = {};
  };

  void InitEffect(ActorBuff& buff) const;
  void DestroyEffect(ActorBuff& buff) const;
  void EffectAttributeOnPlayer(ActorBuff& buff);
  void SetActorHp(const Buff& buff) const;
  void Remove(ActorBuff& buff);
  bool IsEnd(const ActorBuff& buff) const;
  void ShowBuffs() const;  // in a debug battle, on the unit's model

  BattleUnitActor& player_;
  std::vector<ActorBuff> buffList_;  // as they were given
  BuffSums buffValueWithType_;
};

}  // namespace game
