#pragma once

#include "Windows/Armies/ArmyPanel.h"

namespace game {

// One of the player's five armies, from 1. The server hears of each change.
EditedArmy CampaignArmy(int army);

}  // namespace game
