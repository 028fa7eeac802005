#pragma once

#include <cstdint>
#include <vector>

#include "Data/ConfigData/Goods.h"

namespace game {

// Shows what these runs brought, beside what the player still looks at. They are over once he has seen it.
void UI_Onhang_ClearnInitdata(std::vector<std::int64_t> runs, std::vector<Goods> drops, std::int64_t gold);

}  // namespace game
