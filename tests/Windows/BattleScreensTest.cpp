/*
 * Takes battles to their end, or breaks them off, and follows the screens that come next: the
 * steps of a victory, level-ups, rewards, defeat, pause and retry. A test first shapes the account
 * or the server's next answer, then enters with Fight and ends with Win, Lose or a tap, and walks
 * on by pressing the screens' own buttons. The order matters: answers are set before the request
 * that fetches them, and account changes are followed by Restart and LogIn where the client has to
 * load them. Silent and Awake hold replies back and let them go, to test what arrives late.
 */
#include "Battle/Actor/BattleBaseBuildingActor.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/PlayerData/PlayerData.h"
#include "UI/GuiEventMgr.h"
#include "Windows/Campaign/LogicCampaign.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

using namespace protomessage;

using BattleScreens = BattlePlay;

// A victory gives 50 experience, and a level takes 100.
TEST_F(BattleScreens, AStageIsWonByPlaying) {
  // 60 + 50 makes 110, past the 100 that a level takes, so this one victory leads from level 5 to
  // level 6.
  server.AccountOf("anna").exp = 60;
  Restart();
  LogIn();
  Tap("m_Fight_Btn");
  Tap("m_StageGrid[1]");
  Tap("UI_StageInfo/m_Fight_btn");
  AwaitStart();
  Tap("m_soldier1");
  Until(IsShown("UI_BattlePass"));
  Tap("m_btn_Update");
  EXPECT_GT(The<stageDataManger>().getStageInfo("13001")->minTime, 5);
  for (int step = 0; step < 3; ++step) Tap("m_btn_next");
  EXPECT_EQ(Text("m_LevelUp_Label"), "Level 6!");
  Tap("UI_Player_LevelUp/m_btn_next");
  Wait(0.1);
  EXPECT_EQ(Text("m_Pass_Name"), "1-2\nStage 13002");
}

TEST_F(BattleScreens, AVictoryComesInThreeSteps) {
  server::Account& anna = server.AccountOf("anna");
  // 20 + 50 = 70 stays below 100, so the first victory leads straight to the next stage. The
  // second makes 120, which is level 6 with 20 left.
  anna.exp = 20;
  for (SoldierEquipInfo& piece : anna.equipment) piece.set_soldierid(anna.cards.front().itemid());
  Restart();
  LogIn();
  Fight("13001");
  Wait(10.1);
  Win();
  // The numbers run up from zero after a victory, so they need a moment before they can be read.
  Wait(1);
  EXPECT_EQ(Text("m_lbl_timeNs") + " " + Text("m_lbl_timeHs"), "00:00:10 00:00:10");
  for (int step = 0; step < 3; ++step) Tap("m_btn_next");
  EXPECT_TRUE(IsShown("UI_StageInfo"));
  EXPECT_EQ(The<stageDataManger>().CurrentSelectLevel, "13002");

  // The second one is quicker.
  Fight("13001");
  Tap("m_soldier1");
  Wait(5.1);
  Tap("m_btn_pause");
  EXPECT_EQ(Text("m_lbl_timeN") + " " + Text("m_lbl_timeH"), "00:00:05 00:00:10");
  // The first victory was won without calling a soldier, hence 0 beside the 17 spent now.
  EXPECT_EQ(Text("m_lbl_coinN") + " " + Text("m_lbl_coinH"), "17 0");  // a piece saves 1
  EXPECT_TRUE(HasValue("m_PBtimeH", "1"));
  Back();
  Tap("m_btn_cancel");
  Tap("m_btn_Continue");
  Win();
  // Read at once, before the numbers have begun to run up.
  EXPECT_EQ(Text("m_lbl_timeHs"), "00:00:00");
  Wait(1);
  // The old best of 10 seconds is still shown next to the quicker 5. The new record takes its
  // place when m_btn_Update sends it to the server.
  EXPECT_EQ(Text("m_lbl_timeNs") + " " + Text("m_lbl_timeHs"), "00:00:05 00:00:10");
  Tap("m_btn_Update");
  Until(WasSent("CSUpdateStageRecord"));
  EXPECT_NEAR(The<stageDataManger>().getStageInfo("13001")->minTime, 5, 0.2);
  EXPECT_EQ(The<stageDataManger>().getStageInfo("13001")->star, 3);

  Tap("m_btn_next");
  // The screen starts from the state before the victory, 70 of 100, and fills up to level 6 while
  // the test holds the tooltip open.
  EXPECT_EQ(Text("m_lbl_lv") + ": " + Text("m_lbl_exp"), "5: 70/100");
  EXPECT_EQ(Text("m_dropGrd[1]/_Name") + Text("m_dropGrd[1]/_Number"), "Gold100");
  Press("m_dropGrd[2]");
  Wait(0.6);
  EXPECT_TRUE(IsShown("UI_ToolTips"));
  Release();
  Wait(2);
  EXPECT_EQ(Text("m_lbl_lv") + ": " + Text("m_lbl_exp"), "6: 20/100");

  Tap("m_btn_next");
  const std::string card = "m_step3/Grid[1]/";
  EXPECT_TRUE(HasValue(card + "i_lv", "3"));
  Wait(3);
  EXPECT_EQ(Text(card + "i_lv") + ": " + Text(card + "i_lbl_exp"), "4: 0/400");

  Tap("m_btn_next");
  EXPECT_FALSE(IsShown("UI_BattlePass"));
  EXPECT_EQ(Text("m_LevelUp_Label") + Text("m_Add_Bujizhongxin"), "Level 6!(+600)");
  // The stage window waits until the level-up has been closed; both at once would cover one
  // another.
  EXPECT_FALSE(IsShown("UI_StageInfo"));
  Tap("UI_Player_LevelUp/m_btn_next");
  Wait(0.1);
  EXPECT_TRUE(IsShown("UI_StageInfo"));
  EXPECT_EQ(The<stageDataManger>().CurrentSelectLevel, "13002");
}

