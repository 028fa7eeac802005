#pragma once

#include <set>

#include "server/Items.h"
#include "server/Player.h"

namespace server {

// What a player wins, and how the game hears of it: currencies last, everything else in one message before
// them. Experience for soldiers goes to each of the fighters, which are ids of cards.
class Winnings {
 public:
  explicit Winnings(Player& player);

  void Add(const std::vector<Item>& items, const std::vector<std::string>& fighters = {});
  void Tell();  // once, after all is added

 private:
  // Gives the items in this one: of a gift, or of the gifts for new levels.
  std::vector<Item> AddOne(const Item& item, const std::vector<std::string>& fighters);
  std::vector<Item> AddPlayerExp(std::int64_t gained);
  void AddBuff(int id);

  Player& player_;
  Account& account_;
  Tables& tables_;

  protomessage::BagInfo bag_;
  std::set<std::string> trained_;
  std::map<protomessage::ProtoCurrency, std::int64_t> currencies_;
  std::vector<protomessage::BuffInfo> buffs_;
  std::vector<int> armies_;  // that new levels have opened
};

void Win(Player& player, const std::vector<Item>& items, const std::vector<std::string>& fighters = {});

// What a battle brought. The victory screen lists what it is told before the result.
struct Spoils {
  std::vector<Item> items;
  std::int64_t gold = 0, cost = 0;    // cost: what calling the cards took
  std::vector<std::string> fighters;  // ids of cards
};
void Award(Player& player, Spoils spoils);
std::int64_t Spent(Account& account, std::int64_t cost);  // no more than the player has
void PayForCards(Player& player, std::int64_t cost);      // after a defeat

}  // namespace server
