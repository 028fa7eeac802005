#pragma once

#include <string>

#include "Global/Enums.h"

// The names of what the game has words for, in the player's language; "UNKNOWN" for anything else.
namespace game::GameStrings {

std::string GetPropertyName(E_PropertyType property);
std::string GetTechPropertyName(E_TechAffectType effect);
std::string GetLocalBuildingNameId(E_BuildingTypeId building);  // the text id, for a building's record
std::string GetArmyTypeNames(E_SOLDIERTYPE type);
std::string GetSoldierSecondType(E_SOLDIERSECONDTYPE type);
std::string GetSoldierQuality(int star);
std::string GetNation(E_Nations nation);

// Shorter ones for the same things.
std::string GetArmName(E_SOLDIERTYPE type);
std::string GetCountryName(E_Nations nation);

}  // namespace game::GameStrings
