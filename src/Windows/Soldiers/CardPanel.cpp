/*
 * Shows one card with its numbers and passes on what happens to it. The panel keeps no card: the
 * tab that holds it hands one to Show, together with the function that writes its numbers. Both
 * callbacks are called unchecked, so the tab must set them before events arrive.
 */
#include "Windows/Soldiers/CardPanel.h"

#include "Data/PlayerData/PlayerEquipsData.h"
#include "UI/Common/CardWidgets.h"
#include "Windows/Soldiers/UI_Soldier_Blank.h"

namespace game {

void CardPanel::Events() {
  On("UI_SOLDIER_INFO_PRE", [this] {
    // The hub's choice moves first, so onStep can already read the new card.
    UI_Soldier_Blank_Controller_Pre_Soldierdata();
    onStep();
  });
  On("UI_SOLDIER_INFO_NEXT", [this] {
    UI_Soldier_Blank_Controller_Next_Soldierdata();
    onStep();
  });
  scope.On(GLOBAL_EVENT_SEVERMSG::SOLDIER_DATA_UPDATE, [this] { onChange(); });
  scope.On(GLOBAL_EVENT_SEVERMSG::SOLDIER_DATA_CHANGE, [this] { onChange(); });
  scope.On(GLOBAL_EVENT_SEVERMSG::BAG_DATA_EQUIP_UPDATE, [this] { onChange(); });
}

void CardPanel::Show(const PlayerCardsData::Card& card, const NumbersOf& numbersOf) {
  if (card) {
    face.Show(*card);
    SetupBackpackCardQuality({}, quality, card->Star);
  } else {
    face.Clear();
  }
  // Without a card the texts are empty, which blanks the labels, and numbersOf is never called
  // with null.
  const CardNumbers numbers = card ? numbersOf(*card) : CardNumbers();
  const auto write = [](const ui::Label& label, const std::string& text) { label.SetText(text); };
  costs.Fill(numbers.costs, write);
  values.Fill(numbers.values, write);
}

}  // namespace game
