/*
 * Runs the main battle window: it turns taps on cards into calls for soldiers and shows the
 * battle's population, energy, gold, health and time. OnShow fills everything from the present
 * state; afterwards events push the changes, and Update polls only the clock. The end of the
 * countdown starts the battle, and the start event lifts the mask unless it is a replay. Events
 * registers nothing without a battle, which is why the handlers use Battle() unchecked.
 */
#include "Windows/Battle/UI_Battle.h"

#include <fmt/format.h>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/AtlasManager.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/PlayerData/GeneralData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "UI/AudioManager.h"
#include "UI/Common/Background.h"
#include "UI/Common/Buttons.h"
#include "UI/Common/UITipManger.h"
#include "Windows/Battle/Anim_Battle_PVP.h"
#include "Windows/Battle/BattleRadar.h"
#include "Windows/Battle/BattleSkills.h"
#include "Windows/Battle/BattleStars.h"
#include "Windows/Battle/DeadBalls.h"
#include "Windows/Battle/Planes.h"
#include "Windows/Battle/UI_BattleWarningWindow.h"
#include "enum.pb.h"
#include "host/Device.h"

namespace game {

// The names are enough to show and hide these windows from here.
class UI_BossAnim;
class UI_Fighting_Pause;

namespace {

struct View : ui::View {
  ui::Texture background{this, "m_bg"};
  ui::Row<BattleCardSlot, 5> soldiers{this, "m_soldier"};
  BattleSkills skills{this};
  BattleStars stars{this};
  Anim_Battle_PVP intro{this};
  Planes planes{this};
  BattleRadar radar{this};
  DeadBalls balls{this};
  ui::Object skillName{this, "m_skillName"};

  ui::Sprite general{this, "m_General"};
  ui::ProgressBar energyBar{this, "m_progressBar"};
  ui::Label energy{this, "m_cosume"}, population{this, "m_lbl_people"}, called{this, "m_lbl_countPop"};
  ui::Sprite populationBar{this, "m_people_bar"}, needle{this, "m_thumb"};
  ui::Label gold{this, "m_lbl_buji"}, stageName{this, "m_lbl_stageName"}, time{this, "m_lb_time"};
  // The same widget as time: one member sets its text, this one runs its scale animation.
  ui::ScaleTween countdown{this, "m_lb_time"};

  ui::Object enemyBase{this, "m_sp_ebase"}, boss{this, "m_sp_eboss"};
  ui::ProgressBar enemyBaseHp{this, "m_enemyBaseHp"}, bossHp{this, "m_bossPb"}, myBaseHp{this, "m_myBaseHp"};
  ui::Object plain{this, "m_Sprite"}, arena{this, "m_Sprite_arena"}, mask{this, "m_mask"};
  ui::Object pass{this, "m_btn_pass"}, showNumbers{this, "m_btn_showNum"};
  ui::Label enemies{this, "m_lbl_enemy"};
};

std::string OutOf(double now, double most) { return ToText(now) + "/" + ToText(most); }

bool HasEnemyBase() {
  // The base goes by either of two names in the scene. It is looked up when the window is shown,
  // so it has to be there by then.
  return host::FindObject("enemy_headquarters") || host::FindObject("enemy_headquarter");
}

}  // namespace

// From here the player fights: he calls his cards and casts the skills of his general. It begins with a
// countdown, whose end starts the battle.
class UI_Battle final : public ui::Window<View> {
  void OnInit() override {
    BackgroundMakePixelPerfect(view.background);
    view.skillName.SetActive(false);
    view.pass.SetActive(host::isOpenDebug());
    view.showNumbers.SetActive(host::isOpenDebug());
  }

