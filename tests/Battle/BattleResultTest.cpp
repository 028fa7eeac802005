/*
 * Ends battles in different ways and compares what the server is told, which window opens and how
 * far the campaign moves on. Usually a battle is begun with Fight, decided by SetBattleResult, by
 * time, by a fallen base or by a button, and then given a moment to send its message. Replies can
 * be refused or held back to see what the client does without them. The conditions for stars are
 * judged on plain facts, with no battle at all.
 */
#include "Battle/Actor/BattleBaseBuildingActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/Rules/StageStars.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/GeneralData.h"
#include "Data/PlayerData/stageDataManger.h"
#include "GameSystem/Base/MainBaseScene.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"

namespace game {

namespace {

using enum E_CAMP;
using namespace protomessage;

class Results : public BattlePlay {
 protected:
  // What the server gets once the battle is decided.
  std::string End(bool isWin) {
    // What was sent before is taken out and dropped, so the returned text can be compared from its
    // first character.
    Received();
    Battle().result.SetBattleResult(isWin);
    // The result goes out while time runs on, so there has to be a short wait before the messages
    // are read.
    Wait(0.1);
    return Received();
  }
};

TEST_F(Results, TellOfACampaignBattle) {
  BagSoldierInfo& card = server.AccountOf("anna").cards.front();
  card.set_cardid(101002);  // with soldiers of two kinds
  card.set_level(3);
  // The card was changed in the server's account only. The restart and the new login bring it to
  // the client.
  Restart();
  LogIn();
  Fight("13001");
  Tap("m_soldier1");
  Wait(1);
  const BattleCardData& squad = Units(PLAYER).at(0)->squad;
  // The loop runs over a copy, from the last soldier to the first, so a death that changes the
  // squad's own list can't upset the iteration.
  for (const int soldier : std::vector(squad.soldierList.rbegin(), squad.soldierList.rend()))
    Battle().events.SetActorDeath(*Battle().actors.GetUnit(soldier), E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
  Wait(1);
  const std::string message = End(true);
  // The compared start breaks off after the 2 of minTime, which leaves its fraction open. What
  // follows is searched for separately.
  EXPECT_TRUE(message.starts_with(
      "CSStageClear {chapterID: 14001 stageID: 13001 star: 2 minSupplyCost: 19 minTime: 2"));
  EXPECT_NE(message.find("armyIndex: 0 battleResult: true battleType: BATTLE_PVE_TYPE pbBattleResultCard { "
                         "cardUId: \"c1\" damageCount: 3 treatTime: 55.05"),
            std::string::npos);
  EXPECT_TRUE(IsShown("UI_BattlePass"));
  EXPECT_FALSE(IsShown("UI_Battle"));
  EXPECT_EQ(The<stageDataManger>().currentNormalStageID, "13002");
  Wait(1);
  // The 55.05 seconds from the message are shown as whole ones.
  EXPECT_EQ(Text("m_lbl_timeN"), "00:00:55");  // although the card has grown
}

TEST_F(Results, TellTheServerOfEachMode) {
  BattleEntry entry = BattleOnField();
  // One entry serves all the modes: three of the messages name the stage 20001, the arena's names
  // the opponent instead.
  entry.id = "20001";
  entry.opponent.playerId = "bert";
  const std::pair<ProtoBattleType, std::string> cases[] = {
      {BATTLE_GUERDON_TYPE,
       "CSGuerdonEctypeResult {guerdonEctypeId: 20001 battleResult: false costGold: 17}"},
      {BATTLE_SPECIAL_OPS_TYPE,
       "CSSpecialOpsChallengeResult {isSuccess: false specialOpsId: \"20001\" costGold: 17}"},
      {BATTLE_CHALLENGE_TYPE, "CSChallengeStageResult {stageId: 20001 battleResult: false}"},
      {BATTLE_ARENA_TYPE, "CSArenaChallengeResult {playerId: \"bert\" result: 0"},
  };
  for (const auto& [mode, message] : cases) {
    SCOPED_TRACE(message);
    entry.battleType = mode;
    Fight(entry);
    // One called squad costs 17, the costGold that two of the messages carry.
    Tap("m_soldier1");
    Wait(0.1);
    EXPECT_TRUE(End(false).starts_with(message));
    // For the arena no window is demanded here, so its case passes with the message alone.
    EXPECT_TRUE(mode == BATTLE_ARENA_TYPE || IsShown("UI_BattleFail"));
  }
}

TEST_F(Results, ABattleIsLostWhenItsTimeIsUp) {
  BattleEntry entry = BattleOnField();
  entry.stage = "13001";
  entry.timeLimit = 5;
  Fight(entry);
  // Waits for what is left of the five seconds. On the limit itself the battle is still undecided,
  // a moment later it is lost.
  Wait(5 - Battle().GetTime());
  EXPECT_FALSE(WasSent("CSStageClear"));
  Wait(0.1);
  EXPECT_NE(Received().find("battleResult: false"), std::string::npos);
  EXPECT_TRUE(IsShown("UI_BattleFail"));
}

TEST_F(Results, TheFallOfABaseDecides) {
  server.AccountOf("anna").normalStage = 13016;
  Fight("13016");  // half as strong again, with bases that are so, too
  const auto& bases = Battle().actors.Buildings();
  // 750 and 450 are one and a half times 500 and 300.
  EXPECT_EQ(bases.at(0)->health, 750);
  EXPECT_EQ(bases.at(1)->health, 450);
  auto& base = static_cast<BattleBaseBuildingActor&>(*bases[1]);
  // The counter is declared before the scope and so destroyed after it, since the listener holds a
  // reference to it.
  int deaths = 0;
  Scope scope;
  scope.On(GLOBAL_EVENT_BATTLE::BUILDING_DEATH, [&] { ++deaths; });
  // The argument is the damage, not the health to be set: 449 of 450 leaves 1, and the base
  // stands.
  base.SetHealthAfterTrigger(449);
  Wait(0.1);
  EXPECT_EQ(deaths, 0);
  // The first hit fells the base, the second comes in the same step and a third after it. Still
  // the death may be told only once.
  for (int hit = 0; hit < 2; ++hit) base.SetHealthAfterTrigger(1);
  Wait(0.1);
  base.SetHealthAfterTrigger(1);
  Wait(0.1);
  EXPECT_EQ(deaths, 1);
  EXPECT_NE(Received().find("battleResult: true"), std::string::npos);
}

TEST_F(Results, ThePlayerCanEndABattleHimself) {
  Set("isOpenDebug", "on");
  Fight("13001");
  Tap("m_btn_pass");
  Wait(0.1);
  EXPECT_TRUE(IsShown("UI_BattlePass"));
  Fight("13001");
  // Quitting from the pause counts as a defeat, while the button above counts as a victory.
  Tap("m_btn_pause");
  Tap("m_btn_Quit");
  Wait(0.1);
  EXPECT_TRUE(IsShown("UI_BattleFail"));
}

TEST_F(Results, GivingUpInTheCountdownEndsTheBattleAtItsStart) {
  // The battle is entered directly and only its window awaited, so that the countdown still runs
  // when the result is set.
  BattleManager_EnterBattle(BattleOnField());
  Until(IsShown("UI_Battle"));
  Battle().result.SetBattleResult(false);
  // The early result isn't sent at once. It waits for the countdown, and the battle's clock still
  // shows 0 when it goes out.
  Wait(1);
  EXPECT_FALSE(WasSent("CSStageClear"));
  Until(WasSent("CSStageClear"));
  EXPECT_EQ(Battle().GetTime(), 0);
}

TEST_F(Results, ARefusedResultSaysWhy) {
  Fight("13001");
  // Sets the reply to the next result: a refusal that names another stage. The player still sees
  // his victory and the reason, but his progress stays at 13001 and doesn't jump to 13019.
  server.Answer("SCStageClear", "code: CODE_PVE_STAGE_WRONG_STAGE_ID currentNormalStageID: 13019");
  End(true);
  EXPECT_TRUE(HasText("The stage is not open"));
  EXPECT_TRUE(IsShown("UI_BattlePass"));
  EXPECT_EQ(The<stageDataManger>().currentNormalStageID, "13001");
}

// The progress counts, but the player has seen the result or is somewhere else.
TEST_F(Results, ALateReplyOpensNoWindow) {
  Fight("13001");
  server.Silent();
  End(false);
  // With no reply the defeat is shown all the same, after some seconds. Once the player has left
  // that window, the late reply must not open it again.
  Until(IsShown("UI_BattleFail"), 11);
  Tap("m_btn_base");
  server.Awake();
  Wait(0.1);
  EXPECT_FALSE(IsShown("UI_BattleFail"));

  Fight("13001");
  server.Silent();
  End(true);
  EXPECT_TRUE(IsShown("UI_Net_Waiting"));
  // Here the player leaves while the client is still waiting. The reply then moves the stage on to
  // 13002 and ends the waiting, but no victory window appears in the base.
  MainUI_Win_OnLoadMainScene();
  Until(IsLoaded("mainscene_01"));
  server.Awake();
  Wait(1);
  EXPECT_EQ(The<stageDataManger>().currentNormalStageID, "13002");
  EXPECT_FALSE(IsShown("UI_Net_Waiting"));
  EXPECT_FALSE(IsShown("UI_BattlePass"));
}

TEST_F(Results, HaveStarsAtTheirLimits) {
  Table conditions("conditions");
  conditions.Read(
      "id|type|value\r\n#\r\n1|1|0\r\n2|2|100\r\n3|3|60\r\n4|4|3\r\n5|5|2\r\n6|6|101006\r\n7|7|11001\r\n8|8|"
      "4001\r\n"
      "9|9|3\r\n10|10|3\r\n11|11|0\r\n");
  const auto won = [&](const BattleFacts& facts) {
    std::string won;
    for (const Row& condition : conditions)
      if (JudgeSingleStar(condition, facts)) won += condition.Key() + " ";
    return won;
  };
  const BattlePlayerTeamData army = SideOf("101001:1,101006:1");
  army.general->GeneralItemid = "4001";
  // The adjutant asked for, 11001, stands second, so looking at the first one alone would not do.
  army.general->AdjutantList = {"11002", "11001"};
  // The facts lie exactly on the limits and still count: 60 seconds, 100 gold, 2 losses and 3
  // enemy losses. The eleventh condition isn't won even so.
  EXPECT_EQ(won({.seconds = 60,
                 .gold = 100,
                 .losses = 2,
                 .enemyLosses = 3,
                 .cards = army.cardList,
                 .general = army.general}),
            "1 2 3 4 5 6 7 8 9 10 ");
  // One step beyond each limit, and with neither cards nor a general, only the first condition is
  // left, which holds in both cases.
  EXPECT_EQ(won({.seconds = 60.02, .gold = 101, .losses = 3, .enemyLosses = 2}), "1 ");
}

}  // namespace

}  // namespace game
