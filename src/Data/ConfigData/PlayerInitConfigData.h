#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The army of the first battle.
struct PlayerInitConfigData : ConfigTable {
  PlayerInitConfigData() : ConfigTable({"playerInit", "initId:{}is not in playerInit.txt"}) {}
};

}  // namespace game