  void Events() override {
    if (!Battle()) return;
    On("UI_BATTLE_SELECTSOLDIER", view.soldiers,
       [this](const BattleCardSlot& slot, const host::Object& button) { SelectSoldier(slot, button); });
    On("UI_BATTLE_SWITCH_CONSUME", [this] {
      isSpentShown_ = !isSpentShown_;
      // No new cost; this only redraws the same sum in the other form.
      ShowGold(0);
    });
    On("UI_BATTLE_PAUSE_ONCLICK", [] {
      // Once the battle is decided it can no longer be paused from here.
      if (Battle()->result.IsDecided()) return;
      Battle()->SetPause(true);
      ui::Show<UI_Fighting_Pause>();
    });
    On("UI_BATTLE_PASS_ONCLICK", [] { Battle()->result.SetBattleResult(true); });
    On("UI_BATTLE_NUMS_ONCLICK", [] { Battle()->hudManager.SwitchDebugTip(); });

    scope.On(GLOBAL_EVENT_BATTLE::START_BATTLE, [this] { LetPlay(); });
    using namespace UI_Battle_Event;
    scope.On(UPDATE_POPULATION, [this](const PopulationChange& change) {
      ShowPopulation(change.pop, change.popCount);
      if (!Battle()->entry.IsChallenge()) ShowGold(0);  // also when nobody has come
    });
    scope.On(UPDATE_CONSUME_SUM, [this](double energy) { ShowEnergy(energy); });
    scope.On(UPDATE_ENEMY_POP, [this] { ShowEnemies(); });
    scope.On(UPDATE_SOLDIRECD, [this](const CooldownStep& step) {
      if (BattleCardSlot* slot = SlotOf(step.index)) slot->UpdateCD(step);
    });
    scope.On(CHALLENGE_SOLDIER_BORN, [this](int card) {
      if (BattleCardSlot* slot = SlotOf(card)) slot->Lock();
    });
    scope.On(BASE_HPCHANGE, [this](BattleActor& base) {
      BringBarsForward();
      ShowHealth(base.camp == E_CAMP::ENEMY ? view.enemyBaseHp : view.myBaseHp, base);
    });
    scope.On(BOSS_SHOW, [this](BattleUnitActor&) {
      ui::Show<UI_BossAnim>();
      BringBarsForward();
      view.bossHp.SetValue(1);
    });
    scope.On(BOSS_HP_REFRESH, [this](BattleUnitActor& boss) { ShowHealth(view.bossHp, boss); });
    scope.On(BATTLE_WARNIONG_TIP_SHOW, [](const std::string& text, E_BATTLE_WARNING_TYPE) {
      UI_BattleWarningWindow_ShowWarning(text);
    });
    scope.On(ENABLE_SOLDIER_BTN, [this](bool on, std::optional<int> card) {
      // Without a card number the event is meant for all slots.
      if (!card) return EnableCards(on);
      if (BattleCardSlot* slot = SlotOf(*card)) slot->Enable(on);
    });
  }

  // None before the battle begins. Behind a skill's name may stand an actor, to whom the player drags it.
  host::Object FindNewbieGuideTarget(const std::vector<std::string>& key) override {
    if (view.mask.IsActive()) return {};
    // For a skill only the first part of the key names a widget, so the rest is cut off before the
    // search. The key needs at least one part.
    return WindowBase::FindNewbieGuideTarget(key[0].starts_with("m_skill") ? std::vector{key[0]} : key);
  }

  void OnShow() override {
    const BattleScene* battle = Battle();
    if (!battle) return;
    ShowKind(battle->entry);
    ShowSide(battle->selfPlayerData);
    // Has to follow ShowSide, which sets the real gold and switches the cards on; the guide then
    // overrides both.
    if (The<NewbieGuideMgr>().HasBattleGuide()) LetGuideLead();
    // No shown time equals -1, so the call below writes the text even if the window last closed on
    // the same second.
    shownSeconds_ = -1;
    ShowTime(battle->Limit_Time());
    view.countdown.SetOnFinished(scope.Late([] { Battle()->StartBattle(); }));
    // When the window opens on a battle already under way, the mask is handled here instead of
    // waiting for the start event.
    if (battle->gameState != E_BATTLE_STATE::Initial) LetPlay();
    The<AudioManager>().PlayOneShotByDefaultPositionWithDelayTime(AudioResourceMapping::SoldierAppear, 2.2,
                                                                  Battle()->scope);
    hasWarned_ = false;
  }

