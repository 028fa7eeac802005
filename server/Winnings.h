#pragma once

#include "server/Items.h"
#include "server/Player.h"

namespace server {

// Gives the player all of it and tells the game: currencies last, everything else in one message before them.
// Experience for soldiers goes to each of the fighters, which are ids of cards.
void Win(Player& player, std::vector<Item> items, const std::vector<std::string>& fighters = {});

}  // namespace server
