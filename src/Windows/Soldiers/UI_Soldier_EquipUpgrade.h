#pragma once

#include <string>

namespace game {

// Opens the upgrade of a piece of equipment within the soldier hub.
void ShowSoldierEquipUpgrade(std::string piece);

}  // namespace game
