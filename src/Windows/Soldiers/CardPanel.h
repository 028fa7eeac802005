#pragma once

#include "Data/PlayerData/PlayerCardsData.h"
#include "UI/Common/Faces.h"
#include "UI/Part.h"
#include "Windows/Soldiers/CardNumbers.h"

namespace game {

// The chosen card, as the tabs of the soldier hub show it, between the buttons that lead to its neighbours.
// The tab that holds it says what follows.
struct CardPanel final : ui::Part {
  using NumbersOf = std::function<CardNumbers(const CardData& card)>;

  explicit CardPanel(ui::View* window) : Part(window) {}
  void Show(const PlayerCardsData::Card& card, const NumbersOf& numbersOf);  // null empties it
  void Events() override;

  std::function<void()> onStep;    // a neighbour is chosen
  std::function<void()> onChange;  // what the player owns has changed, also by what he bought meanwhile

  SoldierFace face{this,
                   {.icon = "m_Soldier_pic",
                    .name = "m_Soldier_name_lbl",
                    .level = "m_level_lbl",
                    .grade = "m_rarity_lbl",
                    .type = "m_class_lbl"}};
  ui::Sprite quality{this, "m_Soldier_quality"};
  ui::Row<ui::Label, 3> costs{this, "m_TR_Attr"};
  ui::Row<ui::Label, 8> values{this, "m_prop#_lbl"};
};

}  // namespace game
