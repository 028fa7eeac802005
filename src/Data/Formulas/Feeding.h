#pragma once

#include <string>
#include <vector>

#include "Data/ConfigData/CostTables.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Global/IdCount.h"

namespace game {

// How a card or a piece of equipment grows by what it is fed. It stops at the last level of its table and at
// one that needs nothing; there, more experience fills the level and no more.
class Feeding {
 public:
  Feeding(const LevelCosts& costs, int grade, int level, std::int64_t exp);

  void Give(IdCount item, std::int64_t itsExp);  // all of it, however far it leads
  // As many units of a stack as the next level takes. One that is worth nothing stays.
  void GiveToNextLevel(IdCount stack, std::int64_t unitExp);

  int Levels() const { return level_ - start_; }  // that it gains
  std::int64_t Given() const { return given_; }   // in experience
  std::int64_t Gold() const { return costs_.GetTotalConsumeGold(start_, Levels(), grade_); }
  std::int64_t Exp() const { return exp_; }    // within the level that it reaches
  std::int64_t Need() const { return need_; }  // of that level
  const std::vector<IdCount>& Plan() const { return plan_; }

 private:
  bool HasNextLevel() const { return need_ > 0 && costs_.Find(level_ + 1); }

  const LevelCosts& costs_;
  int grade_, start_, level_;
  std::int64_t exp_, need_, given_ = 0;
  std::vector<IdCount> plan_;
};

// Soldiers are given whole. Then experience cards, the cheapest first, fill the level that is reached, and no
// further one.
Feeding FeedSoldierCard(const CardData& card, const PlayerCardsData::Cards& fed);

// Pieces that can be worn are given first, then of each stack what the next level takes.
Feeding FeedSoldierEquip(const SoldierEquipData& piece, PlayerEquipsData::Pieces fed);

}  // namespace game
