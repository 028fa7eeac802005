#pragma once

#include <string>

// A battle from above, a hundred columns wide: own squads as small letters, enemies as capitals, with a line
// about each below. Empty outside a battle.
std::string DescribeBattlefield();
