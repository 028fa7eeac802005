#pragma once

#include <string>

namespace game {

// What the map of the campaign leads to.
namespace LogicCampaign {

void SelectStage(const std::string& stage);  // and opens its screen
void ShowStageReward(const std::string& stage);

// Of the furthest open stage.
std::string GetProgress();   // "2-3"
std::string GetStageName();  // "Chapter:Stage"; "" in the arena
void Continue();

}  // namespace LogicCampaign

}  // namespace game
