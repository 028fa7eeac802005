#pragma once

#include <deque>

#include "Battle/BattleEvent/Commands.h"

namespace game {

class BattleActor;
class BattleScene;
class BattleUnitActor;

// Commands waiting for the next fixed step, in the order in which they were given. One for an actor who has
// died meanwhile does nothing, and who has been stunned can only die.
class BattleEventManager {
 public:
  explicit BattleEventManager(BattleScene& battle) : battle_(battle) {}

  void SendEvent(BattleEvent event);
  void Update();  // runs all that wait, also those that are given meanwhile

  void CallSoilderByCard(const std::string& playerId, int cardIndex);
  void ReleaseAdjutantSkill(const std::string& playerId, const std::string& skill,
                            const host::Vec3& position);

  // What units ask for. Who is stunned gets nothing; who already does so, or still has a move to come, no
  // second one. A speed ratio of 0.7 slows the first frame of a move, any other does nothing.
  void MoveToTargetPos(BattleUnitActor& unit, const host::Vec3& position, double speedRatio = 1);
  void MoveToFollowTarget(BattleUnitActor& unit, const BattleUnitActor& target, const host::Vec2& offset);
  void ActorStopMove(BattleUnitActor& unit);
  void ActorReleaseSkill(BattleUnitActor& unit, const BattleActor& target);

  // From now on it counts as dead; it dies as the command runs. In a replay units die by the record alone,
  // and fight on until it says so.
  void SetActorDeath(BattleActor& actor, E_SOILDER_STRATEGY_DEATH_TYPE type,
                     const host::Vec3& explosionPosition = host::Vec3(0), double explosionRadius = 0);

 private:
  bool IsDeathWaiting(int actor) const;

  BattleScene& battle_;
  std::deque<BattleEvent> eventQueue_;
};

}  // namespace game
