#pragma once

#include <cstdint>
#include <functional>

#include "Data/ConfigData/DropConfigData.h"

namespace game {

// What a victory brings. The function is called once the window has closed.
void Show_UI_Bounus(Drop drop, std::int64_t gold, std::function<void()> closed = {});

}  // namespace game
