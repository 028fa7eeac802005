/*
 * Plays the dungeons, the special operations and the ladder from the campaign screen into battle
 * and back, and checks the armies that these modes keep. Server messages fill the lists, a tap
 * chooses an entry, and the battle's outcome is compared both in the message sent and on the
 * screen that follows. The dungeon army and the operations army have a manager each, and several
 * cases change one to see that the other stays as it was. A scripted answer must be set before the
 * step that makes the client ask for it.
 */
#include "Battle/Actor/BattleBaseBuildingActor.h"
#include "Data/TeamData/TeamData.h"
#include "GameSystem/DailyDungeonManager.h"
#include "GameSystem/SpecOpsManager.h"
#include "UI/List.h"
#include "host/Widgets.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

// Shortcuts for the cases below. Enemy and Bases read the running battle, so they are for use
// after AwaitStart, and Enemy also needs an enemy on the map: the cases wait 11 seconds before
// they call it.
struct Modes : BattlePlay {
  void Open(const char* tab) {
    // The fight button is tapped only if the campaign screen isn't up yet, so Open works from the
    // base as well as from another tab.
    if (!IsShown("UI_CampaignBack")) Tap("m_Fight_Btn");
    Tap(tab);
    Wait(0.1);
  }

  // In the editor, by his place in the list.
  void ChooseSoldier(int place) {
    // A tap adds to the soldiers chosen before: with c1 in the army, place 2 makes it c1 and c2. A
    // tap on one who is already chosen would take him out.
    Tap("m_EditorTeamBtn");
    Tap(fmt::format("UI_SelectSodier/m_Grid[{}]", place));
    Tap("UI_SelectSodier/m_OK_Btn");
    Wait(0.1);
  }

  // "health attack" of those whom the map sends.
  static std::string Enemy() {
    const BattleUnitActor& enemy = *Units(E_CAMP::ENEMY).at(0);
    return fmt::format("{:.2f} {:.2f}", enemy.health, enemy.attack);
  }

  static std::string Bases() {
    // Each building adds its health and a space, so the expected texts end in a space too, as in
    // "250 100 ".
    std::string health;
    for (const auto& base : Battle().actors.Buildings()) health += fmt::format("{:.0f} ", base->health);
    return health;
  }
};

// The times are in milliseconds: 90000000 is 25 hours and is shown as 1 day and 1 hour, while
// 30000 is half a minute and is shown as less than 1 minute. The dungeon in the middle, 19099,
// gets no cell, so 19003 is the second one shown.
constexpr auto threeDungeons = R"(
  pbGuerdonEctypeInfo {guerdonEctypeId: 19001 stageId: 15001 surplusRefreshTime: 90000000 goldNum: 50}
  pbGuerdonEctypeInfo {guerdonEctypeId: 19099 stageId: 15001}
  pbGuerdonEctypeInfo {guerdonEctypeId: 19003 stageId: 15001 surplusRefreshTime: 30000})";

TEST_F(Modes, ADungeonIsChosenAndFought) {
  Hear("SCRefreshNewsPromptResp", "pbNewsPrompt {newsPromptType: PROMPT_GUERDON_ECTYPE isShow: true}");
  Tap("m_Fight_Btn");
  EXPECT_TRUE(HasDot("m_Special_btn"));
  server.Answer("SCOpenGuerdonEctypeView", threeDungeons);
  Open("m_Special_btn");
  // Opening the tab puts out the dot that the prompt has lit.
  EXPECT_FALSE(HasDot("m_Special_btn"));
  EXPECT_EQ(Text("m_ItemGrid[1]/Chapter_Content") + "," + Text("m_ItemGrid[2]/Chapter_Content"),
            " 1 days  1 hours,less than  1 min");
  EXPECT_EQ(Text("m_ItemGrid[1]/m_Rwards1_Clo_BG/num") + " " + Text("m_ItemGrid[1]/m_Rwards2_Clo_BG/num"),
            "50 1");
  // The dungeon counts from 1 here, as in the paths, while ShownCell counts from 0. 19001 brings
  // 50 gold from the server, so "coin" comes first; 19003 brings none, and "resultmoney" of its
  // drop takes the first place.
  const auto firstReward = [](int dungeon) {
    const host::Object cell = ui::ShownCell(host::FindObject("m_ItemGrid"), dungeon - 1);
    return cell.FindChild("m_Rwards1_Clo_BG").FindChild("Icon").GetComponent<host::Sprite>().SpriteName();
  };
  EXPECT_EQ(firstReward(1) + " " + firstReward(2), "coin resultmoney");  // gold of the server, of the drop

  Tap("m_ItemGrid[2]");
  // The choice stops at both ends and doesn't go round: from 19003, the last of two, forward stays
  // there, back leads to 19001, a second back stays, and forward returns to 19003.
  for (const auto& [button, name] : {std::pair("m_forward_Btn", "Dungeon 19003"),
                                     {"m_Backwards_Btn", "Dungeon 19001"},
                                     {"m_Backwards_Btn", "Dungeon 19001"},
                                     {"m_forward_Btn", "Dungeon 19003"}}) {
    Tap(button);
    EXPECT_EQ(Text("m_SpecOp_Name"), name);
  }
  Tap("UI_Dailydungeon_StageInfo/m_Fight_btn");
  AwaitStart();
  EXPECT_TRUE(HasText("Dungeon 19003"));
  EXPECT_EQ(Battle().entry.sceneName, "map_test01");
  Wait(11);
  EXPECT_EQ(Enemy(), "240.00 30.00");

  Received();
  Win();
  EXPECT_EQ(Received(), "CSGuerdonEctypeResult {guerdonEctypeId: 19003 battleResult: true costGold: 0}\n");
  EXPECT_TRUE(HasText("Stage 15001"));
  for (int step = 0; step < 2; ++step) Tap("m_btn_next");
  Wait(0.1);
  // 19003 was second in the scripted answer and is third now, so this is no longer the scripted
  // list.
  EXPECT_EQ(Text("m_ItemGrid[3]/Chapter_Name"), "Dungeon 19003");
}

