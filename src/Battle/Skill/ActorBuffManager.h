#pragma once

#include <map>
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

  void AddBuff(const std::string& id);  // one that it has already begins anew
  void AddAreaBuff(const std::string& id);
  void RemoveBuff(const std::string& id);  // stays until the last area that gives it takes it back
  void ClearAllBuff();                     // at its death
  void Update();                           // in every frame

  const BuffSums& Sums() const { return buffValueWithType_; }

 private:
  struct ActorBuff {
    const Buff* buffData;
    double startTime = 0, lastEffectTime = 0;  // on the game's clock
    LuaGameObjectPoolItemRef effect = {};      // only the last buff is seen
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
  std::vector<ActorBuff> buffList_;   // as they were given
  std::map<std::string, int> areas_;  // that give a buff, by its id
  BuffSums buffValueWithType_;
};

}  // namespace game
