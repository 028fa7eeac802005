/*
 * Shows the running battle and turns the player's presses into calls on it. OnShow fills the
 * window from the BattleScene; after that, battle events redraw the displays they concern, and
 * Update takes care of the clock. A card is called in one step by SelectSoldier, while a skill
 * takes two, BeginSkill on press and EndSkill on release, with area_ holding the pooled marker in
 * between. Battle() looks the scene up anew on each use and may give null, in which case Events,
 * OnShow and Update do nothing.
 */
#include <cmath>
#include <fmt/format.h>
#include <glm/gtc/quaternion.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/AtlasManager.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/Formulas/GeneralHelper.h"
#include "Data/PlayerData/GeneralData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Data/TextConfigMapping.h"
#include "Scenes/AudioManager.h"
#include "UI/Background.h"
#include "UI/Battle/BattleSlots.h"
#include "UI/Buttons.h"
#include "UI/List.h"
#include "UI/UITipManger.h"
#include "UI/Window.h"
#include "enum.pb.h"
#include "host/Device.h"
#include "host/Ground.h"
#include "host/Presentation.h"
#include "host/Screen.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Texture background{this, "m_bg"};
  ui::Row<BattleCardSlot, 5> soldiers{this, "m_soldier"};
  ui::Row<BattleSkillSlot, 3> skills{this, "m_skill"};
  ui::Grid skillGrid{this, "m_grid_skills"};
  ui::Object hud{this, "m_hud"}, cancelSkill{this, "m_cancelSkill"}, skillName{this, "m_skillName"};

  ui::Sprite general{this, "m_General"};
  ui::ProgressBar energyBar{this, "m_progressBar"};
  ui::Label energy{this, "m_cosume"}, population{this, "m_lbl_people"}, called{this, "m_lbl_countPop"};
  ui::Sprite populationBar{this, "m_people_bar"}, needle{this, "m_thumb"};
  ui::Label gold{this, "m_lbl_buji"}, stageName{this, "m_lbl_stageName"}, time{this, "m_lb_time"};
  // On the same widget as the time label. The end of this tween is what starts the battle.
  ui::ScaleTween countdown{this, "m_lb_time"};

  ui::Object enemyBase{this, "m_sp_ebase"}, boss{this, "m_sp_eboss"};
  ui::ProgressBar enemyBaseHp{this, "m_enemyBaseHp"}, bossHp{this, "m_bossPb"}, myBaseHp{this, "m_myBaseHp"};
  ui::Object plain{this, "m_Sprite"}, arena{this, "m_Sprite_arena"}, mask{this, "m_mask"};
  ui::Object pass{this, "m_btn_pass"}, showNumbers{this, "m_btn_showNum"};
  ui::Label enemies{this, "m_lbl_enemy"};
};

std::string OutOf(double now, double most) { return ToText(now) + "/" + ToText(most); }

std::string ClockText(double seconds) {
  // Clamped before the conversion, as a double outside the range of int must not be converted.
  // 125.9 gives "02:05", and a time below zero gives "00:00".
  const int left = int(std::clamp(seconds, 0., 1e9));
  return fmt::format("{:02}:{:02}", left / 60, left % 60);
}

// Whether a point of the screen lies on a widget.
bool isInBoxCollider(const host::Vec3& pixel, const host::Object& widget) {
  // The UI camera brings the widget's centre into screen coordinates, where the pointer is.
  // Doubling the distance compares it with the full size: a width of 100 accepts less than 50 to
  // either side, and the edge itself is outside.
  const host::Vec3 middle = host::UICamera().WorldToScreen(widget.Position());
  const host::Vec3 size = widget.GetComponent<host::BoxCollider>().Size();
  return std::abs(pixel.x - middle.x) * 2 < std::abs(size.x) &&
         std::abs(pixel.y - middle.y) * 2 < std::abs(size.y);
}

// Either object name counts. OnShow uses the answer to choose between the bars of a base and those
// of a boss.
bool HasEnemyBase() {
  return host::FindObject("enemy_headquarters") || host::FindObject("enemy_headquarter");
}

}  // namespace

// From here the player fights: he calls his cards and casts the skills of his general. It begins with a
// countdown, whose end starts the battle.
class UI_Battle final : public ui::Window<View> {
  void OnInit() override {
    BackgroundMakePixelPerfect(view.background);
    view.skillName.SetActive(false);
    // The widgets have different types; as host::Object they fit into one list.
    for (const host::Object& control :
         {host::Object(view.pass), host::Object(view.showNumbers), host::Object(view.enemies)})
      control.SetActive(host::isOpenDebug());
  }

