#pragma once

#include <memory>
#include <vector>

namespace game {

struct CardData;
struct GeneralData;
class Row;

// What a battle is judged by.
struct BattleFacts {
  double seconds = 0;
  std::int64_t gold = 0;  // spent on cards
  int losses = 0, enemyLosses = 0;
  std::vector<std::shared_ptr<CardData>> cards;  // of the army that fought
  std::shared_ptr<GeneralData> general;          // may be null
};

bool JudgeSingleStar(const Row& condition, const BattleFacts& facts);
// Whether one of the cards is of that type.
bool limitSoliderType(const Row& condition, const BattleFacts& facts);

}  // namespace game
