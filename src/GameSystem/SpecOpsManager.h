#pragma once

#include <map>

#include "Framework/The.h"
#include "GameSystem/CommonArmy.h"

namespace protomessage {
class SCOpenSpecialOpsView;
}

namespace game {

class Row;

// Special operations: chapters of stages, one for each difficulty. How far the player has come counts for all
// chapters of a type.
class SpecOpsManager : public OfAccount {
 public:
  struct Progress {
    int unlockLevel = 0, choosedLevel = 0;  // difficulties: the highest that is open, and the last choice
  };
  void ParseSpecInfoFromServer(const protomessage::SCOpenSpecialOpsView& view);
  Progress GetProgress(const Row& chapter) const;  // nothing is open before the server has told

  void EnterBattle(const Row& stage) const;

  CommonArmy army{protomessage::BATTLE_SPECIAL_OPS_TYPE};

 private:
  std::map<int, Progress> progress_;  // by type
};

}  // namespace game
