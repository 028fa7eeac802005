#pragma once

#include "Framework/The.h"

namespace game {

class Row;

// The ladder of challenges. Each stage comes with its own army; the one after the last victory is open, and
// whatever was won once can be fought again.
class ChallengeManager : public OfAccount {
 public:
  void SetCurNoPass(int stage);  // the first that isn't won yet; -1: all are; 0 changes nothing
  bool IsPassed(const Row& stage) const;
  bool IsOpen(const Row& stage) const;  // none before the server has told

  static void EnterBattle(const Row& stage);

 private:
  int curNoPass_ = 0;
};

}  // namespace game
