#include "GameSystem/Guide/NewbieGuide.h"

#include <set>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/PlayerData/stageDataManger.h"
#include "GameSystem/Guide/GameSystemMgr.h"
#include "GameSystem/Guide/GuideConditions.h"
#include "GameSystem/Guide/UI_NewbieGuide.h"
#include "Net/GlobalSendMessage.h"
#include "Scenes/LoginScene.h"
#include "UI/Window.h"
#include "UI/WindowTable.h"

namespace game {

namespace {

constexpr double patience = 2;  // seconds for a window to open, which may need the server

void RunScript(const GuideStep& step) {
  if (HasUnlockEvent(step.script)) The<GameSystemMgr>().OpenSystem(step.script);
  if (step.script == E_Logic_Script::UnlockCard)
    Brocast(UI_Battle_Event::ENABLE_SOLDIER_BTN, true, ToWhole(step.scriptParam));
  if (step.script == E_Logic_Script::UnlockGeneralSkill) Brocast(UI_Battle_Event::UNLOCK_GENERAL_SKILL);
  if (BattleScene* battle = The<SceneManager>().Battle()) {
    battle->cameraLogic.EnableDrag(true);
    battle->cameraLogic.NewbieGuideSetCamera(step.script, step.scriptParam);
  }
}

// The first battle ends where the player chooses his name.
void GoToRoleCreation() {
  auto scene = std::make_unique<LoginScene>();
  scene->isCreateRole = true;
  The<SceneManager>().SwitchToScene(std::move(scene));
}

}  // namespace

Row NewbieGuide::currentGuide() const {
  return currentIndex_ < guides_.size() ? guides_[currentIndex_] : Row();
}

bool NewbieGuide::IsReported(int step) const { return isReported_ && currentGuide().Whole("id") == step; }

void NewbieGuide::Init(const RowId& step) {
  guides_ = The<NewbieGuideCfgData>().GetGuidesById(step);
  hasConfirmed_ = false;
  MoveTo(0);
  isBattle_ = guide_.type == E_NewbieGuide_Type::Battle;
}

void NewbieGuide::MoveTo(std::size_t index) {
  currentIndex_ = index;
  scope_.End();
  dueIn_.reset();
  isReported_ = isMissed_ = false;
  goneFor_ = 0;
  guide_ = GuideStep(currentGuide());
  if (!currentGuide()) return;
  scope_.On(GLOBAL_EVENT_BATTLE::FIRST_BATTLE_END, [this] { OnTrigger(); });  // whatever it waits for
  // After a break that lost the victory's report, the player may already be further.
  if (guide_.completeSection)
    scope_.On(GLOBAL_EVENT_SEVERMSG::STAGE_CLEARED, [this] {
      if (guide_.completeSection <= ToWhole(The<stageDataManger>().currentNormalStageID)) Report();
    });
  switch (guide_.trigger.typeId) {
    case E_Condition_Type::TimeAfter: dueIn_ = guide_.trigger.amount; return;
    case E_Condition_Type::UnitBornAfter:
      return scope_.On(GLOBAL_EVENT_BATTLE::SOLDIER_BORN, [this](E_CAMP, BattleUnitActor& unit) {
        if (unit.avatarData.id == guide_.trigger.whom && !dueIn_) dueIn_ = guide_.trigger.amount;
      });
    case E_Condition_Type::CameraFollowAfter:
      return scope_.On(GLOBAL_EVENT_BATTLE::CAMERA_FOLLOW, [this](const std::string& target) {
        if (target == guide_.trigger.whom) dueIn_ = guide_.trigger.amount;
      });
    default:
      // One without a window comes when the battle is over.
      if (!IsTriggerEvent(guide_.trigger.typeId) && !guide_.window.empty()) dueIn_ = 0;
  }
}

// The one place that decides what the player can do:
//
//            the cover   a battle   takes taps
//   Hidden   is gone     goes on    everything
//   Show     is up       rests      the target
//   Done     stays       rests      nothing, until the server has confirmed it or the next step comes up
//   Covered  is gone     rests      everything: another window has come over the cover's own one
//   Pass     is gone     goes on    everything: a stage has still to be won
void NewbieGuide::Enter(E_Guide_Step step) {
  using enum E_Guide_Step;
  const auto rests = [](E_Guide_Step step) { return step != Hidden && step != Pass; };
  BattleScene* battle = isBattle_ ? The<SceneManager>().Battle() : nullptr;
  if (battle && rests(step) != rests(step_)) battle->SetPause(rests(step));
  step_ = step;
  if (step == Show) return UI_NewbieGuide_Show(currentGuide(), clickTarget_);
  step == Done ? UI_NewbieGuide_EndTarget() : ui::Hide<UI_NewbieGuide>();
}

void NewbieGuide::Update(double seconds) {
  if (isReported_ || step_ == E_Guide_Step::Show || step_ == E_Guide_Step::Pass) return;
  if (dueIn_ && IsWindowOpen()) *dueIn_ -= seconds;
  const bool isGone =
      !guide_.window.empty() && host::UIManger::GetUIState(guide_.window) != host::UIWindowsState::Show;
  goneFor_ = isGone ? goneFor_ + seconds : 0;
}

void NewbieGuide::Lead() {
  using enum E_Guide_Step;
  const bool isCoverUp = step_ == Show || step_ == Done;
  if (step_ == Show && IsTargetLost()) {
    Enter(Hidden);
  } else if (isCoverUp && !IsOpen(coveredWindow_)) {
    Enter(Covered);
  }
  if (isReported_ || step_ == Pass) return;
  if (step_ == Show) {
    if (IsMet(guide_.completion)) MoveNextGuide();
    return;
  }
  const BattleScene* battle = The<SceneManager>().Battle();
  if (step_ == Hidden && battle && battle->IsPaused()) return;  // by the player
  SkipNeedless();
  if (!currentGuide()) return;
  currentIndex_ > 0 && goneFor_ > patience ? LeadBack() : ShowWhenDue();
}

// The player has gone elsewhere before the step could come up. He begins again. But what the server has
// confirmed he can't do twice: from there on a step that he has left behind counts as done.
void NewbieGuide::LeadBack() {
  if (hasConfirmed_) {
    RunScript(guide_);
    return MoveNextGuide();
  }
  Enter(E_Guide_Step::Hidden);
  MoveTo(0);
}

bool NewbieGuide::IsWindowOpen() const { return guide_.window.empty() || IsOpen(guide_.window); }

bool NewbieGuide::IsTargetLost() const {
  return !clickTarget_.IsActiveInHierarchy() && !guide_.target.empty();
}

void NewbieGuide::OnTrigger() {
  if (step_ == E_Guide_Step::Hidden) dueIn_ = 0;
}

void NewbieGuide::ShowWhenDue() {
  if (IsMet(guide_.trigger)) OnTrigger();
  const bool isDue = dueIn_ && *dueIn_ <= 0 && guide_.type != E_NewbieGuide_Type::CreateRole;
  if (!isDue || !IsWindowOpen()) return;
  if (!guide_.window.empty()) return ShowGuide();
  RunScript(guide_);
  MoveNextGuide();
}

// Each phase once, since phases may name each other.
void NewbieGuide::SkipNeedless() {
  std::set<std::string> phases;
  while (const Row guide = currentGuide()) {
    if (IsMet(guide_.condition)) return;
    Enter(E_Guide_Step::Hidden);
    MoveTo(currentIndex_ + 1);
    if (currentGuide()) continue;
    phases.insert(guide.Text("phase"));
    const auto following = The<NewbieGuideCfgData>().GetPhaseById(guide.Whole("phase") + 1);
    const bool goesOn = !following.empty() && following[0].Text("groupId") == guide.Text("groupId");
    const auto next = guide.Id("nextGuideId");
    if (next || goesOn) Init(next ? RowId(*next) : RowId(following[0].Key()));
    if (currentGuide() && phases.contains(currentGuide().Text("phase"))) MoveTo(guides_.size());
  }
}

void NewbieGuide::ShowGuide() {
  const bool hasTarget = !guide_.target.empty();
  const host::Object target =
      hasTarget ? FindNewbieGuideTarget(guide_.window, guide_.target) : host::Object();
  if (hasTarget && !target) {
    if (!std::exchange(isMissed_, true)) Log("FindNewbieGuideTarget Error " + currentGuide().Text("opParam"));
    return Enter(E_Guide_Step::Hidden);
  }
  clickTarget_ = target;
  coveredWindow_ = guide_.window;
  RunScript(guide_);
  if (guide_.isDrag) Brocast(UI_Battle_Event::ENABLE_SKILL_BTN, true);
  Enter(E_Guide_Step::Show);
}

void NewbieGuide::FireMoveNextGuide(const host::Object& touched) {
  if (step_ != E_Guide_Step::Show) return;
  const bool isAnyTapEnough = guide_.type == E_NewbieGuide_Type::NonForced && currentIndex_ > 0;
  if (isAnyTapEnough || guide_.target.empty() || touched == clickTarget_) MoveNextGuide();
}

void NewbieGuide::MoveNextGuide() {
  if (guide_.type == E_NewbieGuide_Type::PassGuide) return Enter(E_Guide_Step::Pass);
  guide_.needsReport ? Report() : FinishGuide();
}

void NewbieGuide::Report() {
  if (std::exchange(isReported_, true)) return;
  if (step_ == E_Guide_Step::Show) Enter(E_Guide_Step::Done);
  GlobalSendMessage::CSGuideFinish(currentGuide().Whole("id"));
}

void NewbieGuide::FinishGuide() {
  hasConfirmed_ = hasConfirmed_ || isReported_;
  MoveTo(currentIndex_ + 1);
  Enter(guide_.keepsCover && dueIn_ == 0.0 ? E_Guide_Step::Done : E_Guide_Step::Hidden);
  if (!currentGuide() && isBattle_) GoToRoleCreation();
}

void NewbieGuide::Repeat() {
  isReported_ = false;
  dueIn_ = 0;
  Enter(E_Guide_Step::Hidden);
}

}  // namespace game