TEST_F(BattleScreens, TheHighestLevelHasNoCap) {
  // A maxExp of -1 marks a level with no next one, so there is no total to divide by or count
  // towards.
  Hear("SCUpdateExp", "playerExp { level: 10 exp: 20 maxExp: -1 }");
  Fight("13001");
  // The answer is set before Win, which sets off the request for the drops.
  server.Answer("SCRefreshBagByDrop", "bagInfo { playerExp { level: 10 exp: 70 maxExp: -1 } }");
  Win();
  Tap("m_btn_next");
  Journal();
  Wait(0.1);
  EXPECT_EQ(Text("m_lbl_exp"), "Highest level");
  // The counting sound must both start and stop within this tenth of a second, although there is
  // no bar to fill; otherwise it would go on in its loop.
  EXPECT_NE(Asked("PlayLoopSound"), "");
  EXPECT_NE(Asked("Stop "), "");
}

TEST_F(BattleScreens, RewardsOfTasksComeBeforeTheNewLevel) {
  Fight("13001");
  // The new level and the two finished tasks arrive in the middle of the battle and are kept until
  // the victory screens are through.
  Hear("SCUpdateExp", "playerExp {exp: 9 level: 6 maxExp: 100}");
  // The same task is reported twice on purpose: two reports give two reward windows, one after the
  // other.
  for (int task = 0; task < 2; ++task)
    Hear("SCTaskUpdate", "taskList {taskID: 27003 taskState: Task_State_Type_Complete_Rewarded}");
  Win();
  for (int step = 0; step < 3; ++step) Tap("m_btn_next");
  for (int task = 0; task < 2; ++task) {
    EXPECT_EQ(Text("UI_TaskRewards/m_Name"), GetText("270030"));
    Tap("m_Amazing_Btn");
    Wait(0.1);
  }
  EXPECT_FALSE(IsShown("UI_StageInfo"));
  Tap("UI_Player_LevelUp/mask");
  Wait(0.1);
  EXPECT_TRUE(IsShown("UI_StageInfo"));
}

