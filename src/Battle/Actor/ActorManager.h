#pragma once

#include <memory>
#include <vector>

namespace game {

class BattleActor;
class BattleUnitActor;

// All actors of a battle, in the order of their making.
class ActorManager {
 public:
  ActorManager();
  ~ActorManager();

  BattleUnitActor& AddActor(std::unique_ptr<BattleUnitActor> unit);
  BattleActor& AddActor(std::unique_ptr<BattleActor> building);
  void RemoveActor(BattleUnitActor& unit);  // can be asked for within its own update

  BattleActor* GetActor(int id) const;     // null when there is none
  BattleUnitActor* GetUnit(int id) const;  // the same, null for a building, too

  BattleUnitActor* GetEnemyActor() const;  // the first one; null when there is none

  // Every frame: all of them, and four of the living more thoroughly.
  void Update();
  void ClearAndDestoryAll();

  // A unit that was removed during the present update is still among them; it is dead.
  const std::vector<std::unique_ptr<BattleUnitActor>>& Units() const { return actorList_; }
  const std::vector<std::unique_ptr<BattleActor>>& Buildings() const { return buildingList_; }

 private:
  void Register(BattleActor& actor);

  std::vector<std::unique_ptr<BattleUnitActor>> actorList_;
  std::vector<std::unique_ptr<BattleActor>> buildingList_;
  std::vector<std::vector<BattleActor*>> ranges_;  // by the ten thousands of the id, then by the rest
  std::size_t travelIndex_ = 0;
  bool hasRemoved_ = false;
};

}  // namespace game
