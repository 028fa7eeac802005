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

E_Condition_Type TriggerOf(const Row& step) { return step.Kind<E_Condition_Type>("triggerScript"); }
E_NewbieGuide_Type TypeOf(const Row& step) { return step.Kind<E_NewbieGuide_Type>("type"); }
bool KeepsCover(const Row& step) { return step.Text("ishide") == "-1"; }

// Of a step that drags something to an actor the key has that actor, too.
std::vector<std::string> TargetKey(const Row& step) {
  if (!step.Id("opParam")) return {};
  std::vector<std::string> key = step.List("opParam");
  if (step.Kind<E_NewbieGuide_OpType>("opType") == E_NewbieGuide_OpType::Drag) key.resize(1);
  return key;
}

// Only a battle makes things happen that a step waits for.
bool HasHappened(const Row& step, const char* script, const char* values) {
  return The<SceneManager>().Battle() && IsMet(step.Kind<E_Condition_Type>(script), step.List(values));
}

constexpr double patience = 2;  // seconds for a window to open, which may need the server

void RunScript(const Row& step) {
  const auto script = step.Kind<E_Logic_Script>("fronttriggerScript");
  const std::string parameter = step.Text("fronttriggerParam");
  if (HasUnlockEvent(script)) The<GameSystemMgr>().OpenSystem(script);
  if (script == E_Logic_Script::UnlockCard)
    Brocast(UI_Battle_Event::ENABLE_SOLDIER_BTN, true, ToWhole(parameter));
  if (script == E_Logic_Script::UnlockGeneralSkill) Brocast(UI_Battle_Event::UNLOCK_GENERAL_SKILL);
  if (BattleScene* battle = The<SceneManager>().Battle()) {
    battle->cameraLogic.EnableDrag(true);
    battle->cameraLogic.NewbieGuideSetCamera(script, parameter);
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

bool NewbieGuide::isBattle() const {
  return !guides_.empty() && TypeOf(guides_[0]) == E_NewbieGuide_Type::Battle;
}

bool NewbieGuide::IsReported(int step) const { return isReported_ && currentGuide().Whole("id") == step; }

void NewbieGuide::Init(const RowId& step) {
  guides_ = The<NewbieGuideCfgData>().GetGuidesById(step);
  hasConfirmed_ = false;
  MoveTo(0);
}

void NewbieGuide::MoveTo(std::size_t index) {
  currentIndex_ = index;
  scope_.End();
  dueIn_.reset();
  isReported_ = isMissed_ = false;
  goneFor_ = 0;
  window_.clear();
  const Row guide = currentGuide();
  if (!guide) return;
  scope_.On(GLOBAL_EVENT_BATTLE::FIRST_BATTLE_END, [this] { OnTrigger(); });  // whatever it waits for
  // After a break that lost the victory's report, the player may already be further.
  if (const auto section = guide.Id("completeSection"))
    scope_.On(GLOBAL_EVENT_SEVERMSG::STAGE_CLEARED, [this, stage = ToWhole(*section)] {
      if (stage <= ToWhole(The<stageDataManger>().currentNormalStageID)) Report();
    });
  window_ = guide.Id("ui").value_or("");
  std::vector<std::string> values = guide.List("triggerParam");
  values.resize(2);
  const double seconds = ToNumber(values[1]).value_or(0);
  switch (TriggerOf(guide)) {
    case E_Condition_Type::TimeAfter: dueIn_ = ToNumber(values[0]).value_or(0); return;
    case E_Condition_Type::UnitBornAfter:
      return scope_.On(GLOBAL_EVENT_BATTLE::SOLDIER_BORN,
                       [this, seconds, kind = values[0]](E_CAMP, BattleUnitActor& unit) {
                         if (unit.avatarData.id == kind && !dueIn_) dueIn_ = seconds;
                       });
    case E_Condition_Type::CameraFollowAfter:
      return scope_.On(GLOBAL_EVENT_BATTLE::CAMERA_FOLLOW,
                       [this, seconds, followed = values[0]](const std::string& target) {
                         if (target == followed) dueIn_ = seconds;
                       });
    default:
      // One without a window comes when the battle is over.
      if (!IsTriggerEvent(TriggerOf(guide)) && !window_.empty()) dueIn_ = 0;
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
  BattleScene* battle = isBattle() ? The<SceneManager>().Battle() : nullptr;
  if (battle && rests(step) != rests(step_)) battle->SetPause(rests(step));
  step_ = step;
  if (step == Show) return UI_NewbieGuide_Show(currentGuide(), clickTarget_);
  step == Done ? UI_NewbieGuide_EndTarget() : ui::Hide<UI_NewbieGuide>();
}

void NewbieGuide::Update(double seconds) {
  if (isReported_ || step_ == E_Guide_Step::Show || step_ == E_Guide_Step::Pass) return;
  if (dueIn_ && IsWindowOpen()) *dueIn_ -= seconds;
  const bool isGone = !window_.empty() && host::UIManger::GetUIState(window_) != host::UIWindowsState::Show;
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
    if (HasHappened(currentGuide(), "completeScript", "completeParam")) MoveNextGuide();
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
    RunScript(currentGuide());
    return MoveNextGuide();
  }
  Enter(E_Guide_Step::Hidden);
  MoveTo(0);
}

bool NewbieGuide::IsWindowOpen() const { return window_.empty() || IsOpen(window_); }

bool NewbieGuide::IsTargetLost() const {
  return !clickTarget_.IsActiveInHierarchy() && !TargetKey(currentGuide()).empty();
}

void NewbieGuide::OnTrigger() {
  if (step_ == E_Guide_Step::Hidden) dueIn_ = 0;
}

void NewbieGuide::ShowWhenDue() {
  const Row guide = currentGuide();
  if (HasHappened(guide, "triggerScript", "triggerParam")) OnTrigger();
  const bool isDue = dueIn_ && *dueIn_ <= 0 && TypeOf(guide) != E_NewbieGuide_Type::CreateRole;
  if (!isDue || !IsWindowOpen()) return;
  if (!window_.empty()) return ShowGuide();
  RunScript(guide);
  MoveNextGuide();
}

// Each phase once, since phases may name each other.
void NewbieGuide::SkipNeedless() {
  std::set<std::string> phases;
  while (const Row guide = currentGuide()) {
    if (IsMet(guide.Kind<E_Logic_Condition_Type>("condition"))) return;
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
  const Row guide = currentGuide();
  const std::vector<std::string> key = TargetKey(guide);
  const host::Object target = key.empty() ? host::Object() : FindNewbieGuideTarget(window_, key);
  if (!target && !key.empty()) {
    if (!std::exchange(isMissed_, true)) Log("FindNewbieGuideTarget Error " + guide.Text("opParam"));
    return Enter(E_Guide_Step::Hidden);
  }
  clickTarget_ = target;
  coveredWindow_ = window_;
  RunScript(guide);
  if (guide.Kind<E_NewbieGuide_OpType>("opType") == E_NewbieGuide_OpType::Drag)
    Brocast(UI_Battle_Event::ENABLE_SKILL_BTN, true);
  Enter(E_Guide_Step::Show);
}

void NewbieGuide::FireMoveNextGuide(const host::Object& touched) {
  if (step_ != E_Guide_Step::Show) return;
  const bool isAnyTapEnough = TypeOf(currentGuide()) == E_NewbieGuide_Type::NonForced && currentIndex_ > 0;
  if (isAnyTapEnough || TargetKey(currentGuide()).empty() || touched == clickTarget_) MoveNextGuide();
}

void NewbieGuide::MoveNextGuide() {
  const Row guide = currentGuide();
  if (TypeOf(guide) == E_NewbieGuide_Type::PassGuide) {
    Enter(E_Guide_Step::Pass);
  } else if (guide.Text("completeParam") == "-1") {
    FinishGuide();
  } else {
    Report();
  }
}

void NewbieGuide::Report() {
  if (std::exchange(isReported_, true)) return;
  if (step_ == E_Guide_Step::Show) Enter(E_Guide_Step::Done);
  GlobalSendMessage::CSGuideFinish(currentGuide().Whole("id"));
}

void NewbieGuide::FinishGuide() {
  hasConfirmed_ = hasConfirmed_ || isReported_;
  MoveTo(currentIndex_ + 1);
  const Row next = currentGuide();
  Enter(next && KeepsCover(next) && dueIn_ == 0.0 ? E_Guide_Step::Done : E_Guide_Step::Hidden);
  if (!next && isBattle()) GoToRoleCreation();
}

void NewbieGuide::Repeat() {
  isReported_ = false;
  dueIn_ = 0;
  Enter(E_Guide_Step::Hidden);
}

}  // namespace game
