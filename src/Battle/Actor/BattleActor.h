#pragma once

#include <optional>

#include "Battle/Actor/ActorHud.h"
#include "Battle/BattleEvent/Commands.h"
#include "Global/Enums.h"

namespace game {

class BattleScene;
class BattleUnitActor;

enum class E_BATTLE_ACTOR_TYPE {
  UNIT = 1,
  BASE_BUILDING,
  EGG_BUILDING,
  BREAKING_BUILDING,
  // These have numbers of their own, but are no actors.
  MISSILE,
  TRIGGER,
  BUFF,
  CARD,
};

// Whatever can be found, hit and destroyed in a battle: a unit or a building. Others name it by its id and
// look it up when they need it.
class BattleActor {
 public:
  BattleActor(BattleScene& battle, int id, E_BATTLE_ACTOR_TYPE type, std::optional<E_CAMP> camp)
      : battle(battle), actorId(id), battleActorType(type), camp(camp) {}
  BattleActor(const BattleActor&) = delete;
  BattleActor& operator=(const BattleActor&) = delete;
  virtual ~BattleActor() = default;

  virtual void Update() { hud.Update(); }                // in every frame
  virtual BattleUnitActor* AsUnit() { return nullptr; }  // null for a building
  virtual const BattleUnitActor* AsUnit() const { return nullptr; }
  virtual bool IsDead() const = 0;
  virtual bool IsTarget() const { return !IsDead(); }  // for squads
  virtual void SetDead() {}                            // its death waits in the queue
  virtual void ToDeath(const BattleEventActorDeath& death) = 0;
  virtual void ApplyHpDamage(double amount);  // less than 0 heals
  // Of buildings: one hit of somebody with this attack, and whether a missile ends here.
  virtual void SetHealthAfterTrigger(double /*attack*/) {}
  virtual bool StopsMissiles() const { return true; }
  virtual void Dispose() {}  // gives back what it has of the scene

  host::Vec3 Position() const { return sprite.Position(); }

  BattleScene& battle;
  const int actorId;
  const E_BATTLE_ACTOR_TYPE battleActorType;
  const std::optional<E_CAMP> camp;  // none: eggs and walls belong to nobody

  host::Object sprite;  // what stands in the scene
  double health = 0, currhealth = 0;
  double attack = 0, defense = 0, burnResist = 0, explosionResist = 0;
  bool isWaitEvent = false;  // a move or its death waits in the queue
  ActorHud hud{*this};
};

}  // namespace game
