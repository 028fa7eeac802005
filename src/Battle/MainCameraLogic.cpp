/*
 * Chooses the camera's target and announces it by CAMERA_FOLLOW. In normal mode Update searches
 * for the head unit now and then, looks it up afresh by its number in every call and touches the
 * camera only when the target changes. A guide command changes the mode, after which Update does
 * nothing and the target stays with the guide. InitCamera has to come first, since it sets up the
 * follow component that the others fetch.
 */
#include "Battle/MainCameraLogic.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Scenes/SceneDescription.h"
#include "Scenes/SceneFields.h"
#include "host/Clock.h"
#include "host/Presentation.h"

namespace game {

void MainCameraLogic::InitCamera(const SceneFields& properties) {
  host::SetCameraFollow();
  const host::CameraFollow follow = host::GetCameraFollow();
  follow.SetCameraMoveList(The<SceneDescription>().ParseSceneResource_CameraMoveList);
  follow.SetCamerLimit();
  if (const auto smooth = properties.Number(12)) follow.SetCamerSmoothStart(*smooth);
  if (const auto smooth = properties.Number(13)) follow.SetCamerSmoothNormal(*smooth);
  follow.SetCamerDragCDTime(properties.Number(2).value_or(0));
  // Pooled objects wait on this layer, so the camera has to leave it out for them to vanish.
  host::SetCameraIngoreLayer(follow.camera(), int(E_GAMEOBJECT_LAYER::HIDELAYER));
}

// Every two seconds it looks who is ahead now. While there is nobody it looks all the time.
void MainCameraLogic::Update() {
  if (mode_ != E_Camera_Mode::Normal || isStop_) return;
  if (headActor_ == 0 || searchInterval_ > 2) {
    const BattleUnitActor* head = FindHead();
    headActor_ = head ? head->actorId : 0;
    searchInterval_ = 0;
  } else {
    searchInterval_ += host::FixedStep();
  }
  // Between searches a dead head keeps its number but counts as none here, so the camera lets go
  // of it at once.
  const BattleUnitActor* head = Head();
  const int target = head ? head->actorId : 0;
  // Stores the new target and compares the old one in one step; an unchanged target costs no
  // camera call and no event.
  if (std::exchange(followTargetId_, target) == target) return;
  host::GetCameraFollow().SetCamerTarget(head ? head->sprite : host::Object());
  if (head) Tell(head->avatarData.id);
}

void MainCameraLogic::Tell(const std::string& target) {
  followed_ = target;
  Brocast(GLOBAL_EVENT_BATTLE::CAMERA_FOLLOW, target);
}

const BattleUnitActor* MainCameraLogic::Head() const {
  const BattleUnitActor* head = battle_.actors.GetUnit(headActor_);
  return head && !head->IsDead() ? head : nullptr;
}

// The present one keeps its place until somebody is ahead of it.
const BattleUnitActor* MainCameraLogic::FindHead() const {
  const BattleUnitActor* head = Head();
  for (const auto& unit : battle_.actors.Units()) {
    if (unit->camp != E_CAMP::PLAYER || unit->IsDead()) continue;
    // On a tie the present head stays: with it at 10, another at 10 changes nothing, one at 10.5
    // takes over.
    if (!head || unit->Position().x > head->Position().x) head = unit.get();
  }
  return head;
}

void MainCameraLogic::Stop() {
  // Halts Update for good, as nothing here resets it; otherwise the next search could set a target
  // again.
  isStop_ = true;
  EnableDrag(false);
  ResetCamera();
}

// ---- The newbie guide ----

void MainCameraLogic::NewbieGuideSetCamera(E_Logic_Script command, const std::string& parameter) {
  switch (command) {
    case E_Logic_Script::CameraFollowTarget: return SetCameraFollowTarget(parameter, false);
    case E_Logic_Script::CameraFollowTargetNonForce: return SetCameraFollowTarget(parameter, true);
    case E_Logic_Script::CameraMoveToPoint: return SetCameraMoveToPoint(parameter);
    default: return;
  }
}

// Of several the rearmost one.
void MainCameraLogic::SetCameraFollowTarget(const std::string& soldier, bool canDrag) {
  // Set before the search, so Update stays out of the way even when no living unit matches. Units
  // of both camps are considered.
  mode_ = E_Camera_Mode::NewbieGuide;
  const BattleUnitActor* target = nullptr;
  for (const auto& unit : battle_.actors.Units()) {
    if (unit->avatarData.id != soldier || unit->IsDead()) continue;
    if (!target || unit->Position().x < target->Position().x) target = unit.get();
  }
  if (!target) return;
  host::GetCameraFollow().SetCameraTargetImmediate(target->sprite);
  EnableDrag(canDrag);
  Tell(soldier);
}

void MainCameraLogic::SetCameraMoveToPoint(const std::string& name) {
  mode_ = E_Camera_Mode::NewbieGuide;
  const host::Object point = host::FindObject(name);
  if (!point) return;
  host::GetCameraFollow().SetCamerTarget(point);
  Tell(name);
}

void MainCameraLogic::EnableDrag(bool on) { host::GetCameraFollow().SetDragEnable(on); }
void MainCameraLogic::ResetCamera() { host::GetCameraFollow().SetCamerTarget({}); }

}  // namespace game