  void Events() override {
    if (!Battle()) return;
    On(GLOBAL_EVENT_UI::UI_BATTLE_SELECTSOLDIER, [this](host::Object button) { SelectSoldier(button); });
    On(GLOBAL_EVENT_UI::UI_BATTLE_SKILLPRESS, [this](host::Object button) { BeginSkill(button); });
    // The same event as above, but for the release: pressing starts the aiming and letting go
    // casts or cancels.
    On(GLOBAL_EVENT_UI::UI_BATTLE_SKILLPRESS, host::Press::PressUp,
       [this](host::Object button) { EndSkill(button); });
    On(GLOBAL_EVENT_UI::UI_BATTLE_SWITCH_CONSUME, [this] {
      isSpentShown_ = !isSpentShown_;
      // A cost of 0 redraws the label in its new form without adding a pending call.
      ShowGold(0);
    });
    On(GLOBAL_EVENT_UI::UI_BATTLE_PAUSE_ONCLICK, [this] {
      Battle()->SetPause(true);
      host::UIManger::ShowUIWindow("UI_Fighting_Pause");
    });
    On(GLOBAL_EVENT_UI::UI_BATTLE_PASS_ONCLICK, [this] { Battle()->result.SetBattleResult(true); });

    using namespace UI_Battle_Event;
    scope.On(UPDATE_POPULATION,
             [this](const PopulationChange& change) { ShowPopulation(change.pop, change.popCount); });
    scope.On(UPDATE_CONSUME_SUM, [this](double energy) { ShowEnergy(energy); });
    scope.On(UPDATE_ENEMY_POP, [this] { ShowEnemies(); });
    // Steps and card numbers count from 1, the rows of slots from 0: index 1 is soldiers[0].
    scope.On(UPDATE_SOLDIRECD,
             [this](const CooldownStep& step) { view.soldiers[step.index - 1].UpdateCD(step); });
    scope.On(UPDATE_SKILLCD,
             [this](const CooldownStep& step) { view.skills[step.index - 1].UpdateCD(step); });
    scope.On(CHALLENGE_SOLDIER_BORN, [this](int card) { view.soldiers[card - 1].Lock(); });
    scope.On(BASE_HPCHANGE, [this](BattleActor& base) {
      ShowHealth(base.camp == E_CAMP::ENEMY ? view.enemyBaseHp : view.myBaseHp, base);
    });
    scope.On(BOSS_SHOW, [this](BattleUnitActor& boss) { ShowHealth(view.bossHp, boss); });
    scope.On(BOSS_HP_REFRESH, [this](BattleUnitActor& boss) { ShowHealth(view.bossHp, boss); });
  }

  void OnShow() override {
    const BattleScene* battle = Battle();
    if (!battle) return;
    const BattlePlayerData& side = battle->selfPlayerData;
    const bool isArena = battle->entry.battleType == protomessage::BATTLE_ARENA_TYPE;
    const bool hasBase = HasEnemyBase();
    for (const host::Object& part : {host::Object(view.enemyBase), host::Object(view.enemyBaseHp)})
      part.SetActive(hasBase);
    for (const host::Object& part : {host::Object(view.boss), host::Object(view.bossHp)})
      part.SetActive(!hasBase);
    view.arena.SetActive(isArena);
    view.plain.SetActive(!isArena);
    view.enemyBaseHp.SetValue(1);
    view.myBaseHp.SetValue(1);
    view.stageName.SetText(battle->entry.displayName);
    if (const auto& general = side.battlePlayerTeamData.general)
      if (const Row* row = The<GeneralHelper>().GetGeneralInfo(general->CardID))
        SetIconWithAtlasResourceMapping(view.general, row->Icon("Icon"));

    view.soldiers.Fill(side.cardList, &BattleCardSlot::Show);
    view.skills.Fill(side.skillList, &BattleSkillSlot::Show);
    // After Fill, so that the grid is laid out with the skills of this battle.
    view.skillGrid.Reposition();
    // Taken once per show and before ShowGold, which subtracts from it. What the battle spends is
    // counted in supplyCount, so this value stays fixed meanwhile.
    goldAllowance_ = The<PlayerData>().GetCurrency(protomessage::GOLD);
    ShowGold(0);
    ShowPopulation(side.population, side.popCount);
    ShowEnergy(side.consume);

    view.time.SetText(ClockText(battle->Limit_Time()));
    // The mask, put up by OnHide, stays during the countdown and then goes, except in a playback,
    // where it remains over the window.
    view.countdown.SetOnFinished(scope.Late([this] {
      Battle()->StartBattle();
      view.mask.SetActive(Battle()->entry.battleMode == E_BATTLE_MODE::PlayBack);
    }));
    The<AudioManager>().PlayOneShotByDefaultPositionWithDelayTime(AudioResourceMapping::SoldierAppear, 2.2);
    hasWarned_ = false;
  }

