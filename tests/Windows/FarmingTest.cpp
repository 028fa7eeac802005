/*
 * Covers sending armies to farm stages: planning a run, watching its clock, stopping it and
 * collecting the loot. SetUp gives the account its won stages before logging in. Farm puts a run
 * that has already begun into both server and client, while Plan opens the window in which a new
 * one is set up. The tests move the clock with Wait and hold answers back between server.Silent()
 * and server.Awake(), to see what happens when the player has moved on in the meantime.
 */
#include "Data/PlayerData/stageDataManger.h"
#include "Data/TeamData/TeamData.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "Net/GlobalSendMessage.h"
#include "Windows/Campaign/LogicCampaign.h"
#include "Windows/Campaign/Pass_award_Win.h"
#include "Windows/Campaign/UI_CampaignBack.h"
#include "enum.pb.h"
#include "host/Clock.h"
#include "host/Widgets.h"
#include "host/headless/Platform.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

// Anna has won the first stages. A round takes 700 seconds, costs 30 and brings 100 gold.
struct Farming : BattlePlay {
  void SetUp() override {
    // Play::SetUp is called directly and LogIn comes last, so that the records below are in the
    // account when the player enters.
    Play::SetUp();
    server::Account& anna = server.AccountOf("anna");
    anna.normalStage = 13003;
    for (const int stage : {13001, 13002, 13003}) {
      protomessage::StageProgressInfo& record = anna.stageRecords[stage];
      record.set_id(stage);
      record.set_star(3);
      record.set_mintime(100);
      record.set_mincost(30);
    }
    LogIn();
  }

  // The army is on its way already, and has so many seconds left.
  void Farm(int stage, int army, int seconds) {
    // The server counts armies from 0 and TeamData from 1, hence army - 1 here and plain army
    // below. The start is set back from now: with 90 seconds left, a run of 3600 began 3510
    // seconds ago.
    server::Account& anna = server.AccountOf("anna");
    anna.lootings.push_back({.id = int(anna.lootings.size()) + 1,
                             .stage = stage,
                             .army = army - 1,
                             .begin = host::WallClock() - (3600 - seconds) * 1000,
                             .seconds = 3600,
                             .rounds = 5,
                             .gold = 350});
    anna.armies[army - 1].set_state(protomessage::ON_HOOK);
    // The client's own records are set by hand because no CSOnHook was sent that would have led to
    // them. The request that follows fetches the run itself.
    The<TeamData>().SetTeamState(army, protomessage::ON_HOOK);
    The<stageDataManger>().onHookStageIdList.push_back(std::to_string(stage));
    GlobalSendMessage::CSOpenOnHookView();
    Wait(0.1);
  }

  void Plan(const char* stage) {
    // The window opens only after the server has answered, so callers can read it once the wait is
    // over.
    LogicCampaign::SelectStage(stage);
    Tap("m_quick_fight_Btn");
    Wait(0.1);
  }
  std::string Rounds() { return Text("m_Loot_Rounds_Number") + " for " + Text("m_Gold_Cost_Number"); }
};

