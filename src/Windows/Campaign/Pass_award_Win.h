#pragma once

#include <string>

namespace game {

void Pass_award_WinInitUI(std::string box);  // shows what is in a box of the gift table

}  // namespace game
