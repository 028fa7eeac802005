/*
 * Fills a list cell either from a card the player owns or from a mere kind of card, and runs the
 * countdown of a card under treatment. Both forms of UpdateView reset the selection and set the
 * marks anew, so a cell can be used again for something else. TreatmentMark keeps its own
 * reference to the card and updates itself until the time is up.
 */
#include "Windows/Soldiers/Soldier_Item_V.h"

#include "Data/AtlasManager.h"
#include "Data/ConfigData/CardConfigData.h"
#include "Data/Items.h"
#include "Data/Times.h"
#include "Framework/The.h"
#include "Global/TimeUtils.h"
#include "UI/Common/CardWidgets.h"
#include "enum.pb.h"

namespace game {

void TreatmentMark::Show(const PlayerCardsData::Card& card) {
  card_ = card;
  // Hidden first, because Update leaves the mark as it is when there is no card or no time to be
  // had.
  mark_.SetActive(false);
  Update();
}

void TreatmentMark::Update() {
  const auto left = card_ ? The<TimeUtils>().GetLeftTime(card_->treatEndTime) : std::nullopt;
  if (!left) return;
  mark_.SetActive(*left > 0);
  if (*left > 0) return left_.SetText(GF_FormatTimeStyle(*left, TimeStyle::Short));
  // Time is up and the mark is already hidden. Letting go of the card makes later updates return
  // early.
  card_ = nullptr;
}

// Needs a card that is not null. A list that shows a selection must call UpdateSelected
// afterwards.
void Soldier_Item_V::UpdateView(const PlayerCardsData::Card& shown, bool showsPromotion) {
  card = shown;
  face.Show(*card);
  SetupBackpackCardQuality(button, background, card->Star);
  // Takes back the grey that the other UpdateView gives the background.
  The<AtlasManager>().SetGray(background, false);
  UpdateSelected(false);
  count.SetText(card->Count > 1 ? std::to_string(card->Count) : "");
  teamNumber.SetText(std::to_string(card->teamId.value_or(0)));

  const bool isSoldier = card->GetCardType2() != E_CardTypeId::Material;
  const bool isTreated = card->state == protomessage::SO_TREAT;
  // Materials have no level, team or promotion here, and CanAdvance is not even asked for them.
  const bool canAdvance = isSoldier && card->CanAdvance();
  level.SetText(isSoldier ? "Lv." + std::to_string(card->Level) : "");
  upgradeable.SetActive(canAdvance && showsPromotion);
  // A card that can advance gets no treatment mark, even where showsPromotion is false.
  treatment.Show(isTreated && !canAdvance ? card : nullptr);
  team.SetActive(isSoldier && card->IsCardInTeam());
  otherTeam.SetActive(isSoldier && card->IsInSpectionTeam());
}

void Soldier_Item_V::UpdateView(const Row& kind) {
  const int star = The<CardConfigData>().GetInitStar(kind.Key());
  // Null tells users of the cell that no owned card stands behind it.
  card = nullptr;
  SetupSoldierIconWithStar(face.icon, star, kind.Key());
  face.name.SetText(GF_GetSoldierName(kind.Key(), star));
  for (const ui::Label* label : {&count, &level}) label->SetText("");
  for (const ui::Object* mark : {&team, &otherTeam, &upgradeable}) mark->SetActive(false);
  UpdateSelected(false);
  treatment.Show(nullptr);
  The<AtlasManager>().SetGray(face.icon, true);
  The<AtlasManager>().SetGray(background, true);
}

void Soldier_Item_V::UpdateSelected(bool on) {
  highLight.SetActive(on);
  selected.SetActive(on);
}

}  // namespace game
