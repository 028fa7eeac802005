#pragma once

#include <string>
#include <vector>

#include "Battle/Actor/BattleActor.h"
#include "Framework/Scope.h"
#include "host/Battlefield.h"
#include "host/Ground.h"

namespace game {

class BattleUnitActor;
class SceneFields;

// A building that the battle can do without. An egg is a target only while the player has chosen it by a tap,
// a breakable building is hit by every shot on its way. Where it falls, ways can open or close, and it can
// take the soldiers around it along.
class BattleEggBuildingActor final : public BattleActor {
 public:
  BattleEggBuildingActor(BattleScene& battle, int id, host::Object object, const SceneFields& properties);

  bool IsDead() const override { return currhealth <= 0; }
  bool IsTarget() const override { return !IsDead() && StopsMissiles(); }
  void ToDeath(const BattleEventActorDeath& death) override;
  void Dispose() override;

  void SetHealthAfterTrigger(double attack) override;
  bool StopsMissiles() const override { return !IsEgg() || isSelectted_; }

  bool IsEgg() const { return battleActorType == E_BATTLE_ACTOR_TYPE::EGG_BUILDING; }
  bool CheckFireEggDistance(const BattleUnitActor& unit) const;  // whether the unit's skill reaches it

 private:
  struct Explosion {
    std::string effect;
    double damage = 0, radius = 0;
    int victims = 0;  // their layers
  };

  void InitEgg(const SceneFields& properties);
  void OnClick();
  void SetDeadEffect();
  void CreateBuildingCollapseEffect(const std::string& effect);

  host::BattleEggActorComponet buildingComp_;
  // What blocks the way while it stands, and what does so afterwards.
  std::vector<host::NavMeshObstacle> activeBlock_, deadBlock_;
  std::string strDeadAniamtionClip_, smokeEffect_;
  Explosion bomb_;  // without an effect for none
  bool isSelectted_ = false, hasFallen_ = false;
  LuaGameObjectPoolItemRef FireIconSource_, collapseEffect_;
  host::Vec3 iconPos_{0};
  Scope scope_;
};

}  // namespace game
