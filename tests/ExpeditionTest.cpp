/*
 * Checks that the return button of the campaign window leads to where the player was before: the
 * main window, the tasks or a battle. The way out of a battle passes through the loading screen,
 * so the test waits there instead of looking at once.
 */
#include "UI/Campaign/UI_CampaignBack.h"
#include "host/Widgets.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

using Expedition = BattlePlay;

TEST_F(Expedition, LeadsBackToWhereThePlayerCameFrom) {
  Tap("m_Fight_Btn");
  EXPECT_TRUE(IsShown("UI_CampaignBack"));
  Tap("m_btn_return");
  EXPECT_TRUE(!IsShown("UI_CampaignBack") && IsShown("MainUI_Win"));

  Tap("m_Task_Btn");
  UI_CampaignBack_ShowUI("UI_Campaign");
  Tap("m_btn_return");
  EXPECT_TRUE(!IsShown("UI_CampaignBack") && IsShown("UI_Task"));
  Tap("m_BackBtn");

  Fight("13001");
  UI_CampaignBack_ShowUI("UI_Campaign");
  Tap("m_btn_return");
  EXPECT_TRUE(IsShown("UI_NewLoading"));
  Until(IsShown("MainUI_Win"));
  EXPECT_FALSE(IsShown("UI_CampaignBack"));
}

}  // namespace

}  // namespace game
