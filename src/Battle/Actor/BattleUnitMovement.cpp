/*
 * Turns orders to move into calls on the navigation agent and answers how far a unit has come. A
 * unit has either a fixed place in targetPos_ or a leader in followTarget_, and each order clears
 * the other. A fixed place is handed to the agent once, while a leader is followed anew in each
 * UpdateMove. The way line is separate: it only supplies points, and routingDes_ below 0 means
 * that there is none.
 */
#include <glm/geometric.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "host/Ground.h"

// How a unit moves: to a place, behind another one, along its way line.
namespace game {

namespace {

// The nearest place where somebody can stand.
host::Vec3 OnGround(const host::Vec3& place) {
  constexpr double anywhere = 100000;
  return host::SamplePosition(place, anywhere).value_or(place);
}

}  // namespace

void BattleUnitActor::MoveToTargetPosition(const host::Vec3& position, double speedRatio) {
  targetPos_ = position;
  SetState(E_BATTLE_ACTOR_STATE::MOVE);
  followTarget_ = -1;
  PlayWalkSound();
  if (!IsInfantry()) agentProxy_.SetAgentAcceleration(soliderModelData.agentAcceleration);
  // Only SLOW touches the speed: 4 becomes 2.8 until ResetSpeed. With another ratio the agent
  // keeps the speed it has.
  if (speedRatio == E_BATTLE_ACTOR_MOVESPEED::SLOW) {
    agentProxy_.SetSpeed(avatarData.speed * speedRatio);
    isSlowDown_ = true;
  }
  agentProxy_.SetDestination(position);
  isWalking_ = true;
}

void BattleUnitActor::FollowTarget(const BattleUnitActor& target, const host::Vec2& offset) {
  if (!target.sprite) return;
  targetPos_.reset();
  SetState(E_BATTLE_ACTOR_STATE::MOVE);
  followTarget_ = target.actorId;
  followOffset_ = offset;
}

// Every shot asks for it.
void BattleUnitActor::StopMove() {
  targetPos_.reset();
  followTarget_ = -1;
  // Further calls end here, so the agent is stopped once for each walk. The state is left to the
  // caller.
  if (!std::exchange(isWalking_, false)) return;
  StopWalkSound();
  if (!IsInfantry()) agentProxy_.SetAgentAcceleration(100);
  agentProxy_.SetAvoidancePriority(IsInfantry() ? 49 : 48);
  agentProxy_.StopMove();
}

// A slow move is one of a single frame: then the unit has its own speed again.
void BattleUnitActor::UpdateMove() {
  // A leader who is gone or dead gives the agent no new orders, but the speed is still reset
  // below.
  const BattleUnitActor* leader = followTarget_ < 0 ? nullptr : battle.actors.GetUnit(followTarget_);
  if (leader && !leader->IsDead()) {
    const bool isOnItsWay = agentProxy_.FollowTarget(leader->sprite, {followOffset_.x, 0, followOffset_.y},
                                                     soliderModelData.agentAcceleration);
    isWalking_ = true;
    if (isOnItsWay) PlayWalkSound();
  }
  ResetSpeed();
}

void BattleUnitActor::ResetSpeed() {
  if (std::exchange(isSlowDown_, false)) agentProxy_.SetSpeed(avatarData.speed);
}

bool BattleUnitActor::IsMovingToTargetPosition(const host::Vec3& position) const {
  return IsMoving() && targetPos_ == position;
}

bool BattleUnitActor::IsFollowingTarget(const BattleUnitActor& target, const host::Vec2& offset) const {
  return IsMoving() && followTarget_ == target.actorId && followOffset_ == offset;
}

bool BattleUnitActor::IsArrivingDestination(double tolerance) const {
  // Without an agent, as after Dispose, the unit counts as arrived.
  return !agentProxy_ || agentProxy_.IsArrivingDestination(tolerance);
}

bool BattleUnitActor::IsWithinRangePoint(const host::Vec3& point, double range) const {
  return glm::distance(Position(), point) <= range;
}

bool BattleUnitActor::IsMoveToFollowTargetPosition(const BattleUnitActor* target, const host::Vec2& offset,
                                                   double range) const {
  // A lost leader counts as reached, so nobody waits for a place behind him. The offset turns with
  // the leader and is put on the ground first, since the distance includes height.
  return !target || target->IsDead() ||
         IsWithinRangePoint(OnGround(target->sprite.ToWorld({offset.x, 0, offset.y})), range);
}

host::Vec3 BattleUnitActor::GetPositionAtBackOfTarget() const { return sprite.ToWorld({0, 0, -5}); }

host::Vec3 BattleUnitActor::GetNextTargetPos() {
  if (routingDes_ < 0) return Position();
  // The index may advance twice in one call: first by the unit's x and camp, then by one if it has
  // arrived. With four points, an arrival at index 2 gives 3, and there it stays as the last one.
  routingDes_ = GetNextWayPoint(*routingPath_, routingDes_, Position().x, *camp);
  const bool isLast = routingDes_ + 1 == int(routingPath_->points.size());
  if (!isLast && IsArrivingDestination(IsInfantry() ? 1 : 3)) ++routingDes_;
  return routingPath_->points[std::size_t(routingDes_)];
}

bool BattleUnitActor::IsArriveTargetWayPoint() const {
  if (routingDes_ < 0) return true;
  const bool isLast = routingDes_ + 1 == int(routingPath_->points.size());
  return isLast && IsWithinRangePoint(OnGround(routingPath_->points.back()), 1);
}

bool BattleUnitActor::IsHaveWayPointInAttackArea(const BattleActor& target) const {
  // This also returns for a negative routingDes_, which would put the start of the search before
  // the first point.
  if (IsArriveTargetWayPoint()) return false;
  const auto isNear = [&](const host::Vec3& point) {
    return glm::distance(point, target.Position()) < attackRange;
  };
  // The plain distance is tested first, so the ground is sampled only for points that are already
  // near enough.
  return std::any_of(routingPath_->points.begin() + routingDes_, routingPath_->points.end(),
                     [&](const host::Vec3& point) { return isNear(point) && isNear(OnGround(point)); });
}

}  // namespace game
