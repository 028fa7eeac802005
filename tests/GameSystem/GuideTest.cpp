/*
 * Tests the beginner's guide, which leads a new player from widget to widget by the steps of a
 * table. Some tests log in at a step of the game's own table, others load a small one with Teach,
 * whose steps count from 1. Then they tap, wait, cut the connection or answer for the server, and
 * look at the guide's window, the current step and the number of reports. An account's step has to
 * be set before the login, and an answer before the request that needs it.
 */
#include <fmt/format.h>

#include "Battle/BattleScene.h"
#include "Data/ConfigData/NewbieGuideCfgData.h"
#include "GameSystem/Guide/GuideConditions.h"
#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "GameSystem/Guide/UI_NewbieGuide.h"
#include "Session/Handlers/ShowDropTips.h"
#include "Session/ResetToLoginScene.h"
#include "UI/Common/MessageBox.h"
#include "UI/WindowTable.h"
#include "host/Screen.h"
#include "host/Widgets.h"
#include "play/Widgets.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

struct Guide : Play {
  void LogInAt(int step) {
    server.AccountOf("newcomer").guideStep = step;
    EnterAccount("newcomer");
  }

  // A guide of the test's own, of which the server is told nothing.
  struct Step {
    std::string ui, opParam;
    int type = 1, opType = 1, condition = -1;
    // Each of these fills two neighbouring columns, a script and its parameter:
    // 12|enemy_headquarters,0 gives triggerScript 12 and triggerParam enemy_headquarters,0. The
    // one named script goes into the fronttrigger columns.
    std::string trigger = "0|0", completion = "0|-1", script = "-1|-1";
  };
  // Numbers the steps from 1, all in one group and phase. The old progress is cleared before the
  // new table is loaded, and Setup begins with step 1.
  static void Teach(const std::vector<Step>& steps) {
    std::string table =
        "id|groupId|phase|type|ui|opType|opParam|condition|triggerScript|triggerParam|completeScript|"
        "completeParam|fronttriggerScript|fronttriggerParam|completeSection|nextGuideId|text\r\n#\r\n";
    int id = 0;
    for (const Step& step : steps)
      table +=
          fmt::format("{}|2|2|{}|{}|{}|{}|{}|{}|{}|{}|-1|-1|1001010\r\n", ++id, step.type, step.ui,
                      step.opType, step.opParam, step.condition, step.trigger, step.completion, step.script);
    The<NewbieGuideMgr>().ResetData();
    The<NewbieGuideCfgData>().Init(table);
    The<NewbieGuideMgr>().Setup(1, false);
  }

  void Follow(int step, std::string_view widget) {
    Until(IsShown("UI_NewbieGuide"));
    EXPECT_EQ(CurrentStep(), step);
    Tap(widget);
  }

  int Reports() { return server.Received("CSGuideFinish"); }

  // Zero when the manager has no step at present.
  static int CurrentStep() {
    const Row step = The<NewbieGuideMgr>().GetCurrentGuide();
    return step ? step.Whole("id") : 0;
  }
};

TEST_F(Guide, GoesOnWhereItWasAfterANewLogin) {
  LogInAt(100101);
  Until(IsShown("UI_NewbieGuide"));
  Tap("m_Fight_Btn");
  Until(HasText("Choose the first stage"));
  server.Cut();
  Until(IsShown("UI_Login_remind"), 1);
  EXPECT_FALSE(IsShown("UI_NewbieGuide"));
  // Refuses the reconnect, so that the button leads back to the login instead of into the game.
  server.Answer("SCReconnect", "isSuccessful: false");
  Tap("m_Btn");
  Until(IsShown("UI_Login"));

  LogIn("newcomer");
  Until(IsShown("UI_NewbieGuide"));
  EXPECT_EQ(CurrentStep(), 100101);
  // The second step was reached but nothing was reported, so the guide starts from 100101 again.
  EXPECT_EQ(Reports(), 0);
}

