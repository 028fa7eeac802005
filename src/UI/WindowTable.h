#pragma once

#include <string_view>
#include <vector>

namespace game {

// Every window of the game.
std::vector<std::string_view> WindowNames();

}  // namespace game