  void ShowKind(const BattleEntry& battle) {
    const bool isArena = battle.IsArena();
    // Decides which of the two enemy bars is shown: exactly one of base and boss is visible.
    const bool hasBase = HasEnemyBase();  // or a boss
    const std::string& sceneName = The<SceneManager>().GetSceneName();
    view.stageName.SetText(sceneName.empty() ? battle.displayName : sceneName);
    view.arena.SetActive(isArena);
    view.plain.SetActive(!isArena);
    view.enemyBase.SetActive(hasBase);
    view.enemyBaseHp.SetActive(hasBase);
    view.boss.SetActive(!hasBase);
    view.bossHp.SetActive(!hasBase);
    view.enemyBaseHp.SetValue(1);
    view.myBaseHp.SetValue(1);
    view.enemies.SetActive(host::isOpenDebug() && battle.IsCampaign());
  }

  void ShowSide(const BattlePlayerData& side) {
    const auto& general = side.battlePlayerTeamData.general;
    // Without a general the row is empty and the portrait stays as it is.
    const Row row = general ? GeneralHelper::GetGeneralInfo(general->CardID) : Row();
    if (row) SetIconWithAtlasResourceMapping(view.general, row.Icon("Icon"));
    // Filled before the population and the energy are shown, because both of those check every
    // card against the room left.
    view.soldiers.Fill(side.cardList, &BattleCardSlot::Show);
    // Taken once per showing. What the battle spends is subtracted from it for display, so this
    // value itself stays put.
    goldAllowance_ = The<PlayerData>().GetCurrency(protomessage::GOLD);
    ShowGold(0);
    ShowPopulation(side.population, side.popCount);
    ShowEnergy(side.consume);
  }

  // It gives a new player gold, and unlocks one thing after the other.
  void LetGuideLead() {
    // Replaces the player's own gold both in the display and in the check of SelectSoldier.
    goldAllowance_ = 1000;
    ShowGold(0);
    // In a battle already running the cards and skills are left switched on.
    if (Battle()->gameState != E_BATTLE_STATE::Initial) return;
    EnableCards(false);
    view.skills.Enable(false);
  }

  // A replay is only watched.
  void LetPlay() { view.mask.SetActive(Battle()->entry.battleMode == E_BATTLE_MODE::PlayBack); }

  void Update() override {
    const BattleScene* battle = Battle();
    if (!battle || battle->IsPaused()) return;
    const double left = battle->Limit_Time() - battle->GetTime();
    ShowTime(left);
    // The flag limits the sound to one per showing; otherwise each update in the last 30 seconds
    // would play it.
    if (left > 30 || hasWarned_) return;
    hasWarned_ = true;
    The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::TimeLess);
  }

  void OnHide() override {
    // OnShow doesn't raise the mask itself, so it goes up here to cover the next countdown.
    view.mask.SetActive(true);
    isSpentShown_ = false;
  }

  // What the phone's back key asks lies behind the pause menu, which makes room until it is answered.
  void OnStop() override {
    // Has to be read before the menu is hidden, or OnResume would never bring it back.
    hasMenu_ = ui::IsShown<UI_Fighting_Pause>();
    ui::Hide<UI_Fighting_Pause>();
  }
  void OnResume() override {
    if (hasMenu_) ui::Show<UI_Fighting_Pause>();
  }

  static BattleScene* Battle() { return The<SceneManager>().Battle(); }

  // ---- What there is ----

  void ShowTime(double left) {
    // Time below zero shows as 00:00, and the upper bound keeps the conversion within an int.
    // Fractions are dropped: 65.9 becomes 01:05.
    const int seconds = int(std::clamp(left, 0., 1e9));
    // Called at each update, but the text is written only when the whole second changes.
    if (std::exchange(shownSeconds_, seconds) != seconds)
      view.time.SetText(fmt::format("{:02}:{:02}", seconds / 60, seconds % 60));
  }

  void CheckCards() {
    for (BattleCardSlot& slot : view.soldiers) slot.CheckPopulation(Battle()->selfPlayerData);
  }

  void ShowPopulation(double now, double called) {
    const double most = Battle()->selfPlayerData.maxPopulation;
    view.population.SetText(OutOf(now, most));
    view.called.SetText(ToText(called));
    view.populationBar.SetFillAmount(now / most);
    // The needle turns through half a circle: 90 degrees when empty, 0 at half and -90 when full.
    view.needle.SetLocalEuler({0, 0, 90 - 180 * now / most});
    CheckCards();
  }

