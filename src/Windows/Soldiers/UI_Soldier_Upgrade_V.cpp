/*
 * Feeds other cards to the chosen one to raise its level, shows the outcome beforehand and
 * animates a success. card_ is a copy of the hub's card, and ShowPlan computes from it and the
 * picks what Upgrade later sends. A successful reply starts two things: copies of the eaten cards
 * fly into the picture until landing_ fires, and rising_ lets the bar climb frame by frame in
 * Update. ShowPlan ends the climb, so rising_ must be set after it. A step to another card or
 * hiding the window ends both.
 */
#include <algorithm>

#include "Data/ConfigData/CardConfigData.h"
#include "Data/Formulas/Feeding.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "UI/AudioManager.h"
#include "UI/Common/Tweens.h"
#include "Windows/Soldiers/CardChoice.h"
#include "Windows/Soldiers/CardPanel.h"
#include "Windows/Soldiers/GrowthPanel.h"
#include "Windows/Soldiers/UI_Soldier_Blank.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

using Card = PlayerCardsData::Card;
using Cards = PlayerCardsData::Cards;

constexpr double flightTime = 1;     // of the cards that are used up, in seconds
constexpr int framesForALevel = 26;  // of the bar, as it rises

struct View : ui::View {
  CardPanel card{this};
  CardChoice choice{this};
  GrowthPanel growth{this, "m_upgrade_btn", "m_upgrade_btn_lbl"};
};

// What a card can be fed: experience cards, and soldiers that are in no army of the campaign.
Cards FoodFor(const CardData& card) {
  Cards food = The<PlayerCardsData>().GetCardArray();
  std::erase_if(food, [&](const Card& other) {
    const E_CardTypeId type = other->GetCardType2();
    // The card itself is left out by its id, since the caller passes a copy whose pointer would
    // match nothing in the list.
    return other->ItemID == card.ItemID || other->IsCardInTeam() ||
           (type != E_CardTypeId::Material && type != E_CardTypeId::Soldier);
  });
  return food;
}

// The experience for the card's present level. It depends on the star its kind starts with, not on
// the star it has now.
std::int64_t NeedOf(const CardData& card) {
  return The<SoldierUpgradeExpConfigData>().GetExp(card.Level,
                                                   The<CardConfigData>().GetInitStar(card.CardID));
}

// A copy of the cell that flies into the picture and vanishes.
host::Object FlyInto(const host::Object& picture, const host::Object& cell) {
  const host::Object copy = cell.Clone();
  copy.SetParent(picture);
  const auto flight = copy.AddComponent<host::PositionTween>();
  // The copy now hangs under the picture, so the flight runs in world space, where the positions
  // of cell and picture can serve as start and end.
  flight.SetWorldSpace(true);
  flight.SetTweenerMethod(3);
  const auto shrinking = copy.AddComponent<host::ScaleTween>();
  shrinking.SetTweenerMethod(3);
  Restart(flight, cell.Position(), picture.Position(), flightTime);
  Restart(shrinking, copy.LocalScale(), host::Vec3(0), flightTime);
  // The copy stays in the scene, shrunk to nothing, until the caller destroys it; EndFlight does
  // so.
  return copy;
}

}  // namespace

// Raises the level of the chosen card by feeding it others.
class UI_Soldier_Upgrade_V final : public ui::Window<View> {
  void Events() override {
    view.card.onStep = [this] { ShowSoldier(); };
    view.card.onChange = [this] {
      UI_Soldier_Blank_Controller_ReloadData();
      // A flight has emptied the list on purpose. Its landing will show the food and the plan, so
      // drawing them now would only cut in.
      if (!flying_.empty()) return;
      ShowFood();
      ShowPlan(view.choice.picked);
    };
    On("UI_SOLDIER_UPGRADE_CLICK", [this] { Upgrade(); });
    On("UI_SOLDIER_ITEM_CLICK", view.choice.cells, [this](Soldier_Item_V& cell) {
      view.choice.Toggle(cell);
      ShowPlan(view.choice.picked);
    });
    RegisterMsgHandle<SCSoldierUpResult>(scope, [this](const SCSoldierUpResult& reply) {
      if (reply.status() == SUCCESS) ShowSuccess(reply);
    });
  }

  void OnShow() override {
    UI_Soldier_Blank_Controller_ReloadData();
    ShowSoldier();
  }

  void OnHide() override {
    // Also stops landing_, which would otherwise draw into the hidden window.
    EndFlight();
    rising_.reset();
    view.choice.picked.clear();
  }

  void TakeCard() {
    const Card card = UI_Soldier_Blank_Controller_Get_SelectedSoldier_Data();
    card_ = card ? std::make_shared<CardData>(*card) : nullptr;
  }

  // The flight ends first because its landing belongs to the card shown before.
  void ShowSoldier() {
    EndFlight();
    TakeCard();
    view.choice.picked.clear();
    ShowFood();
    ShowPlan({});
  }