TEST_F(Guide, TellsTheServerOnceOfAStepThatABreakInterrupts) {
  LogInAt(100001);
  Until(IsShown("UI_NewbieGuide"));
  // Without an answer the guide stays up, and the break comes before the step is settled. After
  // the reconnect there must be one report in all.
  server.Silent();
  Tap("m_soldier1");
  Wait(1);
  EXPECT_TRUE(IsShown("UI_NewbieGuide"));
  server.Cut();
  Until(IsShown("UI_Login_remind"), 1);
  EXPECT_FALSE(IsShown("UI_NewbieGuide"));
  Tap("m_Btn");
  Until(WasSent("CSGuideFinish"));
  Wait(0.1);
  EXPECT_EQ(Reports(), 1);
  EXPECT_EQ(CurrentStep(), 100002);
}

TEST_F(Guide, ForgetsAPlayerWhoLeaves) {
  LogInAt(100201);
  Until(IsShown("UI_NewbieGuide"));
  // Checked here so that its absence for the next player means something: the button must not stay
  // unlocked.
  EXPECT_TRUE(IsVisible("m_Sprite_shop_Btn"));
  ResetToLoginScene();
  Until(IsShown("UI_Login"));

  server.AccountOf("other").guideStep = 100010;
  EnterAccount("other");
  Until(IsShown("UI_CreatRole"));
  EXPECT_EQ(CurrentStep(), 100010);
  Back();
  EXPECT_FALSE(IsShown("UI_Quit_Popup"));
  Type("m_Input", "Anne");
  Tap("m_sureBtn");
  Until(IsShown("MainUI_Win"));
  EXPECT_FALSE(IsVisible("m_Sprite_shop_Btn"));
  EXPECT_EQ(Reports(), 1);
  Wait(0.1);
  EXPECT_EQ(CurrentStep(), 100101);
}

TEST_F(Guide, GoesOnAfterAVictoryOfWhoIsFurther) {
  server.AccountOf("newcomer").normalStage = 13003;
  LogInAt(100101);
  Until(HasText("Go into battle"));
  Hear("SCNewGuideId", "guideId: 100101");  // once more
  Tap("m_Fight_Btn");
  Until(HasText("Choose the first stage"));
  const auto chapters = host::FindObject("m_ChapterScrollView").GetComponent<host::ScrollView>();
  // The list can't be scrolled while a step points into it, and is freed when that step is over.
  EXPECT_FALSE(chapters.Enabled());
  Tap("m_StageGrid[1]");
  Until(HasText("Start the battle"));
  EXPECT_TRUE(chapters.Enabled());
  Tap("m_Fight_btn");
  Until(HasValue("m_lb_time", "01:59"));
  The<SceneManager>().Battle()->result.SetBattleResult(true);
  Until(IsShown("UI_BattlePass"));
  Wait(0.1);
  EXPECT_GT(CurrentStep(), 100103);
}

TEST_F(Guide, WantsOneDrawOnly) {
  LogInAt(100201);
  Until(HasText("Open the shop"));
  Tap("m_Sprite_shop_Btn");
  Until(HasText("Open the recruiting page"));
  Tap("m_btn_Conscription");
  Until(HasText("Draw a card for a ticket"));
  Tap("m_buySoldierBtn_scroll");
  Until(HasText("Take the new card"));
  // The card is drawn, but the step after it is still open. After the new login the guide goes on
  // behind the draw instead of asking for another.
  ResetToLoginScene();
  Until(IsShown("UI_Login"));
  EnterAccount("newcomer");
  Until(HasText("See to the wounded"));
}

