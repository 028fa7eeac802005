/*
 * Works out how picked cards pay for the next star of a card, and finds the cards that can be
 * picked. PlanPromotion counts all copies before it plans anything, because how much of the
 * promotion cards is used depends on that sum.
 */
#include "Data/Formulas/Promotion.h"

#include <algorithm>

#include "Framework/The.h"

namespace game {

namespace {

bool IsPromotionCard(const CardData& card) { return card.GetCardType2() == E_CardTypeId::CommonPromote; }

}  // namespace

Promotion PlanPromotion(const CardData& card, const PlayerCardsData::Cards& picked) {
  const auto price = card.PriceOfNextStar();
  Promotion promotion{.needed = price ? price->count : 0};
  for (const auto& copy : picked)
    if (!IsPromotionCard(*copy)) promotion.given += copy->Count;
  // Once copies are enough, promotion cards that were picked before them go whole.
  const bool isShared = promotion.given < promotion.needed;
  // With 10 needed, 6 copies and promotion stacks of 3 and 5, the plan takes 3, then min(5, 10 -
  // 9) = 1. A further stack comes to 0 and is left out.
  for (const auto& used : picked) {
    int count = used->Count;
    if (IsPromotionCard(*used)) {
      if (isShared) count = std::min(count, promotion.needed - promotion.given);
      promotion.given += count;
    }
    if (count > 0) promotion.plan.push_back({used->ItemID, count});
  }
  return promotion;
}

PlayerCardsData::Cards CardsForPromotion(const CardData& card) {
  PlayerCardsData::Cards cards;
  const auto price = card.PriceOfNextStar();
  if (!price) return cards;
  for (const auto& other : The<PlayerCardsData>().GetCardArray()) {
    // The stars must match for promotion cards as well.
    if (other->ItemID == card.ItemID || other->Star != card.Star) continue;
    if (other->CardID == price->id || IsPromotionCard(*other)) cards.push_back(other);
  }
  return cards;
}

}  // namespace game
