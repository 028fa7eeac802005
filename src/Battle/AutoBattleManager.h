#pragma once

#include <cstddef>
#include <vector>

namespace game {

class BattlePlayerData;
class BattleScene;
class BattleUnitActor;
struct BattleSkill;

// Plays a side of the arena whose player isn't there. It asks for cards and skills as the battle screen does
// for the player.
class AutoBattleManager {
 public:
  AutoBattleManager(BattleScene& battle, BattlePlayerData& playerData);

  void Update();  // in every fixed step

 private:
  void AutoBornCard();
  void AutoReleaseSkills();
  const BattleUnitActor* TargetOf(const BattleSkill& skill) const;
  const BattleUnitActor* GetAutoReleaseTarget(bool isForOwnSide) const;

  BattleScene& battle_;
  BattlePlayerData& playerData_;
  std::vector<int> cards_;  // in the order in which they are called; they count from 1
  std::size_t next_ = 0;
};

}  // namespace game