TEST_F(Guide, LeadsThroughTheFirstBattle) {
  LogInAt(100003);
  Until(HasText("Tap the card to call soldiers"));
  const std::string time = Text("m_lb_time");
  Wait(2);
  // The battle's clock stands while the guide waits for the first card.
  EXPECT_EQ(Text("m_lb_time"), time);
  Show("UI_Battle");  // which keeps what he may tap
  Tap("m_soldier1");
  EXPECT_EQ(Asked("SetCameraTargetImmediate"), "");

  Wait(0.1);
  Tap("m_btn_pause");
  EXPECT_FALSE(IsVisible("m_btn_Retry"));
  Wait(2);
  // The guide gives way to the pause window and returns once the battle goes on.
  EXPECT_FALSE(IsShown("UI_NewbieGuide"));
  Tap("m_btn_Continue");

  Until(HasText("Drag the skill onto the enemies"));
  EXPECT_NE(Asked("SetCameraTargetImmediate"), "");
  const BattleScene& battle = *The<SceneManager>().Battle();
  EXPECT_EQ(battle.statistics.diedPopulation, 1);
  // The arrow moves by the way from the skill's button to actor 30001, both taken in the
  // coordinates of the interface.
  const host::Vec3 way = host::WorldToUI(battle.actors.GetActor(30001)->Position()) -
                         host::RelativeToUIRoot(host::FindObject("m_skill1"));
  EXPECT_EQ(host::FindObject("m_ArrowAnim").GetComponent<host::PositionTween>().To(), way);
  Hear("SCNewGuideId", "guideId: 100010");
  Drag("m_skill1", host::Vec3(22, 0, 0));
  Show("UI_Fighting_Pause");  // as if he had paused while the last step was on its way
  // Creating a role has to wait until the pause window is closed.
  Wait(20);
  EXPECT_FALSE(IsShown("UI_CreatRole"));
  Tap("m_btn_Continue");
  Until(IsShown("UI_CreatRole"));
  EXPECT_FALSE(IsShown("UI_Fighting_Pause"));
  EXPECT_EQ(Reports(), 3);
}

TEST_F(Guide, OpensWhatItHasUnlockedBefore) {
  struct Case {
    const char *info, *open, *error = "";
  };
  // What is open follows from the step told at login: 200001 lies behind the steps that unlock the
  // buttons, 100101 before them. With 100213 beside 100101 both buttons are open, isAllComplete
  // outweighs the id beside it, and an unknown id opens nothing and is logged.
  const Case cases[] = {
      {"continueGuideId: 100101", ""},
      {"continueGuideId: 200001", "shop army "},
      {"disconGuideId: [100213, 100101]", "shop army "},
      {"disconGuideId: 100101", ""},
      {"isAllComplete: true continueGuideId: 100101", "shop army "},
      {"continueGuideId: 7", "", "continueGuideId not in guide.txt check server and client config\n"},
  };
  for (const Case& login : cases) {
    SCOPED_TRACE(login.info);
    server.Answer("SCGetLoginGuideInfo", login.info);
    LogIn();
    std::string open;
    if (IsVisible("m_Sprite_shop_Btn")) open += "shop ";
    if (IsVisible("m_Sprite_Army_Btn")) open += "army ";
    EXPECT_EQ(open, login.open);
    EXPECT_EQ(Errors(), login.error);
    ResetToLoginScene();
  }
}

TEST_F(Guide, CanSkipTheFirstBattle) {
  // Set before the login, which would otherwise lead into the battle.
  The<NewbieGuideMgr>().skipBattle = true;
  LogInAt(100001);
  Until(IsShown("UI_CreatRole"));
  Wait(0.1);
  EXPECT_EQ(CurrentStep(), 100010);
}

TEST_F(Guide, KeepsTipsBackInItsOpening) {
  const std::pair<int, bool> cases[] = {{100101, false}, {200001, true}};
  for (const auto& [step, isTold] : cases) {
    LogInAt(step);
    Until(IsShown("UI_NewbieGuide"));
    ShowDropTips({"Medal", 7});
    EXPECT_EQ(HasText("Medal").Look().holds, isTold);
    ResetToLoginScene();
    Until(IsShown("UI_Login"));
  }
}

TEST_F(Guide, MakesRoomForWhatComesBetween) {
  LogInAt(100101);
  Until(IsShown("UI_NewbieGuide"));
  The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = "News"});
  for (const char* window : {"MessageBox_Win", "UI_ToolTips", "UI_Recruiting_Preview", "Chat_Win"}) {
    SCOPED_TRACE(window);
    Show(window);
    Wait(0.1);
    EXPECT_FALSE(IsShown("UI_NewbieGuide"));
    Hide(window);
    Until(IsShown("UI_NewbieGuide"), 0.1);
  }
}

