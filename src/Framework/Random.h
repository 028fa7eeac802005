#pragma once

#include <cstdint>

namespace game {

// A source of chance. The same seed gives the same draws on every machine, so a battle can be replayed: all
// that changes its course draws from its own, `BattleScene::BattleRandom`. `The<Random>()` is for what is
// only seen.
class Random {
 public:
  void Seed(std::uint64_t seed) { state_ = seed; }

  int Whole(int low, int high);  // both included, all with equal chance; low when high is less
  double Fraction();             // from 0 up to, but never, 1
  double Between(double low, double high) { return low + Fraction() * (high - low); }

 private:
  std::uint64_t Next();

  std::uint64_t state_ = 0;
};

}  // namespace game
