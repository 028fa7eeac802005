#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// What buffs do in battle.
struct BuffConfigData : ConfigTable {
  BuffConfigData() : ConfigTable({"newBuff", "buffid:{}is not in newBuff.txt "}) {}
};

}  // namespace game