TEST_F(Guide, LeadsOnWhoGoesHisOwnWay) {
  LogInAt(100201);
  Until(HasText("Open the shop"));
  Tap("m_Sprite_shop_Btn");
  Until(HasText("Open the recruiting page"));
  Tap("m_btn_Conscription");
  Wait(0.02);
  EXPECT_TRUE(HasText("Draw a card for a ticket"));
  // With the shop gone the step has no target, so the guide goes back to the one that opens the
  // shop.
  Hide("UI_Shop");
  Until(HasText("Open the shop"), 4);
  Tap("m_Sprite_shop_Btn");
  Until(HasText("Open the recruiting page"));
  Tap("m_btn_Conscription");
  Until(HasText("Draw a card for a ticket"));
  Tap("m_buySoldierBtn_scroll");
  Until(IsShown("UI_DrawCardResult"));
  Tap("m_Back_Btn");  // before he is told to
  Tap("UI_Shop/m_btn_return");
  Until(HasText("See to the wounded"), 6);
}

TEST_F(Guide, LeadsTwiceToWhatNeverComes) {
  LogIn();
  Teach({{"MainUI_Win", "m_Task_Btn"},
         {"UI_Task", "m_Grid,99"},
         {"MainUI_Win", "m_News_Btn"},  // disabled
         {"MainUI_Win", "m_Mail_Btn"}});
  // Entry 99 never appears. When the player leaves the window, the guide leads there once more.
  // After the second time it gives up, passes over the disabled button as well and goes on with
  // step 4.
  for (int time = 0; time < 2; ++time) {
    Follow(1, "m_Task_Btn");
    Wait(5);
    EXPECT_EQ(CurrentStep(), 2);
    Tap("UI_Task/m_BackBtn");
  }
  Follow(4, "m_Mail_Btn");
}

TEST_F(Guide, WaitsWhileThePlayerFights) {
  LogIn();
  Teach({{"MainUI_Win", "m_Fight_Btn"},
         {"UI_StageInfo", "m_Fight_btn", 6},
         {"UI_BattlePass", "m_btn_next"},
         {"MainUI_Win", "m_Mail_Btn"}});
  Follow(1, "m_Fight_Btn");
  Tap("m_StageGrid[1]");
  Follow(2, "m_Fight_btn");
  // The test answers for step 2 itself, with the id that this step has in its own table.
  server.Answer("SCGuideFinish", "currentGuideId: 2 status: SUCCESS");
  Until(HasValue("m_lb_time", "01:59"));
  The<SceneManager>().Battle()->result.SetBattleResult(true);
  Follow(3, "m_btn_next");
  Tap("m_btn_next");
  Tap("m_btn_next");
  Tap("UI_StageInfo/m_BackBtn");
  Tap("m_btn_return");
  // The last step waits until the player is back in the main window, whatever he has to close on
  // the way.
  Follow(4, "m_Mail_Btn");
}

TEST_F(Guide, ComesUpOnEveryKindOfWindow) {
  LogIn();
  for (const char* window : {"Chat_Win", "UI_ToolTips", "UI_Recruiting_Preview", "UI_Settings"}) {
    SCOPED_TRACE(window);
    Teach({{window}});
    Show(window);
    Until(IsShown("UI_NewbieGuide"), 0.1);
    Hide(window);
  }
  Teach({{"MessageBox_Win", "m_Sure_Btn"}});
  The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = "News"});
  // The second box has a function for its button and comes after the first. Only that one is what
  // the step means, so the guide stays away from the plain news.
  The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = "Go?"}, [] {});
  Wait(0.1);
  EXPECT_FALSE(IsShown("UI_NewbieGuide"));
  Tap("m_Sure_Btn");
  Follow(1, "m_Sure_Btn");
}

TEST_F(Guide, EndsALongTouchThatOpensAWindow) {
  LogIn();
  Tap("m_Fight_Btn");
  Tap("m_StageGrid[1]");
  Tap("m_EditorTeamBtn");
  // In the table m_Grid,1 is the cell that the tests tap as m_Grid[1]. An opType of 2 asks for a
  // long touch, so steps 1 and 2 want different things of the same cell.
  Teach({{"UI_SelectSodier", "m_Grid,1"},
         {.ui = "UI_SelectSodier", .opParam = "m_Grid,1", .opType = 2},
         {"UI_SelectSodier", "m_OK_Btn"}});
  Follow(1, "m_Grid[1]");
  // What opens by itself ends nothing, whether the finger lies there or has left.
  for (const bool isTouched : {false, true}) {
    SCOPED_TRACE(isTouched);
    Until(IsShown("UI_NewbieGuide"));
    if (isTouched) Press("m_Grid[1]");
    The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = "News"});
    Wait(0.1);
    Release();
    Tap("m_Sure_Btn");
    EXPECT_EQ(CurrentStep(), 2);
  }
  Until(IsShown("UI_NewbieGuide"));
  // Held for a second, the touch opens the tooltip itself, and this ends the step.
  Press("m_Grid[1]");
  Wait(1);
  Release();
  Hide("UI_ToolTips");
  Follow(3, "m_OK_Btn");
}

