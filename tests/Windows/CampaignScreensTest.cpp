/*
 * Walks through the map, the stage window and the army editors that lead to a campaign battle.
 * Progress and army lists are pushed in as server messages in text form; the test then taps its
 * way along and checks both the texts on the screen and the messages that went out. Calls of
 * Received() with an unused result empty the list of sent messages, so that a later check covers
 * what follows. Short waits let a reply or a delayed request through before the result is read.
 */
#include <fmt/ranges.h>
#include <functional>

#include "Data/PlayerData/CardData.h"
#include "Data/TeamData/TeamData.h"
#include "GameSystem/LogicStageInfo.h"
#include "GameSystem/onhookManger.h"
#include "UI/Common/MessageBox.h"
#include "UI/WindowTable.h"
#include "Windows/Campaign/LogicCampaign.h"
#include "Windows/Campaign/UI_Bounus.h"
#include "host/Widgets.h"
#include "host/Windows.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

// The screens between the base and a battle of the campaign.
class CampaignScreens : public BattlePlay {
 protected:
  // The progress is the text form of an SCInitStageInfo message and arrives as if the server had
  // sent it unasked.
  void Know(const std::string& progress) { Hear("SCInitStageInfo", progress); }

  // Gives the item ids of the soldiers in the running battle, in the order of the team, to show
  // which army really went in.
  static std::string Fighters() {
    std::vector<std::string> cards;
    for (const auto& card : Battle().selfPlayerData.battlePlayerTeamData.cardList)
      cards.push_back(card->ItemID);
    return fmt::format("{}", fmt::join(cards, " "));
  }
};

TEST_F(CampaignScreens, TheMapShowsHowFarThePlayerIs) {
  Know("currentNormalChapterID: 14001 currentNormalStageID: 13004");
  Tap("m_Fight_Btn");
  EXPECT_EQ(Text("m_currentStageLable"), "1-4");
  // The second chapter isn't reached yet, so tapping it must not unfold its stages.
  Tap("m_ChapterGrid[2]/m_Slice");
  EXPECT_FALSE(HasText("2-1"));
  Tap("m_btn_return");

  Know("currentNormalChapterID: 14002 currentNormalStageID: 13020 normalChapterInfos {id: 14001}");
  Tap("m_Fight_Btn");
  // 13020 is the fifth stage of the second chapter, just as 13019 below is its fourth.
  EXPECT_EQ(Text("m_currentStageLable"), "2-5");
  for (const char* marker : {"Money_Level_Up", "C_Box"})
    EXPECT_NE(Look("UI_Campaign").find(marker), std::string::npos) << marker;
  Tap("m_stageMark");
  EXPECT_EQ(Text("UI_Bounus/m_item_count") + " " + Text("m_Exp_count"), "100 50");
  Tap("m_BackBtn");
  bool hasClosed = false;
  // The callback writes to a local variable, so the window has to be closed and the callback run
  // before the test ends.
  Show_UI_Bounus({}, 0, [&] { hasClosed = true; });
  Tap("UI_Bounus/m_BackBtn");
  Wait(0.5);
  EXPECT_TRUE(hasClosed);
  EXPECT_EQ(LogicCampaign::GetStageName(), "Chapter 2:Stage 13020");
  Tap("m_ChapterGrid[2]/m_StageGrid[4]");
  EXPECT_EQ(Text("m_MapName"), "2-4\nStage 13019");
  Tap("m_BackBtn");
  EXPECT_TRUE(IsShown("UI_Campaign"));
  // An older stage was looked at last, but Continue goes to the furthest one, 2-5.
  LogicCampaign::Continue();
  EXPECT_EQ(Text("m_MapName"), "2-5\nStage 13020");
}

