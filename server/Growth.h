#pragma once

#include <cstdint>

#include "server/Account.h"
#include "server/Tables.h"

namespace server {

// Experience that turns into levels. At the highest level it fills the bar and stays.
struct Growth {
  int level;
  std::int64_t exp;

  template <class Need>  // the experience from a level to the next
  void Add(std::int64_t gained, int highestLevel, Need need) {
    exp += gained;
    while (level < highestLevel && exp >= need(level)) exp -= need(level++);
    if (level >= highestLevel) exp = std::min<std::int64_t>(exp, need(level));
  }
};

constexpr int expToNextLevel = 100;  // of a player, at every level
protomessage::PlayerExpInfo PlayerExp(const Account& account);

// Cards grow no further than their player.
int HighestCardLevel(Tables& tables, const Account& account);
void AddExp(Tables& tables, const Account& account, protomessage::BagSoldierInfo& card, std::int64_t gained);

// The star with which a kind of card begins; growth goes by it.
int FirstStar(Tables& tables, const game::RowId& card);

}  // namespace server