TEST_F(BattleScreens, NobodyIsStuckBehindTheLastStage) {
  // Taken from the released chapters in the configuration, so the test still holds when stages are
  // added.
  const std::string last = The<MapConfigData>().GetReleasedChapterList().back().List("Group").back();
  server.AccountOf("anna").normalStage = ToWhole(last);
  Fight(last);
  Win();
  for (int step = 0; step < 3; ++step) Tap("m_btn_next");
  EXPECT_TRUE(HasText("The campaign is complete"));
  EXPECT_TRUE(IsShown("UI_StageInfo"));
  EXPECT_EQ(The<stageDataManger>().CurrentSelectLevel, last);

  // The server accepts the victory but leaves the player at 13001, so 13002 can't be entered. The
  // victory screen stays, and one more tap leads to the campaign map.
  server.Answer("SCStageClear", "code: SUCCESS currentNormalStageID: 13001");
  Fight("13001");
  Win();
  for (int step = 0; step < 3; ++step) Tap("m_btn_next");
  EXPECT_TRUE(HasText("The next stage is not open yet"));
  EXPECT_TRUE(IsShown("UI_BattlePass"));
  Tap("m_btn_next");
  EXPECT_TRUE(IsShown("UI_Campaign"));
}

TEST_F(BattleScreens, NoOtherStaysBeneathABattle) {
  const char* screens[] = {"UI_Task", "UI_CampaignBack", "UI_Single_EditorTeam"};
  for (const char* screen : screens) Show(screen);
  Fight(BattleOf(BATTLE_ARENA_TYPE));
  for (const char* screen : screens) EXPECT_FALSE(IsShown(screen)) << screen;
}

TEST_F(BattleScreens, EachModeHasItsWayBack) {
  // steps is the number of taps through the victory screens before the mode's own page comes up.
  const struct Case {
    ProtoBattleType mode;
    int steps;
    const char* page;
    bool hasRetry;
  } cases[] = {{BATTLE_GUERDON_TYPE, 2, "UI_DailyDungeon", false},
               {BATTLE_SPECIAL_OPS_TYPE, 2, "UI_SpecOps", false},
               {BATTLE_CHALLENGE_TYPE, 1, "UI_Challenge", true}};
  for (const Case& test : cases) {
    SCOPED_TRACE(test.page);
    Fight(BattleOf(test.mode));
    Tap("m_btn_pause");
    EXPECT_FALSE(HasText("None"));
    EXPECT_EQ(IsVisible("m_btn_Retry"), test.hasRetry);
    Tap("m_btn_Continue");
    Win();
    for (int step = 0; step < test.steps; ++step) Tap("m_btn_next");
    EXPECT_TRUE(IsShown(test.page));

    // Its reply is late, and so is that to an older question.
    server.Silent();
    // An ordinary stage is asked for while the server is silent, and then a battle of another mode
    // is fought. When both replies arrive late, the defeat must still lead back to the page of
    // that mode.
    LogicCampaign::SelectStage("13001");
    Tap("UI_StageInfo/m_Fight_btn");
    Fight(BattleOf(test.mode));
    Battle().result.SetBattleResult(false);
    Wait(0.1);
    Hide("UI_Net_Waiting");  // as a reconnect does
    Tap("m_btn_pause");
    server.Awake();
    Until(IsShown("UI_BattleFail"));
    Tap("m_btn_base");
    EXPECT_TRUE(IsShown(test.page));
  }
  // The dungeon page was shown twice, after the victory and after the defeat, yet its list was
  // asked for once.
  EXPECT_EQ(server.Received("CSOpenGuerdonEctypeView"), 1);
}