TEST_F(Guide, OpensWhatAStepUnlocksThatNobodySees) {
  LogInAt(100101);
  Until(IsShown("MainUI_Win"));
  // Condition 0 isn't met, so step 1 is never shown. Its script still has to run, or the shop's
  // button of step 2 would stay locked.
  Teach({{.ui = "MainUI_Win", .opParam = "m_Task_Btn", .condition = 0, .script = "6|0"},
         {"MainUI_Win", "m_Sprite_shop_Btn"}});
  Follow(2, "m_Sprite_shop_Btn");
  Until(IsShown("UI_Shop"));
}

TEST_F(Guide, LeadsThroughAnyFirstBattle) {
  LogInAt(100001);
  Until(IsShown("UI_Battle"));
  // Serves as both the beginning and the end of step 3. The step must still wait for the drag and
  // not end as soon as it has begun.
  constexpr auto loss = "13|1001,1";
  Teach({{.ui = "UI_Battle", .type = 4, .script = "2|enemy_headquarters"},
         {.ui = "UI_Battle", .opParam = "m_soldier1", .trigger = "12|enemy_headquarters,0", .script = "4|-1"},
         {.ui = "UI_Battle", .opParam = "m_skill1,5", .opType = 3, .trigger = loss, .completion = loss},
         {.ui = "UI_Battle", .opParam = "m_skill9"}});
  Follow(1, "m_ColliderL");
  Follow(2, "m_soldier1");
  Until(IsShown("UI_NewbieGuide"));
  Wait(1);
  EXPECT_EQ(CurrentStep(), 3);
  server.Answer("SCGuideFinish", "currentGuideId: 3 status: SUCCESS");
  Drag("m_skill1", host::Vec3(22, 0, 0));
  // Step 4 is never followed, yet the battle leads on to the new role.
  Until(IsShown("UI_CreatRole"), 120);
}

TEST_F(Guide, EndsAFirstBattleWithANeedlessStep) {
  LogInAt(100001);
  Until(IsShown("UI_Battle"));
  // The only step can't be shown, and the battle must not wait for it.
  Teach({{.ui = "UI_Battle", .opParam = "m_soldier1", .type = 4, .condition = 0}});
  Until(IsShown("UI_CreatRole"));
}

TEST_F(Guide, RepeatsAStepThatTheServerRefuses) {
  LogInAt(200001);
  Until(IsShown("UI_NewbieGuide"));
  Tap("m_Task_Btn");
  Until(HasText("Collect your rewards here"));
  // Names the step and refuses it, so the guide shows it again instead of going on.
  server.Answer("SCGuideFinish", "currentGuideId: 200002 status: CODE_ILLEGAL_DATA");
  Tap("m_ProgressBtn");
  Wait(0.1);
  EXPECT_TRUE(HasText("Collect your rewards here"));
  server.Answer("SCGuideFinish", "");  // none that it knows
  Tap("m_ProgressBtn");
  // Without a usable answer the guide goes on by itself within 11 seconds.
  Until(!HasText("Collect your rewards here"), 11);
  EXPECT_EQ(Reports(), 2);
}

TEST_F(Guide, LeavesNoCoverOverAMessageBetweenTwoSteps) {
  LogInAt(200001);
  Until(IsShown("UI_NewbieGuide"));
  Tap("m_Task_Btn");
  // Comes when one step is over and the next isn't up yet. A cover left from the change would keep
  // the player from the box.
  The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = "News"});
  Wait(0.3);
  EXPECT_FALSE(IsShown("UI_NewbieGuide"));
  Tap("m_Sure_Btn");
  Until(HasText("Collect your rewards here"), 0.3);
}

