#pragma once

#include "UI/View.h"

namespace game {

// A figure of this battle beside the player's best on the stage, each with a bar.
struct RecordLine {
  ui::View* in;
  std::string_view nowBarName, nowName, bestBarName, bestName;
  ui::ProgressBar nowBar{in, nowBarName}, bestBar{in, bestBarName};
  ui::Label now{in, nowName}, best{in, bestName};

  // The greater one has a full bar, or as much of it as is shown yet.
  void Compare(double nowValue, double bestValue, double shown = 1) const {
    const bool isGreater = nowValue > bestValue;
    nowBar.SetValue(isGreater ? shown : bestValue > 0 ? nowValue / bestValue * shown : 0);
    bestBar.SetValue(isGreater ? bestValue / nowValue * shown : shown);
  }
};

}  // namespace game