TEST_F(Modes, AnOperationIsFoughtInTheChosenDifficulty) {
  Hear("SCOpenSpecialOpsView", "pbSpecialOpsInfo {specialOpsType: 1 unlockLevel: 2 choosedLevel: 1}");
  // The message above reaches only the client. The server's account gets the same level, so that
  // what the server does later agrees with it.
  server.AccountOf("anna").specialOps.at(0).set_unlocklevel(2);
  Open("m_Assault_btn");
  Tap("m_ChapterGrid[1]/m_Slice");
  // Writes an x for a lit level and a dash for a dark one: "-x-" means that only the second is
  // chosen. Comparing all three marks also shows that no earlier choice stays lit.
  const auto chosen = [&] {
    std::string marks;
    for (int i = 1; i <= 3; ++i)
      marks += host::FindObject("UI_Assault_StageInfo")
                       .FindChild("m_Grid")
                       .GetChild(i)
                       .FindChild("Chapter_Light")
                       .IsActive()
                   ? "x"
                   : "-";
    return marks;
  };
  EXPECT_EQ(chosen(), "x--");
  // Only two levels are unlocked, so a tap on the third must leave the first chosen.
  Tap("UI_Assault_StageInfo/m_Grid[3]");
  EXPECT_EQ(chosen(), "x--");
  Tap("UI_Assault_StageInfo/m_Grid[2]");
  EXPECT_EQ(chosen(), "-x-");
  EXPECT_EQ(Text("m_AGrid[1]/Count"), "1");
  EXPECT_FALSE(HasValue("m_AGrid[2]/Count", "20"));  // it isn't certain

  Tap("UI_Assault_StageInfo/m_Fight_btn");
  AwaitStart();
  // The second level halves the bases: the 500 and 200 that the first level shows further down
  // become 250 and 100.
  EXPECT_EQ(Bases(), "250 100 ");
  Wait(11);
  EXPECT_EQ(Enemy(), "162.00 18.00");
  Received();
  Win();
  EXPECT_EQ(Received(),
            "CSSpecialOpsChallengeResult {isSuccess: true specialOpsId: \"18102\" costGold: 0}\n");
  for (int step = 0; step < 2; ++step) Tap("m_btn_next");
  Tap("m_ChapterGrid[1]/m_Slice");
  Tap("UI_Assault_StageInfo/m_Grid[1]");
  Tap("UI_Assault_StageInfo/m_Fight_btn");
  AwaitStart();
  EXPECT_EQ(Bases(), "500 200 ");  // whose row has no ratio
  Lose();
  Tap("m_btn_base");
  Tap("m_ChapterGrid[1]/m_Slice");
  // This tap was refused at the start. The win in the second level has unlocked the third, and the
  // defeat in the first hasn't locked it again.
  Tap("UI_Assault_StageInfo/m_Grid[3]");
  EXPECT_EQ(chosen(), "--x");

  // There is no level 9, so none is lit, and the fight button starts no battle: the editor of the
  // army is still up.
  Hear("SCOpenSpecialOpsView", "pbSpecialOpsInfo {specialOpsType: 1 unlockLevel: 3 choosedLevel: 9}");
  Tap("m_BackBtn");
  Tap("m_ChapterGrid[1]/m_Slice");
  EXPECT_EQ(chosen(), "---");
  Tap("UI_Assault_StageInfo/m_Fight_btn");
  EXPECT_TRUE(IsShown("UI_Single_EditorTeam"));
}

