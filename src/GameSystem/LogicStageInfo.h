#pragma once

#include <string>
#include <vector>

#include "Data/ConfigData/DropConfigData.h"
#include "Framework/The.h"

namespace game {

class Row;
struct ResourceReward;

// The way into a campaign battle: the chosen stage, the army that goes, and the server's word.
class LogicStageInfo : public OfAccount {
 public:
  void SetSelectTeamIndex(int army);  // 1 to 5; the server keeps it for the next time
  int GetSelectTeamIndex() const { return currentSelectTeam_; }
  void ShowUI();  // the army that went last

  // Whether the player may ask for a fight, or for farming the stage. He is told what speaks against it.
  [[nodiscard]] bool isCanNormalFight() const;
  [[nodiscard]] bool isCanQuickFight() const;
  void SendEnterStageInfo();  // the battle begins with the reply, unless he fights another by then

  static Row GetSelectLevelInfo();  // empty, and logged, without one
  static double GetStageRecommendPower();
  static std::vector<ResourceReward> GetStageResourceReward();  // its gold
  static Drop GetStageRewardDrops();
  static std::string GetStageName();  // "" before a choice

 private:
  void MarkArmies() const;

  int currentSelectTeam_ = 1;
};

}  // namespace game
