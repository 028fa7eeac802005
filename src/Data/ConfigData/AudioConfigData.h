#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The sounds of the game: 1000001 and up music, 2000001 and up effects.
struct AudioConfigData : NamedTable<"AudioCfg"> {};

}  // namespace game