// The first card serves in all of them from the start.
TEST_F(Modes, ACardServesInManyArmiesAndLeavesThemTogether) {
  Open("m_Special_btn");
  Received();
  // The soldier is chosen while the server is silent, so the army changes without an answer to
  // CSGetCommonArmy. The update must still follow that request and hold c1, who was there from the
  // start, beside the new c2.
  server.Silent();
  Tap("m_ItemGrid[1]");
  ChooseSoldier(2);
  server.Awake();
  Wait(0.1);
  EXPECT_EQ(Received(),
            "CSGetCommonArmy {battleType: BATTLE_GUERDON_TYPE}\n"
            "CSUpdateCommonArmy {commonArmy { battleType: BATTLE_GUERDON_TYPE heroId: \"4001\" "
            "soldierIds { index: 0 soldierId: \"c1\" } soldierIds { index: 1 soldierId: \"c2\" } }}\n");
  // Only the dungeon army has gained c2. The operations army and the first team still have c1
  // alone.
  EXPECT_EQ(The<SpecOpsManager>().army.GetSoldierIds(), std::vector<std::string>{"c1"});
  EXPECT_EQ(The<TeamData>().GetTeamByTeamIndex(1).GetCards(), std::vector<std::string>{"c1"});

  // The loss of c1 reaches each army: the dungeon army keeps c2, while the first team is left
  // empty. The operations army had nobody else either, which is why its battle is refused below.
  Hear("SCBagDeleteSoldier", "soldierID: 'c1'");
  EXPECT_EQ(The<DailyDungeonManager>().army.GetSoldierIds(), std::vector<std::string>{"c2"});
  EXPECT_TRUE(The<TeamData>().GetTeamByTeamIndex(1).GetCards().empty());

  Tap("m_BackBtn");
  Open("m_Assault_btn");
  Tap("m_ChapterGrid[1]/m_Slice");
  Tap("UI_Assault_StageInfo/m_Fight_btn");
  EXPECT_TRUE(HasText("The army needs a general and soldiers"));
  // With c1 gone, the first place in the list belongs to another soldier.
  ChooseSoldier(1);
  Tap("UI_Assault_StageInfo/m_Fight_btn");
  EXPECT_FALSE(IsShown("UI_Single_EditorTeam"));
  AwaitStart();
}

// Whatever the server says to the change of the one.
TEST_F(Modes, AChangeOfOneArmyLeavesTheOtherAsThePlayerWantsIt) {
  auto &dungeon = The<DailyDungeonManager>().army, &operations = The<SpecOpsManager>().army;
  int changes = 0;
  Scope scope;
  // SetSoldiers doesn't raise this event for the player's own choice, so a count above 0 would
  // mean that an answer from the server has replaced it.
  scope.On(UI_CommonTeam_Event::SPECOPS_TEAM_CHANGE, [&] { ++changes; });
  for (const auto& [answer, soldier] :
       {std::pair("status: SUCCESS", "c3"), {"status: CODE_ILLEGAL_DATA", "c4"}}) {
    SCOPED_TRACE(answer);
    // The status answers the first update, which is the dungeon's. The operations army is asked
    // for and then changed before any answer comes, so both the answer to Ask and a refusal of the
    // dungeon's update arrive after the player's choice and must leave it alone.
    server.Answer("SCUpdateCommonArmy", answer);
    dungeon.SetSoldiers({"c2"});
    operations.Ask();
    operations.SetSoldiers({soldier});
    Wait(0.1);
    EXPECT_EQ(changes, 0);
  }
}