  void ShowFood() { view.choice.Show(card_ ? FoodFor(*card_) : Cards()); }

  void ShowPlan(const Cards& picked) {
    // Whatever redraws the plan also ends the climbing bar, so Update can't write over the new
    // numbers.
    rising_.reset();
    view.growth.SetEnabled(!picked.empty());
    if (!card_) {
      view.card.Show(nullptr, {});
      view.growth.ShowProgress(0, 0);
      // Follows ShowProgress, so that no numbers remain when there is no card.
      view.growth.progress.SetText("");
      return;
    }
    const Feeding feeding = FeedSoldierCard(*card_, picked);
    view.card.Show(card_, [&](const CardData& card) {
      // The gain in numbers is shown by comparing the card with a copy of itself at the level it
      // would reach.
      CardData then = card;
      then.Level += feeding.Levels();
      return GetGrowingNumbers(card, then);
    });
    if (feeding.Levels() > 0)
      view.card.face.level.SetText(WithGain(std::to_string(card_->Level), std::to_string(feeding.Levels())));
    view.growth.cost.SetText(std::to_string(feeding.Gold()));
    // What the card already has counts along: 40 of its own and 50 given fill 90 of a need of 100.
    view.growth.ShowProgress(card_->Experience + feeding.Given(), NeedOf(*card_));
  }

  void Upgrade() {
    // A second press is ignored until the first is answered, so the same cards are not sent twice.
    if (!card_ || IsAwaited<SCSoldierUpResult>()) return;
    Await<SCSoldierUpResult>();
    GlobalSendMessage::SendTcpSoldierUpGradeSend(card_->ItemID,
                                                 FeedSoldierCard(*card_, view.choice.picked).Plan());
  }

  // ---- What is seen of a success ----

  void ShowSuccess(const SCSoldierUpResult& reply) {
    // The order matters: the old copy is kept before TakeCard replaces it, and rising_ is set
    // after ShowPlan, which clears it. If another card has been chosen meanwhile, the ids differ
    // and the bar does not climb.
    const Card before = card_;
    TakeCard();
    ShowPlan({});
    if (before && card_ && before->ItemID == card_->ItemID) rising_ = *before;
    Fly(reply);
    The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::Upgrade);
  }

  void Fly(const SCSoldierUpResult& reply) {
    EndFlight();
    Cards eaten;
    for (const BagSoldierInfo& card : reply.cards())
      eaten.emplace_back(std::make_shared<CardData>())->Update(card);
    // With no eaten cards in the reply there is nothing to fly, and the food is shown at once.
    if (eaten.empty()) return ShowFood();

    // The eaten cards are put into the grid only so that their cells can be copied. The copies
    // must be made before SetCount(0) empties it.
    view.choice.cells.Fill(std::move(eaten),
                           [](Soldier_Item_V& cell, const Card& card) { cell.UpdateView(card); });
    for (const Soldier_Item_V& cell : view.choice.cells)
      flying_.push_back(FlyInto(view.card.face.icon, cell.root));
    view.choice.cells.SetCount(0);
    // Fires when the tweens end, as both take flightTime. Its ShowPlan also ends a bar that is
    // still climbing and shows the final numbers.
    landing_.Reset(
        [this] {
          EndFlight();
          ShowFood();
          ShowPlan(view.choice.picked);
        },
        flightTime);
    landing_.Start();
  }

  void EndFlight() {
    // Stopped first, so that the landing of a flight that was cut short does not run later.
    landing_.Stop();
    for (const host::Object& copy : flying_) copy.Destroy();
    flying_.clear();
  }

  // The bar counts from what the card was up to what it is.
  void Update() override {
    // While rising_ is set, card_ is the same card at its new state: the steps that replace card_
    // also call ShowPlan, which clears rising_.
    if (!rising_) return;
    const std::int64_t need = NeedOf(*rising_);
    // Rounds up, so a level takes at most 26 frames and a small need still moves the bar. A need
    // of 100 gives 125 / 26 = 4 a frame, and the level is full after 25.
    rising_->Experience += (need + framesForALevel - 1) / framesForALevel;
    if (rising_->Level >= card_->Level) {
      // On the last level the step may overshoot, so the bar is held at what the card really has.
      // On earlier levels it runs to the full need and starts again from 0.
      rising_->Experience = std::min(rising_->Experience, card_->Experience);
    } else if (rising_->Experience >= need) {
      ++rising_->Level;
      rising_->Experience = 0;
    }
    view.growth.ShowProgress(rising_->Experience, need);
    // Both level and experience have arrived, and later frames have nothing to do.
    if (rising_->Level >= card_->Level && rising_->Experience == card_->Experience) rising_.reset();
  }

  Card card_;                         // as it was when it was shown; null when there is none
  std::optional<CardData> rising_;    // what the bar has reached
  std::vector<host::Object> flying_;  // copies of cells
  SimpleTimer landing_;
};

template ui::WindowBase& ui::Listed<UI_Soldier_Upgrade_V>();

}  // namespace game
