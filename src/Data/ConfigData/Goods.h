#pragma once

#include <cstdint>
#include <string>

#include "Global/Enums.h"

namespace game {

// Something that is won, given or sold, as tables and rewards name it.
struct Goods {
  E_ItemType type;
  std::string id;  // of a card, a material, a piece; money needs none
  int star = 1;
  std::int64_t count = 0;
  int color = 0;
};

}  // namespace game
