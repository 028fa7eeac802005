#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The tips on the loading screen.
struct LoadingTipsConfigData : NamedTable<"loading", "id:{}is not in loading.txt"> {
  Row GetRandomByType(int mode) const;  // another one every second; empty when the mode has none
};

}  // namespace game
