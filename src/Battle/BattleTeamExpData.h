#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class BattlePlayerTeamData;

// What the player and his cards knew when a battle began, for the screen that shows what it taught them.
class BattleTeamExpData {
 public:
  void SetOldExp(const BattlePlayerTeamData& team);
  void Clear() { *this = {}; }

  struct Player {
    int Level = 0;
    std::int64_t Exp = 0, MaxExp = 0;
  };
  const Player& GetPlayerData() const { return player_; }

  struct Card {
    std::string ID;
    int OldLevel = 0;
    std::int64_t OldExp = 0;
    int newLevel = 0;
    std::int64_t newExp = 0;
  };
  std::vector<Card> GetBattleTeamExpData() const;  // up to the first card that the player has no more

 private:
  Player player_;
  std::vector<Card> cards_;
};

}  // namespace game
