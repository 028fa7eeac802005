#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The buffs of a player, which last for hours and days.
struct PlayerBuffConfigData : ConfigTable {
  PlayerBuffConfigData()
      : ConfigTable({"Buff", " PlayerBuffConfigData:GetbuffInfo buffid:{}is not in Buff.txt "}) {}
};

}  // namespace game