TEST_F(Farming, LeadsBackToWhereThePlayerCameFrom) {
  Tap("m_Fight_Btn");
  EXPECT_TRUE(IsShown("UI_CampaignBack"));
  const auto mark = host::FindObject("m_BattleUIBottom").GetComponent<host::TabSelectMarkAnimation>();
  for (const char* tab : {"m_Challenge_btn", "m_Campaign_btn"}) {
    Tap(tab);
    EXPECT_EQ(mark.Button(), tab);
  }
  Tap("m_btn_return");
  EXPECT_TRUE(!IsShown("UI_CampaignBack") && IsShown("MainUI_Win"));

  Tap("m_Task_Btn");
  // The way back depends on what was open before: the main window above, the tasks here, and after
  // a battle the main window again, by way of the loading screen.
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

TEST_F(Farming, AnArmyFarmsForAsLongAsThePlayerSays) {
  Plan("13002");
  // Going to another stage closes the plan, since it was made for the stage left behind.
  Tap("m_Last_Btn");
  EXPECT_FALSE(IsShown("UI_Plunder"));
  server.Silent();
  // The answer for 13002 is held back until the player has returned to 13001. Coming late, it must
  // not open a plan for the wrong stage.
  for (const char* button : {"m_Next_Btn", "m_quick_fight_Btn", "m_Last_Btn"}) Tap(button);
  server.Awake();
  Wait(0.1);
  EXPECT_FALSE(IsShown("UI_Plunder"));
  server.Silent();
  // The same with the team editor: a late answer must not cover it or close it.
  for (const char* button : {"m_quick_fight_Btn", "m_EditorTeamBtn"}) Tap(button);
  server.Awake();
  Wait(0.1);
  EXPECT_TRUE(IsShown("UI_SelectSodier"));
  Tap("m_quick_fight_Btn");
  Wait(0.1);
  EXPECT_EQ(host::FindObject("m_GeneralIcon").GetComponent<host::Sprite>().Color(), host::Color());
  // The plan starts with one hour: 3600 / 700 gives 5 whole rounds, at 30 each 150. Four hours
  // give 14400 / 700, which is 20 rounds for 600.
  EXPECT_EQ(Rounds(), "5 for 150");
  EXPECT_EQ(Text("m_Grid[1]/item_count"), "350");
  Tap("m_Cost_4Hours_Btn");
  EXPECT_EQ(Rounds(), "20 for 600");
  Received();
  Tap("m_Begin_Btn");
  Wait(0.1);
  // Army 1 goes out as firstArmyID 0. The list of runs is requested right after the order, so that
  // the new run appears in it.
  EXPECT_EQ(Received(),
            "CSOnHook {chapterID: 14001 stageID: 13001 firstArmyID: 0 hourNum: 4}\nCSOpenOnHookView {}\n");
  EXPECT_TRUE(HasText("The army has set out"));
  EXPECT_FALSE(IsShown("UI_Plunder"));
  const auto army = host::FindObject("m_Team_Btn1").FindChild("BackGround").GetComponent<host::Sprite>();
  EXPECT_EQ(army.SpriteName(), "Team_Loot");
  Tap("m_Team_Btn2");
  Tap("m_quick_fight_Btn");
  EXPECT_TRUE(HasText("An army is already at this stage"));

  Plan("13002");
  EXPECT_FALSE(IsShown("UI_Plunder"));
  // Stage 13002 is free, so this refusal concerns the army, while the one before concerned the
  // stage.
  Tap("m_Team_Btn1");
  Tap("m_quick_fight_Btn");
  EXPECT_TRUE(HasText("The army is away"));
}

TEST_F(Farming, AnArmyNeedsTimeForARound) {
  // A round takes 600 seconds more than the best time of the stage, so the message carries the
  // wanted length less 600.
  const auto roundTakes = [&](int seconds) {
    Hear("SCInitStageInfo",
         fmt::format("normalChapterInfos {{id: 14001 stageInfos {{id: 13001 minTime: {}}}}}", seconds - 600));
    Plan("13001");
  };
  roundTakes(5000);
  // One hour is too short for a round of 5000 seconds, so the plan starts with four: 14400 / 5000
  // gives 2. Tapping one hour is refused and leaves that choice as it was.
  EXPECT_EQ(Rounds(), "2 for 60");
  Tap("m_Cost_1Hours_Btn");
  EXPECT_TRUE(HasText("Not enough time for one round"));
  EXPECT_EQ(Rounds(), "2 for 60");

  roundTakes(10 * 60 * 60);
  // At ten hours a round, four hours hold none either. The plan then starts empty and cannot
  // begin, although 24 hours, once tapped, hold two rounds.
  EXPECT_EQ(Rounds(), "0 for 0");
  Received();
  Tap("m_Begin_Btn");
  EXPECT_EQ(Received(), "");
  Tap("m_Cost_24Hours_Btn");
  EXPECT_EQ(Rounds(), "2 for 60");
}

TEST_F(Farming, ARunEndsWhileThePlayerIsElsewhere) {
  Farm(13001, 1, 90);
  Wait(30);
  Leave();
  // Leaving the game schedules a notification for the end of the run: 90 - 30 = 60 seconds, give
  // or take the short waits.
  EXPECT_NEAR(host::headless::platform().notifications.at(101).delay, 60, 1);
  Return();
  EXPECT_FALSE(IsVisible("m_Plunder_Bg"));
  Tap("m_Fight_Btn");
  EXPECT_FALSE(IsVisible("m_LootMark"));
  Leave();
  // The last 60 seconds pass while the game is in the background, so the marks have to be right on
  // return without a countdown having been watched.
  Wait(61);
  Return();
  Wait(0.1);
  EXPECT_TRUE(IsVisible("m_LootMark"));
  Tap("m_btn_return");
  EXPECT_TRUE(IsVisible("m_Plunder_Bg"));
  Tap("m_Down_Open_Btn");
  EXPECT_EQ(Text("m_reminder_content"), "Army 1 has finished its battles");

  // One second of the run is left, and the wait of two goes past its end.
  server.AccountOf("anna").lootings[0].begin = host::WallClock() - 3599 * 1000;  // its clock goes after
  GlobalSendMessage::CSOpenOnHookView();
  Wait(2);
  EXPECT_TRUE(HasText("Army 1 has finished its battles"));  // another notice would close the drawer
}

TEST_F(Farming, LootIsCollectedFromAllWhoHaveFinished) {
  Farm(13001, 1, 10);
  Tap("m_Fight_Btn");
  Tap("m_Exploit_btn");
  Wait(0.1);
  EXPECT_EQ(Text("teamNum") + " " + Text("Title") + " " + Text("leftTime"),
            "1 Stage 13001 Time left 00:00:09");
  EXPECT_EQ(Text("ItemGrid[1]/item_count"), "350");
  Tap("m_btn_claimAll");
  // Nothing has finished yet, so the button sends no request.
  EXPECT_FALSE(WasSent("CSGetAllOnHookAward"));
  Wait(10);
  EXPECT_EQ(Text("leftTime") + " " + Text("m_AccomplishedCount"), "Finished 1");
  // The player is looking at the list of runs, and no broadcast is made of what it already shows.
  EXPECT_FALSE(The<MainSceneModuleBroadcastPreview>().Current());

  // Equal items are added up, but only with the same star: the two cards of one star make 2, and
  // the card of two stars keeps a cell of its own. Gold takes the first cell.
  server.Answer("SCGetAllOnHookAward",
                "code: SUCCESS onHookID: 1 goldNum: 500 "
                "dropItemInfos {dropType: 'SOLDIER_CARD' templateId: 101001 star: 1 color: 1 count: 1} "
                "dropItemInfos {dropType: 'MATERIAL' templateId: 25001 star: 1 color: 1 count: 3} "
                "dropItemInfos {dropType: 'SOLDIER_CARD' templateId: 101001 star: 1 color: 1 count: 1} "
                "dropItemInfos {dropType: 'SOLDIER_CARD' templateId: 101001 star: 2 color: 1 count: 1}");
  Tap("m_btn_claimAll");
  Wait(0.1);
  std::string counts;
  for (int cell = 1; cell <= 4; ++cell)
    counts += Text(fmt::format("UI_Onhang_Clearn/m_Grid[{}]/item_count", cell)) + " ";
  EXPECT_EQ(counts, "500 2 3 1 ");
  Tap("UI_Onhang_Clearn/m_Sure_Btn");
  EXPECT_TRUE(HasText("No army is farming"));
  EXPECT_FALSE(IsVisible("m_LootMark"));
  EXPECT_TRUE(The<stageDataManger>().onHookStageIdList.empty());
  Tap("m_btn_return");
  EXPECT_TRUE(IsShown("UI_CampaignBack") && !IsShown("UI_Exploit"));
}

// Whatever happens to one run, the others go on without a jump.
TEST_F(Farming, ARunIsStoppedOrCollectedAlone) {
  Farm(13001, 1, 90);
  Farm(13002, 2, 60);
  Farm(13003, 3, 0);
  UI_CampaignBack_ShowExploitUI();
  const auto time = [&](int run) { return Text(fmt::format("m_table[{}]/leftTime", run)); };
  EXPECT_EQ(time(3), "Time left 00:00:00");
  // The fraction keeps the clocks away from a whole second. With the short waits in Farm, run 1
  // has about 59.5 seconds left and shows 59.
  Wait(30.2);
  EXPECT_EQ(time(1) + ", " + time(3), "Time left 00:00:59, Finished");

  Tap("m_table[3]/m_BtnClaim");
  Wait(0.1);
  Tap("UI_Onhang_Clearn/m_BackBtn");
  EXPECT_EQ(time(1) + ", " + time(2), "Time left 00:00:59, Time left 00:00:29");

  Tap("m_table[2]/m_BtnStop");
  EXPECT_TRUE(HasText("If you stop now, you lose the loot. Stop?"));
  Tap("MessageBox_Win/m_Sure_Btn");
  Wait(0.1);
  EXPECT_EQ(time(1), "Time left 00:00:59");
  EXPECT_EQ(Text("m_progressCount"), "1");
  EXPECT_FALSE(The<TeamData>().IsTeamHooking(2));
  EXPECT_EQ(The<stageDataManger>().onHookStageIdList, std::vector<std::string>{"13001"});

  Tap("m_BtnStop");
  // Run 1 ends while the question is still open. Agreeing then must not send a stop, so the count
  // stays at the one sent for run 2.
  Wait(60);
  Tap("MessageBox_Win/m_Sure_Btn");
  Wait(0.1);
  EXPECT_EQ(server.Received("CSStopOnHook"), 1);
  EXPECT_EQ(time(1), "Finished");
}

TEST_F(Farming, LootIsShownWhereverThePlayerIs) {
  Farm(13001, 1, 0);
  Farm(13002, 2, 0);
  UI_CampaignBack_ShowExploitUI();
  Wait(0.1);
  server.Silent();
  for (const char* run : {"m_table[1]", "m_table[2]"}) {
    Tap(std::string(run) + "/m_BtnClaim");
    // The connection breaks before the claim is answered. The server is silenced again before the
    // player reconnects, so both claims are still unanswered when the loop ends.
    server.Cut();
    Until(IsShown("UI_Login_remind"));
    server.Silent();
    Tap("UI_Login_remind/m_Btn");
    Until(!IsShown("UI_Net_Loading"));
  }
  for (const char* button : {"m_btn_return", "m_Exploit_btn", "m_btn_return", "m_btn_return"}) Tap(button);
  server.Awake();
  Until(IsShown("UI_Onhang_Clearn"));
  // The loot of both runs comes in one window, 2 * 350, although the player has left the list by
  // now.
  EXPECT_EQ(Text("UI_Onhang_Clearn/m_Grid[1]/item_count"), "700");
  Tap("UI_Onhang_Clearn/m_Sure_Btn");
  EXPECT_FALSE(IsVisible("m_Plunder_Bg"));
  EXPECT_TRUE(The<stageDataManger>().onHookStageIdList.empty());
  // The message carries the new total. The notice tells the difference from the 1000 the player
  // had.
  Hear("SCCurrencyChange", "currency {type: DIAMOND value: 1007}");
  Until(HasText("Received Diamonds x7"));
}

TEST_F(Farming, ABoxIsLookedInto) {
  Pass_award_WinInitUI("22003");
  EXPECT_EQ(Text("m_Grid[5]/item_count"), "20");
  Tap("m_Sure_Btn");
  EXPECT_FALSE(IsShown("Pass_award_Win"));
}

}  // namespace

}  // namespace game
