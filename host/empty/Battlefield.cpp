/*
 * Takes the orders for the units, buildings and missiles of a battle without moving or detecting
 * anything. Orders are dropped, questions get false or an empty list, and the functions passed in
 * for sightings, turns, areas and hits are neither kept nor called. So a battle gets no event from
 * these components, and whatever goes on in it has to be driven from elsewhere.
 */
#include <host/Battlefield.h>

#include "Host.h"

namespace host {

void AnimationSysytem_BattleActorAnimationState::AddClip(std::string_view clip, bool flag,
                                                         double seconds) const {}
void AnimationSysytem_BattleActorAnimationState::AddAccessState(
    const AnimationSysytem_BattleActorAnimationState& next) const {}

// The kinds in this namespace that are set to noKind all refer to one and the same object, so they
// can't be told apart by address.
const ComponentKind& AnimationSysytem_BattleActorAnimationController::kind = noKind;
void AnimationSysytem_BattleActorAnimationController::Reset() const {}
AnimationSysytem_BattleActorAnimationState AnimationSysytem_BattleActorAnimationController::AddState(
    ActorAnimationType type) const {
  // Made from this controller and 0 whatever the type is, so the states of two different types
  // don't differ. Clips and following states can still be added to it, without effect.
  return {*this, 0};
}
void AnimationSysytem_BattleActorAnimationController::PlayAnimation(ActorAnimationType type,
                                                                    WrapMode mode) const {}
// Also false right after PlayAnimation: a wait for the end of an animation is over at its first
// check, but a wait for its start would not end.
bool AnimationSysytem_BattleActorAnimationController::IsPlayingAnimation(ActorAnimationType type) const {
  return false;
}

const ComponentKind& BattleUnitActorComponent::kind = noKind;
void BattleUnitActorComponent::SetActorID(int id) const {}
AnimationSysytem_BattleActorAnimationController BattleUnitActorComponent::animationController() const {
  return {};
}
void BattleUnitActorComponent::AddIdentifyRange(int layer, double alertRadius, double attackRadius) const {}
void BattleUnitActorComponent::RemoveIdentifyRange() const {}
void BattleUnitActorComponent::SetAttackRadius(double radius) const {}
void BattleUnitActorComponent::EnableAlertAttackIdentifyRange() const {}
void BattleUnitActorComponent::DisableAlertAttackIdentifyRange() const {}
// This and the next three let go of their reports, so no unit is seen to enter or leave, whatever
// radius AddIdentifyRange or SetAttackRadius was given.
void BattleUnitActorComponent::SetAlertCollisionEnterEventDelegate(Sighting report) const {}
void BattleUnitActorComponent::SetAlertCollisionExitEventDelegate(Sighting report) const {}
void BattleUnitActorComponent::SetAttackCollisionEnterEventDelegate(Sighting report) const {}
void BattleUnitActorComponent::SetAttackCollisionExitEventDelegate(Sighting report) const {}
void BattleUnitActorComponent::RotatePaoTa(Object part, Object target, double degreesPerSecond) const {}
void BattleUnitActorComponent::StopRotatePaoTa(Object part) const {}
// A turn begun with RotatePaoTa has no end that is reported, since the function isn't stored.
void BattleUnitActorComponent::SetRotateProcessEndEventDelegate(std::function<void(int owner)> report) const {
}
void BattleUnitActorComponent::ChangeTexture(E_BATTLE_MODEL_TEXTURE texture) const {}
void BattleUnitActorComponent::StartTankTrack() const {}
void BattleUnitActorComponent::StopTankTrack() const {}

void BattleBuildingActorComponent::SetActorID(int id) const {}
void BattleBuildingActorComponent::AddIdentifyRange() const {}
void BattleBuildingActorComponent::RemoveIdentifyRange() const {}

const ComponentKind& BattleBaseBuildingActorComponet::kind = noKind;

const ComponentKind& BattleEggActorComponet::kind = noKind;

const ComponentKind& BattleUnitActorAgentProxy::kind = noKind;
void BattleUnitActorAgentProxy::SetModelTarget(Object model) const {}
void BattleUnitActorAgentProxy::SetAgentEnabled(bool on) const {}
void BattleUnitActorAgentProxy::SetSpeed(double speed) const {}
void BattleUnitActorAgentProxy::SetAgentRadius(double radius) const {}
void BattleUnitActorAgentProxy::SetAgentAcceleration(double acceleration) const {}
void BattleUnitActorAgentProxy::SetAvoidancePriority(int priority) const {}
void BattleUnitActorAgentProxy::SetDestination(const Vec3& point) const {}
// False for any target and offset, so the caller always takes its path for a target that isn't
// followed.
bool BattleUnitActorAgentProxy::FollowTarget(Object target, const Vec3& offset, double acceleration) const {
  return false;
}
void BattleUnitActorAgentProxy::StopMove() const {}
// No position is compared with the tolerance: the answer is false even if SetDestination was given
// the place where the unit already stands.
bool BattleUnitActorAgentProxy::IsArrivingDestination(double tolerance) const { return false; }
bool BattleUnitActorAgentProxy::IsCrowdingOut() const { return false; }
bool BattleUnitActorAgentProxy::IsAcrossingAbstacle() const { return false; }
void BattleUnitActorAgentProxy::MoveToAgentPosition() const {}

// Empty for any center, radius and mask, as in the two searches below. A loop over the result has
// no turns, but code that takes the first actor has to check for an empty list before.
std::vector<int> ActorIdentifyMgr::GetActorListBySphere(const Vec3& center, double radius, int mask) {
  return {};
}
std::vector<int> ActorIdentifyMgr::GetActorListBySector(const Vec3& origin, const Vec3& forward, double angle,
                                                        double radius, int mask) {
  return {};
}
std::vector<int> ActorIdentifyMgr::GetActorListByRect(const Vec3& origin, const Vec3& forward, double width,
                                                      double length, int mask) {
  return {};
}
// The area number isn't recorded, so adding one twice or removing one that was never added makes
// no difference.
void ActorIdentifyMgr::AddRect2D(Object object, int area, int mask, Passage onEnter) {}
void ActorIdentifyMgr::AddRound2D(Object object, int area, int mask, Passage onEnter, Passage onExit) {}
void ActorIdentifyMgr::RemoveRect2D(int area) {}
void ActorIdentifyMgr::RemoveRound2D(int area) {}
void ActorIdentifyMgr::Clear() {}

const ComponentKind& BattleMissileActorComponent::kind = noKind;
// Neither function outlives this call, so a missile reports no hit and no arrival.
void BattleMissileActorComponent::SetMissileData(int missile, const MissileData& data,
                                                 std::function<void(int missile, int actor)> onHit,
                                                 std::function<void(int missile)> onArrive) const {}

}  // namespace host
