#pragma once

#include <string>

namespace game {

// Shows what is in a box of the gift table. Nothing opens it yet.
void Pass_award_WinInitUI(std::string box);

}  // namespace game