TEST_F(BattleScreens, ADefeatShowsWhatMayHelp) {
  const std::pair<const char*, const char*> ways[] = {{"m_btn_card", "UI_Soldier_Blank"},
                                                      {"m_btn_general", "UI_General_Exhibition"},
                                                      {"m_btn_team", "UI_StageInfo"},
                                                      {"m_btn_base", "UI_StageInfo"}};
  for (const auto& [button, window] : ways) {
    Fight("13001");
    Tap("m_btn_pause");
    // Giving up from the pause screen counts as a defeat.
    Tap("m_btn_Quit");
    Until(IsShown("UI_BattleFail"));
    Tap(button);
    EXPECT_TRUE(IsShown(window)) << button;
    EXPECT_TRUE(IsShown("UI_StageInfo"));
  }
  Show("UI_BattleFail");
  // The back handler is reached by its event name, with the window as its argument, and leads to
  // the base scene.
  The<LuaEventManager>().Brocast(WidgetEvent("UI_BattleF_bp_Back_Handler"),
                                 host::FindObject("UI_BattleFail"));
  Until(IsLoaded("mainscene_01"));
}

// Its base is about to fall, and the server takes its time.
TEST_F(BattleScreens, WhoFightsAgainLeavesNoResult) {
  Fight("13001");
  Wait(5);
  Tap("m_btn_pause");
  // Silence begins before the retry, so the old battle is still there while the request for the
  // new one waits.
  server.Silent();
  Journal();
  Tap("m_btn_Retry");
  EXPECT_TRUE(IsShown("UI_StageInfo"));
  EXPECT_NE(Asked("StopAllLoopSound"), "");
  // Twice the full health as damage fells every base in the abandoned battle. No result may
  // follow, which the missing CSStageClear confirms below.
  for (const auto& base : Battle().actors.Buildings())
    static_cast<BattleBaseBuildingActor&>(*base).SetHealthAfterTrigger(base->health * 2);
  Wait(5);
  server.Awake();
  Wait(0.1);
  Until(IsShown("UI_Battle"));
  Wait(5);
  // The old battle had already run 5 seconds, so a smaller time proves that the clock began anew.
  EXPECT_LT(Battle().GetTime(), 5);
  // One request for the first battle and one for the retry.
  EXPECT_EQ(server.Received("CSEnterStage"), 2);
  EXPECT_FALSE(WasSent("CSStageClear"));

  server.Answer("SCEnterStage", "code: CODE_PVE_STAGE_WRONG_STAGE_ID");
  Tap("m_btn_pause");
  Tap("m_btn_Retry");
  Wait(0.1);
  EXPECT_TRUE(IsShown("UI_StageInfo"));

  Fight(BattleOf(BATTLE_CHALLENGE_TYPE));
  Lose();
  // What was sent so far is dropped, so the check below concerns the new challenge alone, which
  // starts without asking to enter a stage.
  server.Forget();
  Tap("m_btn_rechallenge");
  Until(IsShown("UI_Battle"));
  EXPECT_FALSE(WasSent("CSEnterStage"));
}

TEST_F(BattleScreens, ABattleCanBeStartedByHand) {
  BattleManager_EnterBattle(BattleOf(BATTLE_PVE_TYPE));
  Until(IsShown("UI_Battle"));
  Hide("UI_Battle");
  Show("UI_Pause");
  Tap("m_btn_Start");
  Wait(1);
  EXPECT_TRUE(IsShown("UI_Pause"));
  // A second into the countdown the figure still stands at 3.
  EXPECT_EQ(host::FindObject("m_tween_Num").GetComponent<host::Sprite>().SpriteName(), "time3");
  Until(!IsShown("UI_Pause"));
  Wait(5);
  // The battle's clock starts when the countdown closes, so the seconds spent on the countdown
  // aren't part of the 5.
  EXPECT_NEAR(Battle().GetTime(), 5, 0.1);
  Tap("m_soldier1");
  Show("UI_Battle");
  Tap("m_soldier1");
}

TEST_F(BattleScreens, TheStarsOfTheChosenStageAreExplained) {
  // The window takes no argument and explains the stage chosen here, so the choice has to come
  // first.
  The<stageDataManger>().SelectStage("13001");
  Show("UI_SecretTelegram");
  EXPECT_EQ(Text("m_missionExplain1Stars") + Text("m_missionExplain3Stars"),
            "Win the battleLose at most 2 soldiers");
  Tap("m_BackButton");
  EXPECT_FALSE(IsShown("UI_SecretTelegram"));
}

}  // namespace

}  // namespace game
