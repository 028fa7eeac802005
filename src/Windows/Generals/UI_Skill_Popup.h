#pragma once

#include <string>

namespace game {

// An adjutant says a word about his skill, for three seconds of the game. Nothing opens it yet.
void ShowSkillPop(std::string adjutant);

}  // namespace game