TEST_F(Guide, KeepsTheBattleWaitingThroughABreak) {
  LogInAt(100001);
  Until(IsShown("UI_NewbieGuide"));
  const std::string time = Text("m_lb_time");
  server.Cut();
  Until(IsShown("UI_Login_remind"), 1);
  Wait(3);
  EXPECT_FALSE(IsShown("UI_NewbieGuide"));
  // The clock stands although the guide is hidden by the break. It runs only when the step is
  // done.
  EXPECT_EQ(Text("m_lb_time"), time);
  Tap("m_Btn");
  Until(IsShown("UI_NewbieGuide"), 1);
  Tap("m_soldier1");
  Wait(2);
  EXPECT_NE(Text("m_lb_time"), time);
}

TEST_F(Guide, StaysAwayOnceAllIsLearnt) {
  LogIn();
  // This player has finished the guide, so even a valid step brings nothing up, and the back key
  // asks about quitting as usual.
  The<NewbieGuideMgr>().Setup(100101, false);
  Wait(2);
  EXPECT_FALSE(IsShown("UI_NewbieGuide"));
  Back();
  EXPECT_TRUE(IsShown("UI_Quit_Popup"));
}

TEST_F(Guide, ShowsWhereToTouchToWhoTouchesElsewhere) {
  LogInAt(100101);
  Until(IsShown("UI_NewbieGuide"));
  const host::Object ring = host::FindObject("m_Focus");
  Tap("m_Task_Btn");
  EXPECT_FALSE(IsShown("UI_Task"));
  EXPECT_FALSE(ring.IsActive());
  Tap("m_ColliderL");
  EXPECT_TRUE(ring.IsActive());
  Wait(1.6);
  EXPECT_FALSE(ring.IsActive());
  EXPECT_EQ(CurrentStep(), 100101);
}

TEST_F(Guide, EndsAFreeStepWithAnyTap) {
  LogInAt(200001);
  Until(IsShown("UI_NewbieGuide"));
  Tap("m_Task_Btn");
  Until(HasText("Collect your rewards here"));
  // Ending step 200001 isn't reported. The report comes with the end of 200002.
  EXPECT_EQ(Reports(), 0);
  Tap("m_ProgressBtn");
  Until(!HasText("Collect your rewards here"));
  EXPECT_EQ(Reports(), 1);
  EXPECT_NE(CurrentStep(), 200002);
}

TEST_F(Guide, ShowsHowToHealForNothing) {
  LogInAt(100208);
  Until(HasText("See to the wounded"));
  // The box that the guide explains is the one of the hospital.
  The<MessageBox>().Show(E_MSGTYPE::E_TEXT, {.str = "News"});
  Wait(0.1);
  // The plain message has the same button, yet it isn't taken for the target.
  EXPECT_FALSE(FindNewbieGuideTarget("MessageBox_Win", {"m_Sure_Btn"}));
  Tap("m_Sure_Btn");
  const auto follow = [this](const char* text, const char* widget) {
    Until(HasText(text), 2);
    Tap(widget);
  };
  follow("See to the wounded", "m_Fight_Btn");
  follow("Open the hospital", "m_ContinueBtn");
  follow("Finish the treatment", "UI_Recovery/m_btn_finish");
  follow("This one is free", "m_Sure_Btn");
  EXPECT_TRUE(IsVisible("m_NoTeam_Recovery"));
  // The free treatment ends without this message to the server.
  EXPECT_FALSE(WasSent("CsTreatComplet"));
  follow("Leave the hospital", "UI_Recovery/m_btn_return");
  follow("Return to the base", "UI_CampaignBack/m_btn_return");
  follow("Open the army", "m_Sprite_Army_Btn");
  follow("Here you look after your soldiers", "UI_Soldier_Blank/m_btn_close");
  Wait(0.1);
  EXPECT_EQ(Reports(), 1);
}

