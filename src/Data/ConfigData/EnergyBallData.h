#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The energy that the dead leave behind.
struct EnergyBallData : ConfigTable {
  EnergyBallData() : ConfigTable({"EnergyBall", "energyBallId:{}is not in EnergyBall.txt"}) {}
};

}  // namespace game
