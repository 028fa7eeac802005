#pragma once

#include <string>
#include <variant>

#include "host/Types.h"

// All that changes the course of a battle travels as one of these commands through its queue.
namespace game {

enum class E_SOILDER_STRATEGY_DEATH_TYPE { NORMAL, BOMB };

struct BattleEventCallSoldier {
  std::string playerId;
  int cardIndex;  // from 1
};

struct BattleEventCastAdjutantSkill {
  std::string playerId, skillID;
  host::Vec3 targetPos{0};
};

// The others name the actor whom they are about.
struct BattleEventMoveTo {
  int actor;
  host::Vec3 targetPos{0};
  double speedRatio = 1;
};

struct BattleEventFollowTarget {
  int actor, target;
  host::Vec2 offset{0};  // beside and before the target
};

struct BattleEventStopMove {
  int actor;
};

struct BattleEventActorReleaseSkill {
  int actor, target;
};

struct BattleEventActorDeath {
  int actor;
  E_SOILDER_STRATEGY_DEATH_TYPE deathType = E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL;
  host::Vec3 explosionPosition{0};
  double explosionRadius = 0;
};

using BattleEvent = std::variant<BattleEventCallSoldier, BattleEventCastAdjutantSkill, BattleEventMoveTo,
                                 BattleEventFollowTarget, BattleEventStopMove, BattleEventActorReleaseSkill,
                                 BattleEventActorDeath>;

}  // namespace game