  void ShowEnergy(double now) {
    const double most = Battle()->selfPlayerData.maxConsume;
    view.energy.SetText(OutOf(now, most));
    view.energyBar.SetValue(now / most);
    CheckCards();
  }

  void ShowEnemies() {
    if (host::isOpenDebug()) view.enemies.SetText(OutOf(Battle()->curEnemyPop, Battle()->maxEnemyPop));
  }

  // With what the next call will cost.
  void ShowGold(std::int64_t cost) {
    // With an allowance of 1000, 300 spent and a cost of 50, the label shows either -350 or the
    // formatted 650.
    const std::int64_t spent = Battle()->selfPlayerData.supplyCount + cost;
    if (isSpentShown_) {
      view.gold.SetText(spent > 0 ? "-" + std::to_string(spent) : "0");
    } else {
      view.gold.SetText(FormatResourceNumString(goldAllowance_ - spent));
    }
  }

  static void ShowHealth(const host::ProgressBar& bar, const BattleActor& actor) {
    // Health of 30 out of 120 gives 0.25; a blow beyond zero still leaves the bar at 0.
    bar.SetValue(std::clamp(actor.currhealth / actor.health, 0., 1.));
  }

  void BringBarsForward() {
    for (const ui::ProgressBar* bar : {&view.enemyBaseHp, &view.myBaseHp, &view.bossHp}) {
      const auto tween = bar->GetComponent<host::PositionTween>();
      // Lets the reverse run begin at once, whatever delay the tween had.
      tween.SetDelay(0);
      tween.PlayReverse();
    }
  }

  // ---- Cards ----

  // Null behind the fifth card: a replay and a challenge can have more than the screen.
  BattleCardSlot* SlotOf(int card) const {
    // Cards count from 1: card 5 is the last slot, card 6 gives null. A number below 1 is not
    // allowed.
    return card <= view.soldiers.Count() ? &view.soldiers[card - 1] : nullptr;
  }

  void EnableCards(bool on) {
    // Also sets isOn, which SelectSoldier and the population check both ask.
    for (BattleCardSlot& slot : view.soldiers) slot.Enable(on);
  }

  void SelectSoldier(const BattleCardSlot& slot, const host::Object& button) {
    if (!slot.isOn) return;
    BattlePlayerData& side = Battle()->selfPlayerData;
    // Spending the allowance to the last coin is allowed: with 900 of 1000 spent, a card for 100
    // passes and one for 101 brings the tip.
    if (CostsGold() && side.supplyCount + slot.goldConsume > goldAllowance_)
      return ShowTipsByTextID(TextConfigMapping::GoldInsufficient);
    // The battle has the last word. If it refuses, the gold label stays unchanged and the button
    // gets its failure sound.
    if (!side.TryToBronCard(view.soldiers.IndexOf(button) + 1)) return GlobalFunction_SetBtnFailSound(button);
    // A challenge shows no spending, just as its population changes leave the gold alone.
    if (Battle()->entry.IsChallenge()) return;
    ShowGold(slot.goldConsume);
    view.intro.GoldAnim(slot.root, slot.goldConsume);
  }

  // In battles of other types the gold sets no limit on the calls.
  static bool CostsGold() {
    const auto battle = Battle()->entry.battleType;
    return battle == protomessage::BATTLE_PVE_TYPE || battle == protomessage::BATTLE_SPECIAL_OPS_TYPE ||
           battle == protomessage::BATTLE_GUERDON_TYPE;
  }

  std::int64_t goldAllowance_ = 0;
  bool isSpentShown_ = false, hasWarned_ = false, hasMenu_ = false;
  int shownSeconds_ = -1;
};

// Lets other code open the window and set its panel's alpha without seeing the class, which is
// defined only here.
void ShowUIBattleAndSetAlpha(double alpha) {
  ui::Show<UI_Battle>().GetComponent<host::Panel>().SetAlpha(alpha);
}

// Instantiated here because the class is complete only in this place; code that knows just its
// name links to this.
template ui::WindowBase& ui::Listed<UI_Battle>();

}  // namespace game
