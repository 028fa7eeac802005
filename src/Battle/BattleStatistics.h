#pragma once

#include <map>
#include <string>

#include "Global/Enums.h"

namespace game {

class BattleUnitActor;

// What the player and his friends have lost in a battle.
struct BattleStatistics {
  std::map<std::string, int> playerDiedCount;  // by kind of soldier
  double diedPopulation = 0;

  void OnActorDead(E_CAMP camp, const BattleUnitActor& unit);
};

}  // namespace game
