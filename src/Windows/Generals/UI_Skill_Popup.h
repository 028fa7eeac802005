#pragma once

#include <string>

namespace game {

// An adjutant says a word about his skill, for three seconds of the game.
void ShowSkillPop(std::string adjutant);

}  // namespace game
