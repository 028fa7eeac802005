#include "GameSystem/Guide/NewbieGuide.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/PlayerData/stageDataManger.h"
#include "GameSystem/Guide/GameSystemMgr.h"
#include "GameSystem/Guide/GuideConditions.h"
#include "GameSystem/Guide/UI_NewbieGuide.h"
#include "Net/GlobalSendMessage.h"
#include "Net/Question.h"
#include "Scenes/LoginScene.h"
#include "UI/Window.h"
#include "UI/WindowTable.h"

namespace game {

class UI_Fighting_Pause;

namespace {

void Unlock(const GuideStep& step) {
  if (HasUnlockEvent(step.script)) The<GameSystemMgr>().OpenSystem(step.script);
  const int card = ToWhole(step.scriptParam);
  if (step.script == E_Logic_Script::UnlockCard)
    Brocast(UI_Battle_Event::ENABLE_SOLDIER_BTN, true, card > 0 ? std::optional(card) : std::nullopt);
  if (step.script == E_Logic_Script::UnlockGeneralSkill) Brocast(UI_Battle_Event::UNLOCK_GENERAL_SKILL);
  if (step.touch == E_NewbieGuide_OpType::Drag) Brocast(UI_Battle_Event::ENABLE_SKILL_BTN, true);
}

void MoveCamera(const GuideStep& step) {
  BattleScene* battle = The<SceneManager>().Battle();
  if (!battle) return;
  battle->cameraLogic.EnableDrag(true);
  battle->cameraLogic.NewbieGuideSetCamera(step.script, step.scriptParam);
}

// The first step of what follows a needless phase: the one that its last step names, or else the next of the
// group. It never lies before it, so phases that name each other come to an end.
Row PhaseAfter(const Row& last) {
  const NewbieGuideCfgData& guide = The<NewbieGuideCfgData>();
  const auto named = last.Id("nextGuideId");
  const Row next = named ? guide.Get(*named) : Row();
  if (next.Whole("phase") > last.Whole("phase")) return next;
  const auto following = guide.GetPhaseById(last.Whole("phase") + 1);
  const bool goesOn = !following.empty() && following[0].Text("groupId") == last.Text("groupId");
  return goesOn ? following[0] : Row();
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
  backTo_ = 0;
  MoveTo(0);
  isBattle_ = guide_.type == E_NewbieGuide_Type::Battle;
}

void NewbieGuide::MoveTo(std::size_t index) {
  currentIndex_ = index;
  scope_.End();
  dueIn_.reset();
  isReported_ = isUnlocked_ = isMissed_ = false;
  guide_ = GuideStep(currentGuide());
  if (!currentGuide()) return;
  AwaitEnd();
  AwaitTrigger();
}

// What can end the step without a tap.
void NewbieGuide::AwaitEnd() {
  using namespace GLOBAL_EVENT_BATTLE;
  scope_.On(FIRST_BATTLE_END, [this] {
    if (!isBattle_ || isReported_ || step_ != E_Guide_Step::Hidden) return;
    OnTrigger();  // whatever it waits for
    Unlock(guide_);
    if (!CanComeUp() && !IsInterrupted()) GiveUp();
  });
  // After a break that lost the victory's report, the player may already be further.
  if (guide_.completeSection || guide_.type == E_NewbieGuide_Type::PassGuide)
    scope_.On(GLOBAL_EVENT_SEVERMSG::STAGE_CLEARED, [this] {
      if (guide_.completeSection <= ToWhole(The<stageDataManger>().currentNormalStageID)) Report();
    });
  scope_.On(SOLDIER_DEATH, [this](E_CAMP camp, BattleUnitActor&) {
    if (camp != E_CAMP::ENEMY && step_ == E_Guide_Step::Show && IsMet(guide_.completion)) MoveNextGuide();
  });
}

// What has to happen before its time runs.
void NewbieGuide::AwaitTrigger() {
  using namespace GLOBAL_EVENT_BATTLE;
  switch (guide_.trigger.typeId) {
    case E_Condition_Type::TimeAfter: dueIn_ = guide_.trigger.amount; return;
    case E_Condition_Type::UnitBornAfter:
      return scope_.On(SOLDIER_BORN, [this](E_CAMP, BattleUnitActor& unit) {
        if (unit.avatarData.id == guide_.trigger.whom && !dueIn_) dueIn_ = guide_.trigger.amount;
      });
    case E_Condition_Type::CameraFollowAfter: {
      const auto wait = [this](const std::string& target) {
        if (target == guide_.trigger.whom) dueIn_ = guide_.trigger.amount;
      };
      // The step before may have sent it there.
      if (const BattleScene* battle = The<SceneManager>().Battle()) wait(battle->cameraLogic.Followed());
      return scope_.On(CAMERA_FOLLOW, wait);
    }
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
  if (battle && rests(step) != rests(step_))
    battle->SetPause(rests(step) || ui::IsShown<UI_Fighting_Pause>());  // by the player
  step_ = step;
  if (step == Show) return UI_NewbieGuide_Show(currentGuide(), clickTarget_);
  step == Done ? UI_NewbieGuide_EndTarget() : ui::Hide<UI_NewbieGuide>();
}

void NewbieGuide::Update(double seconds) {
  if (dueIn_ && IsWindowOpen()) *dueIn_ -= seconds;
}

// The cover goes with its target and with the window on which it lies.
void NewbieGuide::WatchCover() {
  using enum E_Guide_Step;
  if (step_ == Show && !TakesTaps(clickTarget_)) return Enter(Hidden);
  if ((step_ != Show && step_ != Done) || IsOpen(coveredWindow_)) return;
  // What opens at a long touch hides the cover, which alone hears the end of the touch.
  const bool isTouched = step_ == Show && guide_.touch == E_NewbieGuide_OpType::LongTap &&
                         host::IsPressed() && host::SelectedObject() == clickTarget_ && !IsInterrupted();
  isTouched ? MoveNextGuide() : Enter(Covered);
}

// A step waits, however long it takes, and the player goes where he likes. But if he comes back to the base
// and it can't come up there, he has left its way.
void NewbieGuide::Lead(bool& isAway) {
  using enum E_Guide_Step;
  WatchCover();
  if (isReported_ || step_ == Show || step_ == Pass) return;
  const BattleScene* battle = The<SceneManager>().Battle();
  if (step_ == Hidden && battle && battle->IsPaused()) return;  // by the player
  SkipNeedless();
  if (!currentGuide()) return;
  if (IsMet(guide_.trigger)) OnTrigger();
  const bool isDue = dueIn_ && *dueIn_ <= 0 && IsWindowOpen();
  if (isDue && !std::exchange(isUnlocked_, true)) Unlock(guide_);  // its target, too
  if (IsInBase()) {
    if (!CanComeUp() && (isAway || isDue)) return LeadBack();
    isAway = false;
  }
  if (step_ == Done && !IsWindowOpen()) Enter(Hidden);  // he may have to open it himself
  if (isDue) ShowGuide();
}

// Once more to the step, by those that the server hasn't confirmed: the others he can't do twice. If there
// are none, or he has left the way again, it counts as done. Only a stage has to be won in any case.
void NewbieGuide::LeadBack() {
  if (backTo_ < currentIndex_) {
    Enter(E_Guide_Step::Hidden);
    MoveTo(std::exchange(backTo_, currentIndex_));
  } else if (guide_.type != E_NewbieGuide_Type::PassGuide) {
    GiveUp();
  }
}

void NewbieGuide::GiveUp() {
  backTo_ = currentIndex_ + 1;
  Unlock(guide_);
  MoveNextGuide();
}

// The target may come with the time for which the step waits.
bool NewbieGuide::CanComeUp() const {
  return dueIn_ && IsWindowOpen() && (dueIn_ > 0.0 || TakesTaps(FindTarget()));
}

bool NewbieGuide::IsWindowOpen() const { return guide_.window.empty() || IsOpen(guide_.window); }

host::Object NewbieGuide::FindTarget() const {
  return guide_.target.empty() ? host::Object() : FindNewbieGuideTarget(guide_.window, guide_.target);
}

// Without a target any tap will do.
bool NewbieGuide::TakesTaps(const host::Object& target) const {
  const auto button = target.GetComponent<host::Button>();
  return guide_.target.empty() || (target.IsActiveInHierarchy() && target.WorldScale().x != 0 &&
                                   target.GetComponent<host::BoxCollider>() && (!button || button.Enabled()));
}

void NewbieGuide::OnTrigger() {
  if (step_ == E_Guide_Step::Hidden) dueIn_ = 0;
}

void NewbieGuide::SkipNeedless() {
  while (const Row guide = currentGuide()) {
    if (IsMet(guide_.condition)) return;
    const bool needsReport = guide_.needsReport;
    Unlock(guide_);
    Enter(E_Guide_Step::Hidden);
    MoveTo(currentIndex_ + 1);
    if (currentGuide()) continue;
    if (isBattle_) GoToRoleCreation();
    // The server hears of what follows. Told of this phase, it would begin that one once more.
    if (const Row next = PhaseAfter(guide))
      Init(next.Key());
    else if (needsReport)
      GlobalSendMessage::CSGuideFinish(guide.Whole("id"));
  }
}

void NewbieGuide::ShowGuide() {
  if (guide_.type == E_NewbieGuide_Type::CreateRole) return;
  if (guide_.window.empty()) {
    MoveCamera(guide_);
    return MoveNextGuide();
  }
  const host::Object target = FindTarget();
  if (!TakesTaps(target)) {
    if (!std::exchange(isMissed_, true)) Log("FindNewbieGuideTarget Error " + currentGuide().Text("opParam"));
    return Enter(E_Guide_Step::Hidden);
  }
  clickTarget_ = target;
  coveredWindow_ = guide_.window;
  MoveCamera(guide_);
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
  scope_.After(Question::patience, [this] { FinishGuide(); });
}

void NewbieGuide::FinishGuide() {
  if (isReported_) backTo_ = currentIndex_ + 1;
  MoveTo(currentIndex_ + 1);
  Enter(guide_.keepsCover && dueIn_ == 0.0 ? E_Guide_Step::Done : E_Guide_Step::Hidden);
  if (!currentGuide() && isBattle_) GoToRoleCreation();
}

void NewbieGuide::Repeat() {
  if (backTo_ > currentIndex_) return FinishGuide();  // he has done it twice
  backTo_ = currentIndex_ + 1;
  MoveTo(currentIndex_);
  dueIn_ = 0;
  Enter(E_Guide_Step::Hidden);
}

}  // namespace game
