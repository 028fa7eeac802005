#include "GameSystem/Guide/NewbieGuide.h"

#include <set>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "GameSystem/Guide/GameSystemMgr.h"
#include "GameSystem/Guide/GuideConditions.h"
#include "Net/GlobalSendMessage.h"
#include "Scenes/LoginScene.h"
#include "UI/Guide/UI_NewbieGuide.h"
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

void EnableTarget(bool on, const host::Object& target) {
  target.GetComponent<host::BoxCollider>().SetEnabled(on);
}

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

// Whether the battle stands still, but not for the guide.
bool HasPlayerPaused() {
  const BattleScene* battle = The<SceneManager>().Battle();
  return battle && battle->IsPaused() && !ui::IsShown<UI_NewbieGuide>();
}

// The first battle ends where the player chooses his name.
void GoToRoleCreation() {
  auto scene = std::make_unique<LoginScene>();
  scene->isCreateRole = true;
  The<SceneManager>().SwitchToScene(std::move(scene));
}

}  // namespace

const Row* NewbieGuide::currentGuide() const {
  return currentIndex_ < guides_.size() ? guides_[currentIndex_] : nullptr;
}

bool NewbieGuide::isBattle() const {
  return !guides_.empty() && TypeOf(*guides_[0]) == E_NewbieGuide_Type::Battle;
}

bool NewbieGuide::IsReported(int step) const {
  return step_ == E_Guide_Step::Reported && currentGuide()->Whole("id") == step;
}

void NewbieGuide::Init(const RowId& step) {
  guides_ = The<NewbieGuideCfgData>().GetGuidesById(step);
  MoveTo(0);
}

void NewbieGuide::MoveTo(std::size_t index) {
  currentIndex_ = index;
  step_ = E_Guide_Step::Hidden;
  scope_.End();
  dueIn_.reset();
  const Row* guide = currentGuide();
  if (!guide) return;
  window_ = guide->Id("ui").value_or("");
  std::vector<std::string> values = guide->List("triggerParam");
  values.resize(2);
  const double seconds = ToNumber(values[1]).value_or(0);
  switch (TriggerOf(*guide)) {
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
      if (!IsTriggerEvent(TriggerOf(*guide)) && !window_.empty()) dueIn_ = 0;
  }
}

void NewbieGuide::Update(double seconds) {
  if (step_ == E_Guide_Step::Show && IsTargetLost()) {
    HideGuide();
    step_ = E_Guide_Step::Hidden;
  } else if (step_ == E_Guide_Step::Show && !IsWindowOpen()) {
    ui::Hide<UI_NewbieGuide>();  // a battle still waits for the player
    step_ = E_Guide_Step::Covered;
  }
  if (step_ == E_Guide_Step::Hidden && dueIn_ && IsWindowOpen()) *dueIn_ -= seconds;
}

bool NewbieGuide::IsWindowOpen() const { return window_.empty() || IsOpen(window_); }

bool NewbieGuide::IsTargetLost() const {
  return !clickTarget_.IsActiveInHierarchy() && !TargetKey(*currentGuide()).empty();
}

void NewbieGuide::OnTrigger() {
  if (step_ == E_Guide_Step::Hidden) dueIn_ = 0;
}

void NewbieGuide::Poll() {
  if (step_ == E_Guide_Step::Show) {
    const Row& guide = *currentGuide();
    if (IsMet(guide.Kind<E_Condition_Type>("completeScript"), guide.List("completeParam"))) MoveNextGuide();
  } else if (step_ == E_Guide_Step::Covered || (step_ == E_Guide_Step::Hidden && !HasPlayerPaused())) {
    SkipNeedless();
    if (currentGuide()) ShowWhenDue();
  }
}

// The cover of the step before may still be there. It must not lie over anything else.
void NewbieGuide::ShowWhenDue() {
  const Row& guide = *currentGuide();
  if (IsMet(TriggerOf(guide), guide.List("triggerParam"))) OnTrigger();
  const bool isDue = dueIn_ && *dueIn_ <= 0 && TypeOf(guide) != E_NewbieGuide_Type::CreateRole;
  if (!isDue || !IsWindowOpen()) return HideGuide();
  if (!window_.empty()) return ShowGuide();
  RunScript(guide);
  MoveNextGuide();
}

