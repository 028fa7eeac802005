#pragma once

#include "Data/PlayerData/PlayerCardsData.h"

namespace game {

// Five of these cards for an army, or fewer if there are no more: for each place the strongest of the kind of
// soldiers that serves best there.
std::vector<std::string> SelectMaxForceTeam(PlayerCardsData::Cards cards);

}  // namespace game