TEST_F(CampaignScreens, AStageShowsTheBestBattle) {
  Know(
      "currentNormalChapterID: 14001 currentNormalStageID: 13002 "
      "normalChapterInfos {id: 14001 stageInfos {id: 13001 minTime: 125 minCost: 7 fightingForce: 30}}");
  LogicCampaign::SelectStage("13002");
  // There is no record for 13002, hence no history and no quick fight. Both need a stage that has
  // been won.
  EXPECT_FALSE(IsVisible("m_history"));
  EXPECT_FALSE(IsVisible("m_quick_fight_Btn"));
  // 13002 is as far as the player has come, so this tap must not move on. If it did, the next one
  // would lead back to 13002 and not to 13001, whose record is read below.
  Tap("m_Next_Btn");
  Tap("m_Last_Btn");
  EXPECT_EQ(Text("m_MapName") + ", " + Text("m_Pass_Name"), "1-2\nStage 13002, 1-1\nStage 13001");
  // 125 seconds are 00:02:05. The loot interval adds the round of 10 minutes to the fight and the
  // recovery: 10:00 + 2:05 + 0 = 12:05.
  EXPECT_EQ(Text("m_combatTime") + " " + Text("m_recoveryTime") + " " + Text("m_LootInterval"),
            "00:02:05 00:00:00 00:12:05");
  EXPECT_EQ(Text("m_combatPower") + " " + Text("m_goldConsume"), "30 7");
  Tap("m_LootDetail");
  EXPECT_TRUE(HasText("A round takes 10 minutes"));
  Tap("m_GotIt_Btn");
  EXPECT_FALSE(HasText("A round takes 10 minutes"));
}

// A stage is farmed by an army that is as strong as the one that won it.
TEST_F(CampaignScreens, AnUnfitArmyStaysHere) {
  using namespace protomessage;
  // The army's own power is the border: a record equal to it may be farmed, and one that is higher
  // by 1 may not.
  const auto power = The<TeamData>().GetFightNumberByTeamIndex(1);
  const auto leaderless = [](Team& army) { army.GeneralID.reset(); };
  const auto empty = [](Team& army) { army.SoliderCardList = {}; };
  const auto away = [](Team& army) { army.state = ON_HOOK; };
  // These two are told apart as pointers and not by their text. The table must use the names,
  // since another empty literal need not compare equal to refused.
  constexpr const char *refused = "", *allowed = nullptr;
  const struct {
    std::function<void(Team&)> spoil;
    std::int64_t record;
    const char *farmed, *tip;
    // With allowed, the stage may be fought though not farmed; with refused, the client stops the
    // fight itself. Other values are the answer given to a request that does go out.
    const char* fight;  // or else the server's answer
  } cases[] = {
      {away, power, "", "The army is away", refused},
      {{}, power, "onHookStageIdList: 13001", "An army is already at this stage", allowed},
      {{}, power + 1, "", "Not enough power", allowed},
      {leaderless, 0, "", "The army has no general", "code: CODE_ARMY_HERO_IS_EMPTY"},
      {empty, 0, "", "The army has no soldiers", "code: CODE_ARMY_SOLDIER_IS_EMPTY"},
  };
  Team& army = *The<TeamData>().FindTeam(1);
  // The army is changed in place, so this copy is put back before each case; otherwise one case's
  // damage would carry over into the next.
  const Team whole = army;
  const auto tap = [this](const char* button) {
    // Without the pause, the tip of the previous tap could be read as the result of this one.
    Wait(2);  // the last tip has gone
    Received();
    Tap(button);
    Wait(0.1);
    return Text("m_TipTxt");
  };
  for (const auto& [spoil, record, farmed, tip, fight] : cases) {
    SCOPED_TRACE(tip);
    Know(fmt::format("normalChapterInfos {{id: 14001 stageInfos {{id: 13001 fightingForce: {}}}}} {}", record,
                     farmed));
    army = whole;
    if (spoil) spoil(army);
    LogicCampaign::SelectStage("13001");
    EXPECT_EQ(tap("m_quick_fight_Btn"), tip);
    // Farming is refused by the client in all five cases, before a request is made.
    EXPECT_FALSE(WasSent("CSGetOnHookMaxCount"));
    // A tap on the fight button would start a battle here, and the remaining cases need the stage
    // window.
    if (fight == allowed) continue;
    if (fight != refused) server.Answer("SCEnterStage", fight);
    EXPECT_EQ(tap("m_Fight_btn"), tip);
    EXPECT_EQ(bool(WasSent("CSEnterStage")), fight != refused);
  }
  // The last case left a record of 0 and nobody at the stage, so the restored army passes both
  // ways.
  army = whole;
  Tap("m_quick_fight_Btn");
  Wait(0.1);
  EXPECT_TRUE(WasSent("CSGetOnHookMaxCount"));
  Tap("m_Fight_btn");
  AwaitStart();
}

