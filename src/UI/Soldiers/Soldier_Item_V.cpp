/*
 * Fills a cell from its card and keeps the treatment countdown going. UpdateView hands the card to
 * TreatmentMark::Show, which keeps it only if it is in treatment. Show then calls Update at once,
 * so the mark is right before the next tick.
 */
#include "UI/Soldiers/Soldier_Item_V.h"

#include "Data/Times.h"
#include "Framework/The.h"
#include "Global/TimeUtils.h"
#include "UI/Common/CardWidgets.h"
#include "enum.pb.h"

namespace game {

void TreatmentMark::Show(const PlayerCardsData::Card& card) {
  card_ = card && card->state == protomessage::SO_TREAT ? card : nullptr;
  Update(0);
}

void TreatmentMark::Update(double) {
  const TimeUtils& time = The<TimeUtils>();
  // Times are in milliseconds: 90500 left is handed on as 90.5 seconds. No card or an unset server
  // clock counts as nothing left and hides the mark.
  const double left = card_ && time.IsSet() ? double(card_->treatEndTime) - time.GetCurrentServerTime() : 0;
  mark_.SetActive(left > 0);
  if (left > 0) left_.SetText(GF_FormatTimeStyle(left / 1000));
}

void Soldier_Item_V::UpdateView(const PlayerCardsData::Card& shown, bool showsPromotion) {
  card = shown;
  face.Show(*card);
  SetupBackpackCardQuality(button, background, card->Star);
  UpdateSelected(false);
  count.SetText(card->Count > 1 ? std::to_string(card->Count) : "");
  teamNumber.SetText(std::to_string(card->teamId.value_or(0)));

  const bool isSoldier = card->GetCardType2() != E_CardTypeId::Material;
  // Material cards aren't asked CanAdvance, and a soldier that can advance shows no treatment,
  // even if showsPromotion is false.
  const bool canAdvance = isSoldier && card->CanAdvance();
  level.SetText(isSoldier ? "Lv." + std::to_string(card->Level) : "");
  upgradeable.SetActive(canAdvance && showsPromotion);
  treatment.Show(isSoldier && !canAdvance ? card : nullptr);
  team.SetActive(isSoldier && card->IsCardInTeam());
  otherTeam.SetActive(isSoldier && card->IsInSpectionTeam());
}

void Soldier_Item_V::UpdateSelected(bool on) {
  highLight.SetActive(on);
  selected.SetActive(on);
}

}  // namespace game
