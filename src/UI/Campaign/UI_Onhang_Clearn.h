#pragma once

#include <cstdint>
#include <vector>

#include "Data/ConfigData/Goods.h"

namespace game {

// Shows what these runs brought. They are over once the player has seen it.
void UI_Onhang_ClearnInitdata(std::vector<std::int64_t> runs, const std::vector<Goods>& drops,
                              std::int64_t gold);

}  // namespace game
