#pragma once

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "tests/Play.h"

// A battle on an open field without bases and waves. Units stand where they are put and do as they are told.
class Battlefield : public Play {
 protected:
  void SetUp() override;

  static game::BattleScene& Battle() { return *game::The<game::SceneManager>().Battle(); }

  // As the enemies of a map are: worth what their table says.
  game::BattleUnitActor& Unit(const std::string& soldier, game::E_CAMP camp, double x, double z = 0);
  game::BattleUnitActor& Own(const std::string& soldier, double x, double z = 0) {
    return Unit(soldier, game::E_CAMP::PLAYER, x, z);
  }
  game::BattleUnitActor& Enemy(const std::string& soldier, double x, double z = 0) {
    return Unit(soldier, game::E_CAMP::ENEMY, x, z);
  }
};
