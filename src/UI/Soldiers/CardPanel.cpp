/*
 * Shows one card with its numbers, or clears the face when there is none; numbersOf runs just for
 * a real card, and without one default CardNumbers go to the same labels.
 */
#include "UI/Soldiers/CardPanel.h"

#include "UI/Common/CardWidgets.h"

namespace game {

void CardPanel::Show(const PlayerCardsData::Card& card, CardNumbers (*numbersOf)(const CardData&)) {
  if (card) {
    face.Show(*card);
    SetupBackpackCardQuality({}, quality, card->Star);
  } else {
    face.Clear();
  }
  const CardNumbers numbers = card ? numbersOf(*card) : CardNumbers();
  const auto write = [](const ui::Label& label, const std::string& text) { label.SetText(text); };
  costs.Fill(numbers.costs, write);
  values.Fill(numbers.values, write);
}

}  // namespace game
