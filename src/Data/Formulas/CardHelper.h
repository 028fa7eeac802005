#pragma once

#include "Data/Table.h"
#include "Global/Enums.h"

namespace game {

struct CardData;

// What a whole card is worth on screens. Its attack and health are those of one of its first soldiers.
namespace CardHelper {

double GetCardProperty(const CardData& card, E_PropertyType property);         // without its equipment
double GetProperty(const CardData& card, E_PropertyType property);             // with it, 0 at least
double GetPropertyRito(const CardData& card, E_PropertyType property);         // for each level
double GetBaseProperty(const RowId& kind, int star, E_PropertyType property);  // of a new card

}  // namespace CardHelper

}  // namespace game
