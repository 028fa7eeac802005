/*
 * Holds the battle's commands in one queue and runs them in the order in which they came. The
 * request methods turn down what a unit can't or needn't do now and queue the rest; Update hands
 * each command to the collector, if there is one, and then to Runner. Runner looks actors up by id
 * at that moment, since they can have died or gone meanwhile. The flag isWaitEvent links both
 * halves: requests set it, Runner clears it.
 */
#include "Battle/BattleEvent/BattleEventManager.h"

#include <algorithm>
#include <fmt/format.h>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Framework/Guarded.h"

namespace game {

namespace {

// What each command does.
class Runner {
 public:
  explicit Runner(BattleScene& battle) : battle_(battle) {}

  void operator()(const BattleEventCallSoldier& call) const {
    if (BattlePlayerData* side = battle_.GetBattlePlayerData(call.playerId)) side->BronCard(call.cardIndex);
  }
  void operator()(const BattleEventCastAdjutantSkill& cast) const {
    if (BattlePlayerData* side = battle_.GetBattlePlayerData(cast.playerId))
      side->ReleaseAdjutantSkill(cast.skillID, cast.targetPos);
  }
  void operator()(const BattleEventMoveTo& move) const {
    if (BattleUnitActor* unit = Able(move.actor)) unit->MoveToTargetPosition(move.targetPos, move.speedRatio);
  }
  void operator()(const BattleEventFollowTarget& follow) const {
    // Able comes first, so the follower stops waiting even when its target is gone.
    BattleUnitActor* unit = Able(follow.actor);
    const BattleUnitActor* target = battle_.actors.GetUnit(follow.target);
    if (unit && target) unit->FollowTarget(*target, follow.offset);
  }
  void operator()(const BattleEventStopMove& stop) const {
    if (BattleUnitActor* unit = Able(stop.actor)) unit->StopMove();
  }
  void operator()(const BattleEventActorReleaseSkill& release) const {
    BattleUnitActor* unit = Able(release.actor);
    const BattleActor* target = battle_.actors.GetActor(release.target);
    if (unit && target) unit->ReleaseSkill(*target);
  }
  void operator()(const BattleEventActorDeath& death) const {
    // Doesn't go through Able: SetActorDeath has already made the actor count as dead, and Able
    // would drop the very command that finishes it.
    BattleActor* actor = battle_.actors.GetActor(death.actor);
    if (!actor) return Drop(death.actor);
    actor->isWaitEvent = false;
    actor->ToDeath(death);
  }

 private:
  // Whatever it was told, it waits no more. Null when it has died or been stunned since then.
  BattleUnitActor* Able(int id) const {
    BattleUnitActor* unit = battle_.actors.GetUnit(id);
    // Cleared before the checks. A flag left standing would make MoveToTargetPos and
    // MoveToFollowTarget turn down the later requests of this unit.
    if (unit) unit->isWaitEvent = false;
    if (unit && !unit->IsDead() && !unit->IsInVertigo()) return unit;
    Drop(id);
    return nullptr;
  }
  static void Drop(int id) { Log(fmt::format("a command for {} is dropped: it is dead or stunned", id)); }

  BattleScene& battle_;
};

}  // namespace

void BattleEventManager::SendEvent(BattleEvent event) { eventQueue_.push_back(std::move(event)); }

void BattleEventManager::Update() {
  // Goes by index and asks for the size again each time, so that commands added by a running one
  // still run in this step. Iterators wouldn't survive a push_back on the deque.
  for (std::size_t next = 0; next < eventQueue_.size(); ++next) {
    const BattleEvent event = std::move(eventQueue_[next]);  // the queue can grow meanwhile
    if (battle_.playBackDataCollector) battle_.playBackDataCollector->CollectEvent(event);
    Guarded([&] { std::visit(Runner(battle_), event); });
  }
  eventQueue_.clear();
}

void BattleEventManager::CallSoilderByCard(const std::string& playerId, int cardIndex) {
  SendEvent(BattleEventCallSoldier{playerId, cardIndex});
}

void BattleEventManager::ReleaseAdjutantSkill(const std::string& playerId, const std::string& skill,
                                              const host::Vec3& position) {
  SendEvent(BattleEventCastAdjutantSkill{playerId, skill, position});
}

void BattleEventManager::MoveToTargetPos(BattleUnitActor& unit, const host::Vec3& position,
                                         double speedRatio) {
  // The flag turns away a second move while the first is in the queue.
  if (unit.IsInVertigo() || unit.IsMovingToTargetPosition(position) || unit.isWaitEvent) return;
  unit.isWaitEvent = true;
  SendEvent(BattleEventMoveTo{unit.actorId, position, speedRatio});
}

void BattleEventManager::MoveToFollowTarget(BattleUnitActor& unit, const BattleUnitActor& target,
                                            const host::Vec2& offset) {
  // Thrown before the flag is set, so the unit isn't left waiting for a command that was never
  // sent.
  if (&unit == &target) throw Fault(fmt::format("{} can't follow itself", unit.actorId));
  if (unit.IsInVertigo() || unit.IsFollowingTarget(target, offset) || unit.isWaitEvent) return;
  unit.isWaitEvent = true;
  SendEvent(BattleEventFollowTarget{unit.actorId, target.actorId, offset});
}

void BattleEventManager::ActorStopMove(BattleUnitActor& unit) {
  if (unit.IsInVertigo() || !unit.IsMoving()) return;
  SendEvent(BattleEventStopMove{unit.actorId});
}

void BattleEventManager::ActorReleaseSkill(BattleUnitActor& unit, const BattleActor& target) {
  if (unit.IsInVertigo()) return;
  SendEvent(BattleEventActorReleaseSkill{unit.actorId, target.actorId});
}

void BattleEventManager::SetActorDeath(BattleActor& actor, E_SOILDER_STRATEGY_DEATH_TYPE type,
                                       const host::Vec3& explosionPosition, double explosionRadius) {
  // In a replay a unit's death is accepted only while the recorded command is in the queue. That
  // command calls ToDeath itself, so no second one is sent. Actors that aren't units die as in any
  // fight.
  const bool isRecorded = battle_.playBackMananger && actor.AsUnit();
  if (isRecorded && !IsDeathWaiting(actor.actorId)) return;
  actor.SetDead();
  actor.isWaitEvent = true;
  if (!isRecorded) SendEvent(BattleEventActorDeath{actor.actorId, type, explosionPosition, explosionRadius});
}

bool BattleEventManager::IsDeathWaiting(int actor) const {
  // Also finds a death that has already run in this step: moving a command out leaves its kind and
  // numbers behind, and the queue is emptied only at the end of Update.
  return std::ranges::any_of(eventQueue_, [actor](const BattleEvent& event) {
    const auto* death = std::get_if<BattleEventActorDeath>(&event);
    return death && death->actor == actor;
  });
}

}  // namespace game
