#pragma once

#include "Data/PlayerData/PlayerCardsData.h"
#include "UI/Common/Faces.h"
#include "UI/Part.h"

namespace game {

// The mark of a card in the hospital, with the time that is left.
class TreatmentMark final : public ui::Part {
 public:
  explicit TreatmentMark(ui::View* cell) : Part(cell) {}
  void Show(const PlayerCardsData::Card& card);  // null hides it

 private:
  void Update() override;

  ui::Object mark_{this, "Recoveryed"};
  ui::Label left_{this, "RecoveryCd"};
  PlayerCardsData::Card card_;
};

// A soldier card in a list.
struct Soldier_Item_V : ui::View {
  ui::Button button{this};
  SoldierFace face{this, {.icon = "Icon", .name = "Name"}};
  ui::Sprite background{this, "Bg"};
  ui::Label count{this, "Count"}, level{this, "Level"}, teamNumber{this, "TeamNum"};
  ui::Object team{this, "Team"}, otherTeam{this, "SpecTeam"}, upgradeable{this, "Upgradeable"};
  ui::Object highLight{this, "HighLight"}, selected{this, "Selected"};
  TreatmentMark treatment{this};

  PlayerCardsData::Card card;  // that it shows; null for a mere kind

  // Where promotions are of interest, a card that is ready for one has a mark.
  void UpdateView(const PlayerCardsData::Card& shown, bool showsPromotion = false);
  void UpdateSelected(bool on);
  void UpdateView(const Row& kind);  // of which the player has none, in grey. No list shows these yet
};

}  // namespace game