TEST_F(CampaignScreens, WithoutAStageNobodyFights) {
  // Opened without choosing a stage first: the texts stay empty, and the fight button answers with
  // a sound but sends nothing.
  Show("UI_StageInfo");
  EXPECT_EQ(Text("m_MapName") + Text("m_Pass_Name") + Text("m_Pass_Content"), "");
  Received();
  Journal();
  Tap("UI_StageInfo/m_Fight_btn");
  EXPECT_EQ(Asked("PlayOneShot"), "PlayOneShotByDefaultPosition sound/fail");
  EXPECT_EQ(Received(), "");
}

TEST_F(CampaignScreens, AnArmyIsChangedByOK) {
  LogicCampaign::SelectStage("13001");
  Tap("m_EditorTeamBtn");
  for (const char* card : {"m_Grid[2]", "m_Grid[3]", "m_Grid[4]"}) Tap(card);
  EXPECT_TRUE(HasValue("m_Soldier4/Name", "Mixed squad"));
  Tap("UI_SelectSodier/m_OK_Btn");
  Wait(0.04);

  // The next change will be turned down by the server, so the test can watch it being taken back.
  server.Answer("SCArmyOperResult", "status: CODE_ILLEGAL_DATA");
  Tap("m_EditorTeamBtn");
  Tap("m_Soldier1/DeleteBtn");
  Tap("UI_SelectSodier/m_OK_Btn");
  // The change shows at once, before the reply: with the first soldier gone, the fourth has moved
  // up to third place. After the refusal the old order returns.
  EXPECT_EQ(Text("m_Soldier3/Name"), "Mixed squad");
  Wait(0.04);
  EXPECT_EQ(Text("m_Soldier3/Name") + ", " + Text("m_Soldier4/Name"), "Riflemen, Mixed squad");
  Received();

  Tap("m_EditorTeamBtn");
  // The rest move up after a deletion, so the same button removes the first two soldiers, and the
  // fourth ends up second.
  for (int twice = 0; twice < 2; ++twice) Tap("m_Soldier1/DeleteBtn");
  EXPECT_EQ(Text("m_Soldier2/Name"), "Mixed squad");
  // Closing without OK drops the edits: the fourth place is filled again, and nothing is sent.
  Tap("UI_SelectSodier/m_Close_Btn");
  EXPECT_EQ(Text("m_Soldier4/Name"), "Mixed squad");
  EXPECT_FALSE(IsVisible("DeleteBtn"));
  Wait(0.04);
  EXPECT_EQ(Received(), "");

  Tap("m_EditorTeamBtn");
  for (int twice = 0; twice < 2; ++twice) Tap("m_Soldier1/DeleteBtn");
  Tap("UI_SelectSodier/m_OK_Btn");
  Wait(0.04);
  // Two deletions and one OK make one message, since changes go out as a whole army.
  EXPECT_EQ(server.Received("CSUpdateArmyInfo"), 1);
  Tap("m_Fight_btn");
  AwaitStart();
  // c1 and c2 were deleted from the front, so the last two fight.
  EXPECT_EQ(Fighters(), "c3 c4");
}

