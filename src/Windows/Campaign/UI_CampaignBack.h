#pragma once

#include <string>

namespace game {

// The hub of all modes opens on a tab: "UI_Campaign", "UI_Arena", "UI_DailyDungeon", "UI_SpecOps",
// "UI_Challenge".
void UI_CampaignBack_ShowUI(std::string tab);
void UI_CampaignBack_ShowExploitUI();  // on the armies that farm

}  // namespace game
