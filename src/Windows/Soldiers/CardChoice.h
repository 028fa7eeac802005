#pragma once

#include "Windows/Soldiers/Soldier_Item_V.h"
#include "host/Names.h"

namespace game {

// Cards of which the player picks some to use them up.
struct CardChoice final : ui::Part {
  using Card = PlayerCardsData::Card;
  using Cards = PlayerCardsData::Cards;

  explicit CardChoice(ui::View* window) : Part(window) {}
  void Show(Cards cards);  // the least loss first. Picks that are not among them are dropped
  void Toggle(Soldier_Item_V& cell);
  bool IsPicked(const Card& card) const;

  ui::ScrollView scroll{this, "m_ScrolView"};
  ui::DynamicList<Soldier_Item_V> cells{this, "m_Grid", UIPrefabDefines::pathvSoldierItem};
  Cards picked;  // in this order
};

}  // namespace game
