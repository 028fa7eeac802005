#pragma once

#include "Data/PlayerData/PlayerCardsData.h"
#include "Global/IdCount.h"

namespace game {

// What the next star of a card takes: other cards of a kind, or promotion cards in their place.
struct Promotion {
  int needed = 0;  // 0 at the last star
  int given = 0;
  std::vector<IdCount> plan;

  bool IsCovered() const { return needed > 0 && given >= needed; }
};

// Copies of the card are given whole, then of the promotion cards what is still needed.
Promotion PlanPromotion(const CardData& card, const PlayerCardsData::Cards& picked);

PlayerCardsData::Cards CardsForPromotion(const CardData& card);

}  // namespace game
