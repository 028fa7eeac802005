/*
 * Finds the colour of a card's quality by the first quality of each colour, and how far the
 * quality is above it.
 */
#include "Global/CardColor.h"

namespace game {

using enum CardColor;

std::optional<CardColor> GlobalFunction_GetCardColor(Quality quality) {
  // From the highest down, so the first bound reached decides: 5 misses 7 but reaches 4 and is
  // Blue.
  for (CardColor color : {Orange, Purple, Blue, Green, White}) {
    if (quality >= FirstQuality(color)) return color;
  }
  return {};
}

Quality FirstQuality(CardColor color) {
  switch (color) {
    case Green: return Quality(2);
    case Blue: return Quality(4);
    case Purple: return Quality(7);
    case Orange: return Quality(11);
    default: return Quality(1);
  }
}

int GlobalFunction_GetCardColorAdd(Quality quality) {
  const auto color = GlobalFunction_GetCardColor(quality);
  // Quality 9 is Purple, which starts at 7, and gives 2.
  return color && *color != Orange ? int(quality) - int(FirstQuality(*color)) : 0;
}

}  // namespace game