TEST_F(CampaignScreens, AnArmyIsPutTogether) {
  // The army holds a soldier whom the player doesn't own, and it must not break the windows below.
  Hear("SCArmyInfoList", "armyInfo {armyIndex: 1 state: OPEN soldierIds {index: 0 soldierId: 'lost'}}");
  Received();
  LogicCampaign::SelectStage("13001");
  Wait(0.04);
  EXPECT_EQ(Received(), "CSRecordLastArmyId {battleType: BATTLE_PVE_TYPE armyId: 1}\n");
  Tap("m_Team_Btn4");
  EXPECT_TRUE(HasText("Opens at level 6"));
  Tap("m_Team_Btn2");
  Tap("m_EditorTeamBtn");
  // This soldier serves in another army, so the tap asks before it takes him over.
  Tap("m_Grid[1]");
  EXPECT_TRUE(HasText("The soldiers belong to another army"));
  Tap("m_Sure_Btn");
  EXPECT_EQ(Text("m_Soldier1/Name"), "Riflemen");  // in the place of one who is gone
  Tap("m_Grid[5]");
  EXPECT_TRUE(HasText("The soldiers are in treatment"));
  Wait(0.04);
  // The seconds run on while the test looks, so the text is compared as far as the minutes.
  EXPECT_TRUE(HasText("00:09:"));
  Tap("UI_SelectSodier/m_OK_Btn");
  Tap("m_SelectGeneralBtn");
  Tap("UI_SelectGeneral/m_Grid[2]");
  Tap("UI_SelectGeneral/m_OK_Btn");
  EXPECT_EQ(Text("m_GeneralName") + " " + Text("m_TeamIndex"), "General Marsh 2");
}

TEST_F(CampaignScreens, AnArmyThatIsAwayStaysAsItIs) {
  The<TeamData>().SetTeamState(1, protomessage::ON_HOOK);
  LogicCampaign::SelectStage("13001");
  Wait(0.04);
  Received();
  Tap("m_EditorTeamBtn");
  Tap("m_Grid[2]");
  // Adding and removing are both tried, as either would change an army that is away.
  Tap("m_Soldier1/DeleteBtn");
  EXPECT_TRUE(HasText("The army is farming"));
  Tap("UI_SelectSodier/m_OK_Btn");
  Tap("m_SelectGeneralBtn");
  Tap("UI_SelectGeneral/m_Grid[2]");
  // The list lets another general be picked; the refusal comes with OK, and General Reed stays in
  // his place.
  EXPECT_EQ(Text("m_GeneralName"), "General Marsh");
  Tap("UI_SelectGeneral/m_OK_Btn");
  EXPECT_TRUE(HasText("The army is away, its general can't be changed"));
  EXPECT_EQ(Text("m_GeneralName") + Text("m_Soldier1/Name"), "General ReedRiflemen");
  // Changes are sent with a delay, so the check for silence has to wait it out.
  Wait(0.04);
  EXPECT_FALSE(WasSent("CSUpdateArmyInfo"));
}

TEST_F(CampaignScreens, TheWoundedAreHealedForDiamonds) {
  LogicCampaign::SelectStage("13001");
  Wait(0.04);
  EXPECT_EQ(Text("m_Cost_Diamond"), "10");
  Tap("m_Recover");
  Tap("m_Sure_Btn");
  Wait(0.1);
  EXPECT_FALSE(IsVisible("m_Recover"));
}

TEST_F(CampaignScreens, ATaskLeadsToTheNextStage) {
  Fight("13001");
  Win();
  for (int step = 0; step < 3; ++step) Tap("m_btn_next");
  Tap("UI_StageInfo/m_BackBtn");
  Tap("m_btn_return");
  Until(IsShown("MainUI_Win"));
  Until(!IsShown("UI_NewLoading"));
  // The task is reported as unfinished, so its button leads to where it can be done.
  Hear("SCTaskUpdate", "taskList {taskID: 27003 taskState: Task_State_Type_NoComplete}");
  Tap("m_Task_Btn");
  Tap("m_GuideBtn");
  Tap("m_Grid[1]/Go_Btn");
  Tap("UI_StageInfo/m_Fight_btn");
  AwaitStart();
  // The scene tells which stage was entered: the one after 13001, and not the stage that was just
  // won.
  EXPECT_TRUE(IsLoaded("map_test03"));
  EXPECT_FALSE(IsShown("UI_Task"));
}

