/*
 * Shows cards in a fixed order and keeps the player's picks apart from the cells, whose marks are
 * derived from the picks whenever a cell is filled or toggled.
 */
#include "Windows/Soldiers/CardChoice.h"

#include <algorithm>

namespace game {

void CardChoice::Show(Cards cards) {
  // Higher type values come first through the minus sign, then fewer stars, then lower levels.
  // Within a type, a card of 1 star at level 9 precedes one of 2 stars at level 1.
  std::ranges::stable_sort(cards, {}, [](const Card& card) {
    return std::tuple(-int(card->GetCardType2()), card->Star, card->Level);
  });
  // Must run before cards is moved into Fill, and before the cells ask IsPicked.
  std::erase_if(picked, [&](const Card& card) { return !std::ranges::count(cards, card); });
  cells.Fill(std::move(cards), [this](Soldier_Item_V& cell, const Card& card) {
    cell.UpdateView(card);
    cell.UpdateSelected(IsPicked(card));
  });
  scroll.SetEnabled(true);
}

void CardChoice::Toggle(Soldier_Item_V& cell) {
  if (!std::erase(picked, cell.card)) picked.push_back(cell.card);
  cell.UpdateSelected(IsPicked(cell.card));
}

bool CardChoice::IsPicked(const Card& card) const { return std::ranges::count(picked, card) > 0; }

}  // namespace game
