#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "GameSystem/Guide/GuideConditions.h"
#include "Global/Enums.h"

namespace game {

// A step of the newbie guide, as a run looks at it in every frame.
struct GuideStep {
  explicit GuideStep(const Row& row);

  E_NewbieGuide_Type type;
  E_NewbieGuide_OpType touch;
  std::string window;               // on which it comes up; without one it only runs its script
  std::vector<std::string> target;  // the key of its widget; empty for none

  E_Logic_Condition_Type condition;  // of a step that isn't needless
  ConditionParam trigger, completion;
  std::optional<int> completeSection;  // the stage that lies open once the step's own one is won

  E_Logic_Script script;  // unlocks something once the step is due, or moves the camera as it comes up
  std::string scriptParam;
  bool needsReport;  // the server has to confirm it
  bool keepsCover;   // which stays from the step before
};

}  // namespace game
