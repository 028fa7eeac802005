#pragma once

#include "Battle/Actor/BattleActor.h"
#include "host/Battlefield.h"

namespace game {

class SceneFields;

// The main base of a side. Its fall decides the battle.
class BattleBaseBuildingActor final : public BattleActor {
 public:
  BattleBaseBuildingActor(BattleScene& battle, int id, host::Object object, const SceneFields& properties);

  // Never: soldiers go on shooting at its ruins.
  bool IsDead() const override { return false; }
  void ToDeath(const BattleEventActorDeath& death) override;

  void SetHealthAfterTrigger(double attack) override;
  bool StopsMissiles() const override { return !hasFallen_; }

 private:
  host::BattleBaseBuildingActorComponet buildingComp_;
  std::string strDeadAniamtionClip_;
  bool hasFallen_ = false;
};

}  // namespace game
