#pragma once

#include <optional>

#include "Data/ConfigData/ConfigTable.h"
#include "Global/CardColor.h"
#include "Global/IdCount.h"

namespace game {

// What changes with the stars of a card.
struct CardStar {
  std::string name, tips;  // text ids
  IconPair icon, head;
  std::optional<IdCount> promotion;  // the cards that the step to this star takes
};

// The soldier cards, experience cards and promotion cards.
struct CardConfigData : NamedTable<"Card_basic", "cardId:{}is not in Card_basic.txt"> {
  int GetInitStar(const RowId& card) const;  // of a new card
  std::optional<CardStar> GetStar(const RowId& card, int star) const;

  // In the order in which they take the field; the first kind stands for the card on screens.
  std::vector<IdCount> GetSoldiers(const RowId& card, int star, CardColor color) const;
  int GetSoldierCount(const RowId& card, int star, CardColor color = CardColor::White) const;
  // The name of the kind of the card's first soldiers; "" when they are unknown.
  std::string GetSoldierSecondType(const RowId& card, int star) const;
};

inline Row GlobalDataFunction_GetCardInfoList(const RowId& id) { return The<CardConfigData>().Find(id); }

// The soldiers that a card of this quality brings. Empty, and logged, when there is no such card or quality.
std::vector<IdCount> GlobalFunction_GetSoliderList(Quality quality, int star, const RowId& card);

}  // namespace game
