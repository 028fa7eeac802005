#pragma once

#include <string>

namespace game {

// An id for a card or a general that the game makes by itself: "2", "3", ...
std::string NextCharacterGuid();

}  // namespace game
