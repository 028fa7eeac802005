#pragma once

#include <cstdint>

#include "Data/ConfigData/DropConfigData.h"

namespace game {

// What a victory brings.
void Show_UI_Bounus(Drop drop, std::int64_t gold);

}  // namespace game
