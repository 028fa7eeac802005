#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The actors that live in the main base, one a row.
struct MainScenceConfigData : ConfigTable {
  MainScenceConfigData() : ConfigTable({.name = "MainScene", .skipsSurplusCells = true}) {}
};

}  // namespace game