// Each phase once, since phases may name each other.
void NewbieGuide::SkipNeedless() {
  std::set<std::string> phases;
  while (const Row* guide = currentGuide()) {
    if (IsMet(guide->Kind<E_Logic_Condition_Type>("condition"))) return;
    MoveTo(currentIndex_ + 1);
    if (currentGuide()) continue;
    phases.insert(guide->Text("phase"));
    const auto following = The<NewbieGuideCfgData>().GetPhaseById(guide->Whole("phase") + 1);
    const bool goesOn = !following.empty() && following[0]->Text("groupId") == guide->Text("groupId");
    const auto next = guide->Id("nextGuideId");
    if (next || goesOn) Init(next ? RowId(*next) : RowId(following[0]->Key()));
    if (currentGuide() && phases.contains(currentGuide()->Text("phase"))) MoveTo(guides_.size());
  }
  EnableTarget(true, clickTarget_);
  HideGuide();
}

void NewbieGuide::ShowGuide() {
  const Row& guide = *currentGuide();
  const std::vector<std::string> key = TargetKey(guide);
  const host::Object target = key.empty() ? host::Object() : FindNewbieGuideTarget(window_, key);
  if (!target && !key.empty()) return Log("FindNewbieGuideTarget Error " + guide.Text("opParam"));
  EnableTarget(true, clickTarget_);
  clickTarget_ = target;
  step_ = E_Guide_Step::Show;
  RunScript(guide);
  if (guide.Kind<E_NewbieGuide_OpType>("opType") == E_NewbieGuide_OpType::Drag)
    Brocast(UI_Battle_Event::ENABLE_SKILL_BTN, true);
  PauseBattle(true);
  UI_NewbieGuide_Show(guide, target);
}

void NewbieGuide::HideGuide() {
  if (!ui::IsShown<UI_NewbieGuide>()) return;
  ui::Hide<UI_NewbieGuide>();
  PauseBattle(false);
}

void NewbieGuide::PauseBattle(bool on) const {
  BattleScene* battle = The<SceneManager>().Battle();
  if (battle && isBattle()) battle->SetPause(on);
}

void NewbieGuide::FireMoveNextGuide(const host::Object& touched) {
  if (step_ != E_Guide_Step::Show) return;
  const bool isAnyTapEnough = TypeOf(*currentGuide()) == E_NewbieGuide_Type::NonForced && currentIndex_ > 0;
  if (isAnyTapEnough || TargetKey(*currentGuide()).empty() || touched == clickTarget_) MoveNextGuide();
}

void NewbieGuide::MoveNextGuide() {
  const Row& guide = *currentGuide();
  if (TypeOf(guide) == E_NewbieGuide_Type::PassGuide) {
    HideGuide();
    step_ = E_Guide_Step::Pass;
  } else if (guide.Text("completeParam") == "-1") {
    FinishGuide();
  } else {
    Report();
  }
}

// The cover stays until the answer, but who has to reconnect meanwhile needs his button.
void NewbieGuide::Report() {
  if (step_ == E_Guide_Step::Reported) return;
  step_ = E_Guide_Step::Reported;
  The<GuiEventMgr>().SetFilter({});
  EnableTarget(false, clickTarget_);
  GlobalSendMessage::CSGuideFinish(currentGuide()->Whole("id"));
}

void NewbieGuide::FinishGuide() {
  const Row& last = *currentGuide();
  MoveTo(currentIndex_ + 1);
  const Row* next = currentGuide();
  const bool coverStays =
      next ? KeepsCover(*next) && dueIn_ == 0.0 : KeepsCover(last) && last.Id("nextGuideId") && !isBattle();
  EnableTarget(!next || !coverStays, clickTarget_);
  if (!coverStays) HideGuide();
  if (!next && isBattle()) GoToRoleCreation();
}

}  // namespace game