TEST_F(Guide, PassesOverStepsThatMakeNoSense) {
  LogIn();
  constexpr int never = 0, always = -1;
  // Steps 1 and 2 form one group, step 3 another. Both steps of the first group get the same next
  // id, and step 3 can be shown at any time, so each case tells whether the guide finds a way to
  // it.
  const auto rows = [](int first, int second, int next) {
    std::string text = "id|groupId|phase|type|ui|opParam|condition|nextGuideId|text\r\n#\r\n";
    const auto add = [&](int id, int group, int phase, int condition, int next) {
      text += fmt::format("{}|{}|{}|1|MainUI_Win|m_Task_Btn|{}|{}|1001010\r\n", id, group, phase, condition,
                          next);
    };
    add(1, 1, 1, first, next);
    add(2, 1, 2, second, next);
    add(3, 2, 3, always, -1);
    return text;
  };
  // The server hears only of a group that ends so. Told of a phase, it would begin the next one once more.
  struct Case {
    std::string table;
    int shown, reports;
  };
  constexpr int missing = 7;
  // A step that can't be shown hands on to its next id or, if that is -1 or isn't in the table, to
  // the following step of its group. With nothing left the guide ends at 0 and reports once. This
  // also holds when both steps name step 1 and would go round in a circle.
  const Case cases[] = {
      {rows(always, always, -1), 1, 0}, {rows(never, always, -1), 2, 0},      {rows(never, never, -1), 0, 1},
      {rows(never, always, 3), 3, 0},   {rows(never, always, missing), 2, 0}, {rows(never, never, 1), 0, 1},
  };
  for (const auto& [table, shown, reports] : cases) {
    SCOPED_TRACE(table);
    server.Forget();
    The<NewbieGuideMgr>().ResetData();
    The<NewbieGuideCfgData>().Init(table);
    The<NewbieGuideMgr>().Setup(1, false);
    Wait(0.3);
    EXPECT_EQ(CurrentStep(), shown);
    EXPECT_EQ(Reports(), reports);
  }
}

TEST_F(Guide, KnowsWhatThePlayerHas) {
  LogIn();
  const auto met = [] {
    std::string conditions;
    for (int condition = -1; condition <= 16; ++condition)
      if (IsMet(E_Logic_Condition_Type(condition))) conditions += std::to_string(condition) + " ";
    return conditions;
  };
  // Conditions 12 and 15 hang on loginContinueGuideId: with 100205 the latter is lost, with -1
  // both are.
  EXPECT_EQ(met(), "-1 3 5 6 7 10 11 12 13 14 15 ");
  The<NewbieGuideMgr>().loginContinueGuideId = 100205;
  EXPECT_EQ(met(), "-1 3 5 6 7 10 11 12 13 14 ");
  The<NewbieGuideMgr>().loginContinueGuideId = -1;
  EXPECT_EQ(met(), "-1 3 5 6 7 10 11 13 14 ");
}

TEST_F(Guide, LaysItsCoverOutAroundTheTarget) {
  LogInAt(100101);
  Until(IsShown("UI_NewbieGuide"));
  const host::Object button = host::FindObject("m_Fight_Btn");
  // For a target in the middle the bubble stands 300 to its right, for one on the right 300 to its
  // left. Near a corner it stands 180 above or below and is held within the screen: its x is at
  // most 960 - 180 = 780, though the target is at 900.
  struct Case {
    host::Vec3 target, bubble;
    double portrait, hand;  // x, and the angle
  };
  // The bubble is 360 by 160, the screen 1920 by 1080.
  const Case cases[] = {
      {{0, 0, 0}, {300, 0, 0}, 417, -90},
      {{500, 100, 0}, {200, 100, 0}, 83, 90},
      {{-900, -500, 0}, {-780, -320, 0}, -483, 0},
      {{900, 500, 0}, {780, 320, 0}, 483, -180},
  };
  for (const Case& place : cases) {
    button.SetPosition(place.target);
    UI_NewbieGuide_Show(The<NewbieGuideMgr>().GetCurrentGuide(), button);
    EXPECT_EQ(host::FindObject("m_Dialog").Position(), place.bubble);
    EXPECT_EQ(host::FindObject("m_Portrait").Position().x, place.portrait);
    EXPECT_NEAR(host::FindObject("m_Arrow").LocalEuler().z, place.hand, 1e-9);
  }
}

}  // namespace

}  // namespace game
