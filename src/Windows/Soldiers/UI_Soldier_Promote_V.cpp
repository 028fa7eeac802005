/*
 * Plans and requests the raising of the chosen card by one star, paid for with other cards.
 * ShowSoldier takes a copy of the hub's card into card_ and empties the picks; ShowCards lists the
 * candidates; ShowPlan works out from card_ and the picks how far the need is covered. Promote
 * sends that same plan. On success ShowSuccess takes the card anew and compares it with the old
 * copy, which is why card_ must not share its object with the player's data.
 */
#include <algorithm>
#include <cmath>

#include "Data/ConfigData/CostTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Formulas/Promotion.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Net/NetManagerBridge.h"
#include "UI/AudioManager.h"
#include "UI/Common/CardWidgets.h"
#include "UI/Common/MessageBox.h"
#include "Windows/Soldiers/CardChoice.h"
#include "Windows/Soldiers/CardPanel.h"
#include "Windows/Soldiers/GrowthPanel.h"
#include "Windows/Soldiers/UI_Soldier_Blank.h"
#include "Windows/Soldiers/UI_Soldier_Common_Popup.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

using Card = PlayerCardsData::Card;

constexpr int cardIsInAnArmy = 20000176;

struct View : ui::View {
  CardPanel card{this};
  CardChoice choice{this};
  GrowthPanel growth{this, "m_promote_btn", "m_promote_btn_lbl"};
  ui::Label gradeNow{this, "m_progress_desc2"}, gradeNext{this, "m_progress_desc4"};
  ui::Object arrow{this, "m_progress_desc3"};
};

// The price stands in the row of the star to be reached: a card with 3 stars reads row 4, and
// 1200.5 is rounded up to 1201. A card that can't advance, or a star without a row, costs "0".
std::string PriceOf(const CardData& card) {
  const Row row = card.CanAdvance() ? The<CardUpgradeByStarList>().Get(card.Star + 1) : Row();
  return row ? ToText(std::ceil(row.Number("Card_Pro_Cost_Gold"))) : "0";
}

}  // namespace

// Raises the chosen card by a star, which uses up others.
class UI_Soldier_Promote_V final : public ui::Window<View> {
  void Events() override {
    view.card.onStep = [this] { ShowSoldier(); };
    view.card.onChange = [this] {
      // The hub and the candidates are renewed, but card_ stays as it was: ShowSuccess needs the
      // old star to see that the card has risen.
      UI_Soldier_Blank_Controller_ReloadData();
      ShowCards();
    };
    On("UI_SOLDIER_PROMOTE_CLICK", [this] { Promote(); });
    On("UI_SOLDIER_ITEM_CLICK", view.choice.cells, [this](Soldier_Item_V& cell) { Pick(cell); });
    RegisterMsgHandle<SCSoldierUpResult>(scope, [this](const SCSoldierUpResult& reply) {
      if (reply.status() == SUCCESS) ShowSuccess();
    });
  }

  void OnShow() override {
    UI_Soldier_Blank_Controller_ReloadData();
    ShowSoldier();
  }

  // The picks do not outlive the window.
  void OnHide() override { view.choice.picked.clear(); }

  void ShowSoldier() {
    const Card card = UI_Soldier_Blank_Controller_Get_SelectedSoldier_Data();
    // A copy, so that card_ keeps its old star when the player's data is updated.
    card_ = card ? std::make_shared<CardData>(*card) : nullptr;
    view.choice.picked.clear();
    ShowCards();
  }

  void ShowCards() {
    view.choice.Show(card_ ? CardsForPromotion(*card_) : PlayerCardsData::Cards());
    ShowPlan();
  }

  void Pick(Soldier_Item_V& cell) {
    if (!card_) return;
    const Promotion plan = PlanPromotion(*card_, view.choice.picked);
    // Once the need is met, no further card can be added, but a picked one can still be taken
    // back. With 2 of 2 given, a tap on a third card does nothing.
    if (plan.given >= plan.needed && !view.choice.IsPicked(cell.card)) return;
    view.choice.Toggle(cell);
    ShowPlan();
  }

  void ShowPlan() {
    const Promotion plan = card_ ? PlanPromotion(*card_, view.choice.picked) : Promotion();
    const bool isReady = plan.IsCovered() && card_->CanAdvance();
    view.growth.SetEnabled(isReady);
    view.growth.cost.SetText(card_ ? PriceOf(*card_) : "0");
    view.card.Show(card_, [isReady](const CardData& card) {
      CardData then = card;
      // isReady adds 1 or 0, so the numbers show growth only when the promotion could be made now.
      then.Star += isReady;
      return GetGrowingNumbers(card, then);
    });

    view.gradeNow.SetText(card_ ? SoldierGrade(card_->Star) : "");
    // A need of zero stands for no next star, so the next grade and the arrow are left out.
    view.gradeNext.SetText(plan.needed ? SoldierGrade(card_->Star + 1) : "");
    view.arrow.SetActive(plan.needed);
    view.growth.ShowProgress(plan.given, plan.needed);
    // Follows ShowProgress so that this text is the one that stays.
    if (!plan.needed) view.growth.progress.SetText(card_ ? "MAX" : "");
  }

  void Promote() {
    const auto& picked = view.choice.picked;
    if (!card_) return;
    // One picked card in a team stops the whole promotion with a message, and nothing is sent.
    if (std::ranges::any_of(
            picked, [](const Card& card) { return card->IsCardInTeam() || card->IsInSpectionTeam(); }))
      return The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = GetText(cardIsInAnArmy)});
    CSSoldierUpStar request;
    request.set_soldierid(card_->ItemID);
    // The plan is made again from the present picks, and each entry tells how many of one card are
    // used.
    for (const auto& [id, count] : PlanPromotion(*card_, picked).plan) {
      auto& used = *request.add_carduid();
      used.set_soldierid(id);
      used.set_count(count);
    }
    Ask<SCSoldierUpResult>(request);
  }

  void ShowSuccess() {
    // Keeps the old copy alive: ShowSoldier puts a new object into card_ and leaves this one
    // unchanged.
    const Card before = card_;
    UI_Soldier_Blank_Controller_ReloadData();
    ShowSoldier();
    // The player may have gone on to another card meanwhile.
    if (before && card_ && card_->Star > before->Star) UI_Soldier_Common_Popup_Data_Show(*before, *card_);
    The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::Upgrade);
  }

  Card card_;  // as it was when it was shown; null when there is none
};

template ui::WindowBase& ui::Listed<UI_Soldier_Promote_V>();

}  // namespace game
