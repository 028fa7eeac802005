#pragma once

#include <optional>

#include "host/Objects.h"

namespace game {

class BattleActor;
class BattleScene;

// The panels on which everything hangs that is shown over the actors of a battle.
class BattleActorHUDManager {
 public:
  explicit BattleActorHUDManager(BattleScene& battle) : battle_(battle) {}

  void Init();   // before anybody needs it
  void Clear();  // after the pools

  // Its bar stands at a place of the building's own frame, for no scale in the usual size.
  void SetBuildingHP(BattleActor& building, const host::Vec3& HPpos, std::optional<double> HPScale);
  void SwitchDebugTip();  // shows or hides the numbers of all actors, which only a debug run has

 private:
  BattleScene& battle_;
  host::Object staticObjPanel_, dynamicObjPanel_, hudPanel_;
  bool isShowDebugTip_ = false;
};

}  // namespace game
