#pragma once

#include "Data/PlayerData/CardData.h"

namespace game {

// A card before and after it became better.
void UI_Soldier_Common_Popup_Data_Show(const CardData& before, const CardData& after);

}  // namespace game
