#pragma once

#include <deque>
#include <string>

#include "Data/PlayerData/DropTip.h"
#include "Framework/SimpleTimer.h"
#include "Framework/The.h"

namespace game {

// Tells the player what he has received outside of a result screen: a line a second, in order of arrival.
class PlayerItemTipLogic : public OfAccount {
 public:
  // While a screen is about to show what comes, lines are dropped for good.
  void SetForbidDropMark(bool on) { isForbidDrop_ = on; }

  void ShowDropTips(const DropTip& tip);

  void ResetData();

 private:
  void ShowTips();

  bool isForbidDrop_ = false;
  std::deque<std::string> tipsList_;
  SimpleTimer timer_;  // of the last line shown
};

}  // namespace game
