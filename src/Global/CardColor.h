#pragma once

#include <optional>

namespace game {

// A card's quality counts up from 1 without an end. Groups of qualities have a colour, which decides what the
// card looks like and which soldiers it brings. Its stars are neither of the two: they are plain numbers.
enum class Quality : int {};
enum class CardColor { White = 1, Green, Blue, Purple, Orange };

std::optional<CardColor> GlobalFunction_GetCardColor(Quality quality);  // none below 1
Quality FirstQuality(CardColor color);                                  // 1, 2, 4, 7, 11
// How far it is above the first of its colour, for a mark like "+2". The highest colour counts no further.
int GlobalFunction_GetCardColorAdd(Quality quality);

}  // namespace game