// The server may leave places empty, and they stay so until the player chooses soldiers.
TEST_F(Modes, AGeneralIsAppointedOnce) {
  Open("m_Special_btn");
  Tap("m_ItemGrid[1]");
  Wait(0.1);
  int changes = 0;
  Scope scope;
  scope.On(UI_CommonTeam_Event::DUNGEON_TEAM_CHANGE, [&] { ++changes; });
  // The second message brings what the client already has, so the two count as one change. It
  // leaves index 1 empty between c2 and c3.
  for (int time = 0; time < 2; ++time)
    Hear("SCCommonArmyInfos",
         "commonArmys {battleType: BATTLE_GUERDON_TYPE heroId: '4001' "
         "soldierIds {index: 0 soldierId: 'c2'} soldierIds {index: 2 soldierId: 'c3'}}");
  EXPECT_EQ(changes, 1);
  // The message names only the dungeon army, so this one keeps its soldier.
  EXPECT_EQ(The<SpecOpsManager>().army.GetSoldierIds(), std::vector<std::string>{"c1"});
  Received();
  // The second round appoints the general who already leads, and nothing is sent for it. The one
  // update keeps the soldiers at 0 and 2, with the gap between them.
  for (int time = 0; time < 2; ++time) {
    Tap("m_SelectGeneralBtn");
    Tap("UI_SelectGeneral/m_Grid[2]");
    Tap("UI_SelectGeneral/m_OK_Btn");
    EXPECT_TRUE(IsShown("UI_Dailydungeon_StageInfo"));
  }
  Wait(0.1);
  EXPECT_EQ(Received(),
            "CSUpdateCommonArmy {commonArmy { battleType: BATTLE_GUERDON_TYPE heroId: \"4002\" "
            "soldierIds { index: 0 soldierId: \"c2\" } soldierIds { index: 2 soldierId: \"c3\" } }}\n");

  Tap("m_BackBtn");
  server.Answer("SCGetCommonArmy", "commonArmy {battleType: BATTLE_GUERDON_TYPE heroId: '4001'}");
  Tap("m_ItemGrid[1]");
  Wait(0.1);
  EXPECT_EQ(The<DailyDungeonManager>().army.GetGeneralId(), "4001");  // the other one was refused
  EXPECT_EQ(Text("UI_Single_EditorTeam/m_GeneralName"), "General Reed");

  // Both answers are needed: the first refuses the new general, the second tells who really leads.
  // The name changes to Marsh at once, without waiting for the server, and goes back to Reed after
  // the refusal.
  server.Answer("SCUpdateCommonArmy", "status: CODE_ILLEGAL_DATA");
  server.Answer("SCGetCommonArmy", "commonArmy {battleType: BATTLE_GUERDON_TYPE heroId: '4001'}");
  Tap("m_SelectGeneralBtn");
  Tap("UI_SelectGeneral/m_Grid[2]");
  Tap("UI_SelectGeneral/m_OK_Btn");
  EXPECT_EQ(Text("UI_Single_EditorTeam/m_GeneralName"), "General Marsh");
  Wait(0.1);
  EXPECT_TRUE(HasText("The data is not valid"));
  EXPECT_EQ(Text("UI_Single_EditorTeam/m_GeneralName"), "General Reed");
}

TEST_F(Modes, TheLadderIsClimbedStepByStep) {
  const auto progress = [&] { return Text("m_Finish_stage") + " of " + Text("m_Total_stage"); };
  Open("m_Challenge_btn");
  EXPECT_EQ(progress(), "0 of 4");
  // The second stage stays shut until the first is won; the same tap opens it further down.
  Tap("m_ChapterGrid[2]");
  EXPECT_FALSE(IsShown("UI_Challenge_EditorTeam"));
  Tap("m_ChapterGrid[1]");
  EXPECT_EQ(Text("m_Time_Limit"), "2:00");
  // The texts are remembered and not written out, so the case depends only on the tap showing a
  // different card.
  const std::string own = Text("m_name") + Text("m_Skill_Name1");
  Tap("m_TeamGrid2[2]/i_Sprite_kuang");
  EXPECT_NE(Text("m_name") + Text("m_Skill_Name1"), own);

  Tap("m_Battle_Btn");
  AwaitStart();
  EXPECT_EQ(Battle().selfPlayerData.battlePlayerTeamData.cardList.size(), 3);
  // A defeat ends no stage: the same one is fought again, and the progress afterwards is 1, not 2.
  Lose();
  Tap("m_btn_rechallenge");
  AwaitStart();
  Win();
  Tap("m_btn_next");
  EXPECT_EQ(progress(), "1 of 4");
  Tap("m_ChapterGrid[2]");
  EXPECT_TRUE(IsShown("UI_Challenge_EditorTeam"));

  // With -1 no stage is left to pass, so the progress jumps from 1 to 4 of 4, although only two
  // stages were won here.
  server.Answer("SChallengeStageResult", "curNoPassStageId: -1");
  Tap("m_Battle_Btn");
  AwaitStart();
  Win();
  Tap("m_btn_next");
  EXPECT_EQ(progress(), "4 of 4");
}

}  // namespace

}  // namespace game
