#pragma once

#include "server/Items.h"
#include "server/Player.h"

namespace server {

// Gives the player all of it and tells the game: currencies last, everything else in one message before them.
// Experience for soldiers goes to each of the fighters, which are ids of cards.
void Win(Player& player, std::vector<Item> items, const std::vector<std::string>& fighters = {});

// What a battle brought. The victory screen lists what it is told before the result.
struct Spoils {
  std::vector<Item> items;
  std::int64_t gold = 0, cost = 0;    // cost: what calling the cards took
  std::vector<std::string> fighters;  // ids of cards
};
void Award(Player& player, Spoils spoils);

void PayForCards(Player& player, std::int64_t cost);  // after a defeat

}  // namespace server
