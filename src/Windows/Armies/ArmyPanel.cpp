/*
 * Shows an army in five soldier slots with its general, strength and average cost, and links it to
 * the two pickers. The panel keeps a function instead of an army and calls it for each refresh, so
 * it shows the army as it is kept at that time. While a picker is open, refreshes from events are
 * held back, and the picker's callbacks draw the choice that isn't saved yet.
 */
#include "Windows/Armies/ArmyPanel.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TeamData/TeamDataHelper.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/CommonArmy.h"
#include "GameSystem/RecoveryManager.h"

namespace game {

class UI_SelectGeneral;
class UI_SelectSodier;

SoldierSlot::SoldierSlot(ui::View* panel, std::string_view name, const ArmyPanelNames& names)
    : Part(panel, name),
      face_{this, names.card},
      delete_(this, names.deleteButton),
      treated_(this, names.treated) {}

void SoldierSlot::Show(const std::string& id, bool canDelete) {
  card_ = The<PlayerCardsData>().GetCardDataById(id);
  for (const host::Object& widget :
       {host::Object(face_.icon), host::Object(face_.name), host::Object(face_.level)})
    widget.SetActive(card_ != nullptr);
  delete_.SetActive(card_ && canDelete);
  // Update writes this text only while there is a card, so the time of the previous card has to be
  // cleared here.
  treated_.SetText("");
  // Without a card only the background stays, in colour 1.
  card_ ? face_.Show(*card_) : GlobalFunction_SetSoldierBgColor(face_.background, 1);
}

void SoldierSlot::Update() {
  if (card_) treated_.SetText(TreatmentClock(*card_));
}

void ArmyPanel::Events() {
  On(names_.pickSoldiers, [this] { PickSoldiers(); });
  On(names_.pickGeneral, [this] { PickGeneral(); });
  // The button is matched to the slot that holds it. The card leaves the list of the open picker,
  // which then reports the change through onChange; the kept army isn't touched here.
  On(names_.deleteSoldier, [this](host::Object button) {
    for (const SoldierSlot& slot : slots_)
      if (slot.Holds(button) && slot.Card()) return DeleteSodierBtnDown(slot.Card()->ItemID);
  });
  for (const Event<>& event :
       {GLOBAL_EVENT_SEVERMSG::TEAM_CHANGE_UNDONE, UI_CommonTeam_Event::DUNGEON_TEAM_CHANGE,
        UI_CommonTeam_Event::SPECOPS_TEAM_CHANGE})
    scope.On(event, [this] { RefreshUnlessPicking(); });
}

void ArmyPanel::OnResume() {
  RefreshUnlessPicking();
  Light(true, true);
}

void ArmyPanel::Show(std::function<EditedArmy()> army) {
  army_ = std::move(army);
  ShowArmy(army_().army, false);
  Light(true, true);
}

void ArmyPanel::Refresh() { ShowArmy(army_().army, true); }

// Until a picker closes, the panel shows what is chosen there.
void ArmyPanel::RefreshUnlessPicking() {
  if (!IsPicking()) Refresh();
}

// ---- The pickers ----

bool ArmyPanel::IsPicking() { return ui::IsShown<UI_SelectSodier>() || ui::IsShown<UI_SelectGeneral>(); }

void ArmyPanel::ClosePickers() {
  ui::Hide<UI_SelectSodier>();
  ui::Hide<UI_SelectGeneral>();
}

void ArmyPanel::PickSoldiers() {
  if (ui::IsShown<UI_SelectSodier>()) return;
  EditedArmy edited = army_();
  edited.soldiers.window = owner;
  edited.soldiers.cards = edited.army.cards;
  // The picker reports only cards, so the callback brings along the general as he was when it
  // opened.
  edited.soldiers.onChange = [this, general = edited.army.general](const ArmyCards& cards) {
    ShowArmy({general, cards}, true);
  };
  ShowSelectSodier(std::move(edited.soldiers));
  // This comes after the picker is opened, for ShowArmy decides by the open picker whether the
  // slots get their delete buttons.
  Refresh();
  Light(true, false);
}

void ArmyPanel::PickGeneral() {
  EditedArmy edited = army_();
  edited.generals.window = owner;
  // The counterpart of onChange above: a tap brings a new general, and the cards stay those of the
  // kept army.
  edited.generals.onTap = [this, cards = edited.army.cards](const std::string& general) {
    ShowArmy({general, cards}, true);
  };
  Show_UI_SelectGeneral(std::move(edited.generals));
  Refresh();
  Light(false, true);
}

// ---- What it shows ----

void ArmyPanel::ShowArmy(const Army& army, bool animate) {
  const bool canDelete = ui::IsShown<UI_SelectSodier>();
  // All slots are written, also those beyond the army: with three cards the last two get "" and
  // lose what they showed before.
  for (std::size_t i = 0; i < std::size(slots_); ++i)
    slots_[i].Show(i < army.cards.size() ? army.cards[i] : "", canDelete);

  const auto general = The<PlayerGeneralsData>().GetGeneralDataById(army.general);
  generalItem_.SetActive(general != nullptr);
  if (general) general_.Show(*general);

  const TeamFigures figures = TeamDataHelper::GetTeamFightForceAvgCost(army);
  force_.BeginLabelValueAnimation(double(figures.fightForce), animate);
  // A free army has a text in place of a number, so it goes straight to the label and no animation
  // is started.
  if (army_().isFree) return cost_.GetComponent<host::Label>().SetText(GetText(TextConfigMapping::Free));
  cost_.BeginLabelValueAnimation(figures.avgCost, animate);
}

// What can't be edited now is dim.
void ArmyPanel::Light(bool soldiers, bool general) {
  constexpr double dim = 70. / 255;
  TintPanel(soldierPanel_, soldiers ? 1 : dim);
  TintPanel(generalPanel_, general ? 1 : dim);
}

void ArmyPanel::TintPanel(const host::Object& panel, double light) {
  for (const host::Label& label : panel.FindAllChildWithComponent<host::Label>()) {
    // The first colour seen of a label is kept, and each tint starts from that one. Scaling the
    // present colour instead would darken it further with each call, from 0.27 to 0.075 after two,
    // and full light could not bring it back.
    const host::Color own = colors_.try_emplace(label.GetInstanceID(), label.Color()).first->second;
    label.SetColor({own.r * light, own.g * light, own.b * light});
  }
  for (const host::Sprite& sprite : panel.FindAllChildWithComponent<host::Sprite>())
    sprite.SetColor({light, light, light});
}

}  // namespace game
