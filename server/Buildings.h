#pragma once

#include "server/Player.h"

namespace server {

// What the base makes, by the furthest open stage, and what waits for the harvest.
double Output(Player& player);  // gold in ten minutes
std::int64_t Waiting(Player& player);

// After a change of the output: what waited is kept, the time counts anew.
void RestartHarvest(Player& player, std::int64_t waiting);

}  // namespace server
