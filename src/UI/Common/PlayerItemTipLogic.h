#pragma once

#include <deque>
#include <string>

#include "Data/PlayerData/DropTip.h"
#include "Framework/SimpleTimer.h"
#include "Framework/The.h"
#include "Net/Question.h"

namespace game {

// Tells the player what he has received outside of a result screen: a line a second, in order of arrival.
class PlayerItemTipLogic : public OfAccount {
 public:
  // While a screen is about to show what comes, lines are dropped for good. It may never be shown.
  void SetForbidDropMark(bool on) {
    screen_.End();
    if (on) screen_.Ask();
  }

  void ShowDropTips(const DropTip& tip);

  void ResetData();

 private:
  void ShowTips();

  Question screen_;
  std::deque<std::string> tipsList_;
  SimpleTimer timer_;  // of the last line shown
};

}  // namespace game