  void Update(double) override {
    const BattleScene* battle = Battle();
    if (!battle || battle->IsPaused()) return;
    const double left = battle->Limit_Time() - battle->GetTime();
    // exchange stores the new second and returns the old one, so the text is written when the
    // whole second changes: going from 59.9 to 59.2 writes nothing, 58.9 does.
    if (const int shown = int(std::clamp(left, 0., 1e9)); std::exchange(shownSeconds_, shown) != shown)
      view.time.SetText(ClockText(left));
    // The flag is touched only once 30 seconds or less are left. The first such frame finds it
    // false and plays the sound, later ones find it true until OnShow resets it.
    if (left <= 30 && !std::exchange(hasWarned_, true))
      The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::TimeLess);
  }

  void OnHide() override {
    // Prepares the next show, whose countdown should begin behind the mask.
    view.mask.SetActive(true);
    isSpentShown_ = false;
    // Hiding can come in the middle of aiming, when no release will follow to return the marker.
    StopAiming();
  }

  static BattleScene* Battle() { return The<SceneManager>().Battle(); }

  // ---- What there is ----

  void CheckCards() {
    // Called after changes of population and of energy alike, so that the slots are checked
    // against the side's current data whichever of them moved.
    for (BattleCardSlot& slot : view.soldiers) slot.CheckPopulation(Battle()->selfPlayerData);
  }

  void ShowPopulation(double now, double called) {
    const double most = Battle()->selfPlayerData.maxPopulation;
    view.population.SetText(OutOf(now, most));
    view.called.SetText(ToText(called));
    view.populationBar.SetFillAmount(now / most);
    // The needle sweeps a half circle: 90 degrees when empty, 0 at half and -90 when full. 25 of
    // 100 gives 45.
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
    // With an allowance of 1000, a supplyCount of 200 and a cost of 50, the label shows "-250" in
    // the spent form and otherwise the formatted 750 that is left.
    const std::int64_t spent = Battle()->selfPlayerData.supplyCount + cost;
    if (isSpentShown_) {
      view.gold.SetText(spent > 0 ? "-" + std::to_string(spent) : "0");
    } else {
      view.gold.SetText(FormatResourceNumString(goldAllowance_ - spent));
    }
  }

  // Brings the bars forward.
  void ShowHealth(const host::ProgressBar& bar, const BattleActor& actor) {
    // All three bars are moved, whichever of them changed; the value is then set on the given one
    // alone.
    for (const host::ProgressBar& shown :
         {host::ProgressBar(view.enemyBaseHp), host::ProgressBar(view.myBaseHp),
          host::ProgressBar(view.bossHp)}) {
      const auto tween = shown.GetComponent<host::PositionTween>();
      tween.SetDelay(0);
      tween.PlayReverse();
    }
    // Health outside its range still fits the bar: 50 of 200 gives 0.25, 240 of 200 gives 1 and a
    // negative value 0.
    bar.SetValue(std::clamp(actor.currhealth / actor.health, 0., 1.));
  }

  // ---- Cards ----

  void SelectSoldier(const host::Object& button) {
    const BattleCardSlot* slot = view.soldiers.Of(button);
    // No slot is found for a button outside the row, and a slot that is off ignores the press.
    if (!slot || !slot->isOn) return;
    BattlePlayerData& side = Battle()->selfPlayerData;
    // Rounded up, so a cost of 12.3 counts as 13.
    const auto cost = std::int64_t(std::ceil(slot->goldConsume));
    // Spending the allowance exactly is allowed: with 950 of 1000 spent, a cost of 50 passes and
    // 51 is refused. This comes before TryToBronCard, so a refused card is never tried.
    if (CostsGold() && side.supplyCount + cost > goldAllowance_)
      return ShowTipsByTextID(TextConfigMapping::GoldInsufficient);
    if (!side.TryToBronCard(view.soldiers.IndexOf(button) + 1)) return GlobalFunction_SetBtnFailSound(button);
    if (Battle()->entry.battleType != protomessage::BATTLE_CHALLENGE_TYPE) ShowGold(cost);
  }

  // Arena and challenge battles are not among these, so gold doesn't stop a card there.
  static bool CostsGold() {
    const auto battle = Battle()->entry.battleType;
    return battle == protomessage::BATTLE_PVE_TYPE || battle == protomessage::BATTLE_SPECIAL_OPS_TYPE ||
           battle == protomessage::BATTLE_GUERDON_TYPE;
  }

  // ---- Skills ----

  const BattleSkill* SkillOf(const host::Object& button) const {
    const auto& skills = Battle()->selfPlayerData.skillList;
    const int place = view.skills.IndexOf(button);
    return place >= 0 && place < int(skills.size()) ? &skills[std::size_t(place)] : nullptr;
  }

  void BeginSkill(const host::Object& button) {
    const BattleSkill* skill = SkillOf(button);
    if (!skill) return;
    const Row& row = *skill->SkillConfig;
    view.hud.SetActive(true);
    Tint(row);
    // Before area_ is overwritten, or a marker still held from an earlier press would not get back
    // to the pool.
    StopAiming();
    area_ = Battle()->pool.GetItem(row.Text("prompt"));
    // Without a marker the skill can still be cast, as EndSkill doesn't depend on area_.
    if (!area_) return;
    MarkArea(row.Text("ICON"));
    area_.obj.AddComponent<host::DrawSkillAreaTip>().StartDrag(row.Number("Radius") / 5);
  }

  void Tint(const Row& row) const {
    const std::vector<std::string> color = row.List("framecolor");
    const auto part = [&](std::size_t i) {
      // Parts from 0 to 255 become 0 to 1; a missing or unreadable one counts as 0. The list 255,
      // 51 gives 1, 0.2 and 0.
      return i < color.size() ? ToNumber(color[i]).value_or(0) / 255 : 0;
    };
    for (const auto& sprite : view.hud.FindAllChildWithComponent<host::Sprite>())
      sprite.SetColor({part(0), part(1), part(2)});
  }

  // A marker that was used before has its sign already.
  void MarkArea(const std::string& sign) const {
    if (area_.obj.FindChild(sign)) return;
    const LuaGameObjectPoolItemRef icon = Battle()->pool.GetItem(sign);
    if (!icon) return;
    // The sign is not returned on its own: it stays a child of the marker and goes to the pool
    // with it. Position and scale are set after the parent, since they are relative to it.
    icon.obj.SetParent(area_.obj);
    icon.obj.SetLocalPosition(host::Vec3(0));
    icon.obj.SetLocalScale(host::Vec3(0.08));
  }

  void StopAiming() {
    // Makes repeated calls harmless; BeginSkill, EndSkill and OnHide call this without knowing
    // whether a marker is held.
    if (!area_) return;
    area_.obj.GetComponent<host::DrawSkillAreaTip>().StopDrag();
    // The scene may be gone when the window hides, and its pool with it.
    if (BattleScene* battle = Battle()) battle->pool.ReturnItem(area_);
    area_ = {};
  }

  // Over the button itself or the cancel area it is called off.
  void EndSkill(const host::Object& button) {
    // First, so that marker and hud disappear however the release ends, including the early
    // returns below.
    StopAiming();
    view.hud.SetActive(false);
    const BattleSkill* skill = SkillOf(button);
    const host::Vec3 pointer = host::PointerPosition();
    if (!skill || isInBoxCollider(pointer, view.cancelSkill) || isInBoxCollider(pointer, button)) return;
    // The pointer's ray is cast against the terrain; a release that doesn't hit it casts nothing.
    auto point = host::GetRayCastHitbyRay_dm(host::MainCamera().ScreenRay(pointer), "terrainLayer");
    if (!point) return;
    constexpr double anywhere = 100000;
    // Corrects the height alone: x and z stay where the player pointed. If no ground is found even
    // within this wide range, the height of the hit remains.
    if (const auto ground = host::SamplePosition(*point, anywhere)) point->y = ground->y;
    Battle()->selfPlayerData.TryToReleaseAdjutantSkill(skill->ID, *point);
  }

  std::int64_t goldAllowance_ = 0;
  bool isSpentShown_ = false, hasWarned_ = false;
  // No clamped time equals -1, so the first Update writes the clock.
  int shownSeconds_ = -1;
  LuaGameObjectPoolItemRef area_;  // of the skill that is aimed
};

// Gives the window as its base type, which code that can't see the class defined here can still
// use.
template <>
ui::WindowBase& ui::Listed<UI_Battle>() {
  return The<UI_Battle>();
}

}  // namespace game
