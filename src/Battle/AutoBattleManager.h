#pragma once

#include <cstddef>
#include <vector>

namespace game {

class BattlePlayerData;

// Plays a side of the arena whose player isn't there. It asks for cards and skills as the battle screen does
// for the player.
class AutoBattleManager {
 public:
  explicit AutoBattleManager(BattlePlayerData& playerData);

  void Update();  // in every fixed step

 private:
  void AutoBornCard();

  BattlePlayerData& playerData_;
  std::vector<int> cards_;  // in the order in which they are called; they count from 1
  std::size_t next_ = 0;
};

}  // namespace game