// However late it comes: before the server lets the player fight, or while he does.
TEST_F(CampaignScreens, NothingThatWasAskedForBeforeABattleCoversIt) {
  const std::pair<const char*, const char*> answers[] = {
      {"SCShopData", ""},
      {"SCSevenDayList", "sevenDay {templateId: 1 itemInfo {dropType: 'GOLD_DROP' count: 1} today: 1}"},
      {"SCDrawCard", "success: 1 result {cardID: 101001}"},
      {"SCDrawCard", "success: 2"},
      {"SCGetOnHookAward", "code: SUCCESS onHookID: 1 goldNum: 5"}};
  // The army at the stage must be known first, so that the award for the same onHookID below has
  // something to clear.
  Hear("SCOpenOnHookView", "onHookInfo {onHookID: 1 stageID: 13002}");
  LogicCampaign::SelectStage("13001");
  for (const auto& [message, fields] : answers) Hear(message, fields);
  Show("UI_TaskRewards");
  EXPECT_TRUE(IsShown("UI_Login_Rewards"));
  // The fight is requested directly, because the windows that have just opened lie over the
  // button.
  The<LogicStageInfo>().SendEnterStageInfo();  // he had tapped before they came
  AwaitStart();
  EXPECT_TRUE(IsOpen("UI_Battle"));
  // Nothing may be waiting in line to open over the battle, either.
  EXPECT_EQ(host::UIManger::GetPreUICount("UI_Battle"), 0);
  EXPECT_EQ(The<MessageBox>().Current(), nullptr);
  EXPECT_TRUE(The<onhookManger>().onHookInfo().empty());  // its loot was collected
  // The same replies come again, now in the middle of the battle, and none may take its place on
  // the screen.
  for (const auto& [message, fields] : answers) {
    Hear(message, fields);
    EXPECT_TRUE(IsOpen("UI_Battle")) << message;
  }
  Win();
  // The restraint ends with the battle: the same reply opens the shop again.
  Hear("SCShopData", "");
  EXPECT_TRUE(IsShown("UI_Shop"));
}

TEST_F(CampaignScreens, TheGuidePointsAtWhatCanBeSeen) {
  // Names of grids alternate with numbers counted from 1: the first chapter, then its first stage.
  const std::vector<std::string> stage = {"m_ChapterGrid", "1", "m_StageGrid", "1"};
  Know("currentNormalChapterID: 14001 currentNormalStageID: 13001");
  Tap("m_Fight_Btn");
  const host::Object found = FindNewbieGuideTarget("UI_Campaign", stage);
  EXPECT_EQ(found.FindChild("state").GetComponent<host::Label>().Text(), "1-1\nStage 13001");
  // The second chapter isn't open, so the guide gets an empty object instead of something the
  // player can't see.
  EXPECT_FALSE(FindNewbieGuideTarget("UI_Campaign", {"m_ChapterGrid", "2", "m_StageGrid", "1"}));
  EXPECT_EQ(FindNewbieGuideTarget("UI_Campaign", {"m_ContinueBtn"}), host::FindObject("m_ContinueBtn"));
  Tap("m_StageGrid[1]");
  Tap("m_Team_Btn2");
  // Right after the switch to another army the button is no target yet; half a second later it is.
  // A guide that asks too early has to ask again.
  EXPECT_FALSE(FindNewbieGuideTarget("UI_StageInfo", {"m_EditorTeamBtn"}));
  Wait(0.5);
  EXPECT_TRUE(FindNewbieGuideTarget("UI_StageInfo", {"m_EditorTeamBtn"}));
}

}  // namespace

}  // namespace game
