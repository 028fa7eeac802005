#pragma once

#include "server/Player.h"

namespace server {

// What a player can do for tasks, under the numbers that the table has for it.
enum class Deed { WinStage = 5001, Buy = 5002, UpgradeGeneral = 5003, UpgradeCard = 5004, Heal = 5005 };

// Moves on every task that counts the deed.
void Count(Player& player, Deed deed);

}  // namespace server
