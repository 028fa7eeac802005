/*
 * Checks how armies are formed, sent, restored and counted. The fixture replaces the account's
 * cards before the login, then the tests edit through TeamDataHelper and compare text. Line writes
 * both what the army lists and which generals and cards name the army in their own teamId, so a
 * difference between the two sides shows. The game counts armies from 1, while armyIndex in the
 * messages counts from 0. An edit stays in the game until SendTeamChangeMsg, and a new login shows
 * what the server has kept.
 */
#include <fmt/format.h>

#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TeamData/TeamDataHelper.h"
#include "Framework/The.h"
#include "Session/ResetToLoginScene.h"
#include "message.pb.h"
#include "server/Account.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

class Armies : public Play {
 protected:
  void SetUp() override {
    Play::SetUp();
    server::Account& account = server.AccountOf("anna");
    account.armies[0].clear_soldierids();
    account.cards.clear();
    // Riflemen, medics, a car, two howitzers, two tanks, and a card that only gives experience.
    for (const int kind : {101001, 101003, 101004, 101005, 101005, 101006, 101006, 101101}) {
      // The id is made after the card was added, so they run from c1 to c8. The level is the same
      // number, which makes c5 stronger than c4 and c7 stronger than c6 within one kind.
      BagSoldierInfo& card = account.cards.emplace_back();
      card.set_itemid(fmt::format("c{}", account.cards.size()));
      card.set_cardid(kind);
      card.set_level(int(account.cards.size()));
      card.set_quality(1);
      card.set_star(1);
      card.set_count(1);
    }
    LogIn();
  }

  // "1 4001 c1 - c3 - -" for an army with its general and its places, and who believes to be in it.
  std::string Line(int army) {
    const Team& team = teams.GetTeamByTeamIndex(army);
    std::string shown = std::to_string(army) + " " + team.GeneralID.value_or("-");
    for (const auto& card : team.SoliderCardList) shown += " " + card.value_or("-");
    shown += ":";
    for (const auto& general : The<PlayerGeneralsData>().GetGeneralList())
      if (general->teamId == army && general->state == SO_USE) shown += " " + general->GeneralItemid;
    for (const auto& card : The<PlayerCardsData>().GetCardArray())
      if (card->teamId == army) shown += " " + card->ItemID;
    return shown;
  }
  std::string Lines() { return Line(1) + "\n" + Line(2) + "\n" + Line(3) + "\n"; }

  static GeneralData& General(const char* id) { return *The<PlayerGeneralsData>().GetGeneralDataById(id); }

  TeamData& teams = The<TeamData>();
  TeamDataHelper& helper = The<TeamDataHelper>();
};

TEST_F(Armies, AreTheSameAfterTheNextLogin) {
  helper.ChangeSoldierList(1, {"c1", "c2", "c3"});
  helper.SendTeamChangeMsg(1);
  Until(HasText("The army is formed"), 1);
  // Drops the requests so far, so that the comparison below sees the message for army 2 alone.
  Received();

  EXPECT_TRUE(helper.ChangeGeneral(2, General("4001")));
  helper.SoldierLeaveTeamBySodierID(1, "c1");
  helper.ChangeSoldierList(2, {"c1", "c4", "c5", "c6"});
  // Places count from 1 here, so 3 is c5. The gap stays: the message has no index 2, and c6 keeps
  // index 3.
  helper.SoldierLeaveTeamByIndex(2, 3);
  helper.SendTeamChangeMsg(2);
  Wait(0.1);
  EXPECT_EQ(Received(), R"(CSUpdateArmyInfo {armyInfo { armyIndex: 1 armyName: "2" heroId: "4001" )"
                        R"(soldierIds { index: 0 soldierId: "c1" } soldierIds { index: 1 soldierId: "c4" } )"
                        R"(soldierIds { index: 3 soldierId: "c6" } }}
)");
  const std::string edited = Lines();
  // Army 1 has lost its general and c1 to army 2, and its other cards have moved up. Leaving by id
  // closes the gap, leaving by index does not.
  EXPECT_EQ(edited, R"(1 - c2 c3 - - -: c2 c3
2 4001 c1 c4 - c6 -: 4001 c1 c4 c6
3 - - - - - -:
)");

  // The reset empties the armies, so what Lines shows after the login has come from the server. No
  // message was sent for army 1, yet it comes back without 4001 and c1: the server takes them out
  // of their former army itself.
  ResetToLoginScene();
  EXPECT_EQ(Line(1), "1 - - - - - -:");
  LogIn();
  EXPECT_EQ(Lines(), edited);

  EXPECT_TRUE(helper.GeneralLeaveTeam(2));
  helper.ClearAllSodier(2);
  Received();
  helper.SendTeamChangeMsg(2);
  Wait(0.1);
  // Without a general the heroId is -1, and without soldiers there are no soldierIds at all.
  EXPECT_EQ(Received(), "CSUpdateArmyInfo {armyInfo { armyIndex: 1 armyName: \"2\" heroId: \"-1\" }}\n");
}

TEST_F(Armies, AreAgainAsTheServerKnowsThemAfterARefusal) {
  helper.ChangeSoldierList(1, {"c1", "c2", "c3"});
  helper.SendTeamChangeMsg(1);
  Wait(0.1);

  // Holds for the next change, that of army 2. The change of army 3 gets the server's usual
  // answer.
  server.Answer("SCArmyOperResult", "status: CODE_ILLEGAL_DATA");
  EXPECT_TRUE(helper.ChangeGeneral(2, General("4001")));
  helper.SoldierLeaveTeamBySodierID(1, "c1");
  helper.ChangeSoldierList(2, {"c4", "c1"});
  helper.SendTeamChangeMsg(2);
  helper.SoldierLeaveTeamBySodierID(1, "c2");
  helper.ChangeSoldierList(3, {"c2"});
  helper.SendTeamChangeMsg(3);  // this one is accepted
  Hear("SCRefreshArmyState", "armyIndex: 1 state: ON_HOOK");
  // The refused change is undone and 4001 and c1 are back in army 1, but the later move of c2 to
  // army 3 stands. So army 1 has c1 c3, which is neither its list before the edits nor the c3 they
  // had left it with.
  const std::string known = R"(1 4001 c1 c3 - - -: 4001 c1 c3
2 - - - - - -:
3 - c2 - - - -: c2
)";
  EXPECT_EQ(Lines(), known);
  EXPECT_TRUE(teams.IsTeamHooking(2));

  ResetToLoginScene();
  LogIn();
  EXPECT_EQ(Lines(), known);
}

TEST_F(Armies, KeepTheirGeneralWhileTheyAreAway) {
  ASSERT_TRUE(helper.ChangeGeneral(2, General("4002")));
  const std::string before = Lines();
  Hear("SCRefreshArmyState", "armyIndex: 0 state: ON_HOOK");
  EXPECT_TRUE(teams.IsTeamHooking(1));
  // Army 1 is on its way. It can't give up its general or take another, and army 2 can't take 4001
  // from it. Army 6 is refused because there is none.
  EXPECT_FALSE(helper.GeneralLeaveTeam(1));
  EXPECT_FALSE(helper.ChangeGeneral(1, General("4002")));
  EXPECT_FALSE(helper.ChangeGeneral(2, General("4001")));
  EXPECT_FALSE(helper.ChangeGeneral(6, General("4002")));
  EXPECT_EQ(Lines(), before);
}

TEST_F(Armies, FollowTheServer) {
  // The cases run in order on the same armies. The message without a state must leave army 4 at
  // ON_HOOK, which the case before has set, and the deleted hero is missing from army 1 from then
  // on.
  const struct {
    const char *message, *fields;
    int army;
    ProtoArmyState state;
    const char* shown;
    const char* refusal = nullptr;
  } cases[] = {
      {"SCUnlockArmy", "armyIndex: 4", 5, OPEN, "5 - - - - - -:"},
      {"SCUnlockArmy", "armyIndex: 5", 5, OPEN, "5 - - - - - -:", "armyIndex 5 is no army"},
      {"SCRefreshArmyState", "armyIndex: 3 state: ON_HOOK", 4, ON_HOOK, "4 - - - - - -:"},
      {"SCRefreshArmyState", "armyIndex: 3", 4, ON_HOOK, "4 - - - - - -:", "without a state"},
      {"SCRefreshArmyState", "armyIndex: -1 state: ON_HOOK", 1, OPEN, "1 4001 - - - - -: 4001",
       "armyIndex -1 is no army"},
      {"SCBagDeleteHero", "heroID: '4001'", 1, OPEN, "1 - - - - - -:"},
      {"SCArmyInfoList",
       "armyInfo {armyIndex: 7} armyInfo {armyIndex: 2 heroId: '-1' state: OPEN soldierIds {index: 0 "
       "soldierId: 'c9'} soldierIds {index: 5 soldierId: 'c7'} soldierIds {index: 2 soldierId: 'c8'}}",
       3, OPEN, "3 - c9 - c8 - -:", "index 5 is no place in an army"},
  };
  for (const auto& pushed : cases) {
    SCOPED_TRACE(pushed.fields);
    Hear(pushed.message, pushed.fields);
    EXPECT_EQ(teams.GetTeamByTeamIndex(pushed.army).state, pushed.state);
    EXPECT_EQ(Line(pushed.army), pushed.shown);
    EXPECT_TRUE(!pushed.refusal || WasLogged(pushed.refusal));
  }
  // The last message has two bad parts, army 7 and place 5. Each is logged and passed over, while
  // places 0 and 2 of army 3 are still filled.
  EXPECT_TRUE(WasLogged("armyIndex 7 is no army"));
}

TEST_F(Armies, TheLastOneOfEachKindOfBattleIsRemembered) {
  EXPECT_EQ(helper.GetRecordTeamIDByBattleType(BATTLE_PVE_TYPE), 1);
  Received();
  // The second 3 changes nothing and sends nothing, so three calls make two messages.
  for (const int army : {3, 3, 2}) helper.SetRecordTeam(BATTLE_PVE_TYPE, army);
  Wait(0.1);
  EXPECT_EQ(Received(),
            "CSRecordLastArmyId {battleType: BATTLE_PVE_TYPE armyId: 3}\n"
            "CSRecordLastArmyId {battleType: BATTLE_PVE_TYPE armyId: 2}\n");
  ResetToLoginScene();
  LogIn();
  EXPECT_EQ(helper.GetRecordTeamIDByBattleType(BATTLE_PVE_TYPE), 2);
  // Nothing was recorded for this kind of battle, and the answer is army 1.
  EXPECT_EQ(helper.GetRecordTeamIDByBattleType(BATTLE_ARENA_TYPE), 1);
}

TEST_F(Armies, AreCountedUnlessTheyCannotFight) {
  // An army without soldiers counts as free. Then army 2 drops out with c1 in treatment, which
  // leaves 2, and army 3 with ON_HOOK, which leaves 1. READY_TO_PLAY takes nothing away.
  EXPECT_EQ(teams.GetFreeTeamCount(), 3);
  helper.ChangeSoldierList(2, {"c1"});
  The<PlayerCardsData>().GetCardDataById("c1")->state = SO_TREAT;
  EXPECT_TRUE(teams.IsTheTeamSoldierInTreat(2));
  EXPECT_EQ(teams.GetFreeTeamCount(), 2);
  EXPECT_EQ(teams.GetRecoveryTeamCount(), 1);
  teams.SetTeamState(3, ON_HOOK);
  EXPECT_EQ(teams.GetFreeTeamCount(), 1);
  teams.SetTeamState(1, READY_TO_PLAY);
  EXPECT_EQ(teams.GetFreeTeamCount(), 1);
  // Resets the ready state alone: army 1 is open again, army 3 stays on hook.
  for (const int army : {1, 3}) teams.SafeResetTeamStateFromReadyState(army);
  EXPECT_EQ(teams.GetTeamByTeamIndex(1).state, OPEN);
  EXPECT_EQ(teams.GetTeamByTeamIndex(3).state, ON_HOOK);
  EXPECT_EQ(teams.GetUnlockTeamExplain(4), "Opens at level 6");
  EXPECT_EQ(teams.GetUnlockTeamExplain(6), std::nullopt);
}

TEST_F(Armies, AddUpWhatTheirCardsAreWorth) {
  // Three riflemen of level 1 with 100 health and 20 attack cost (sqrt(100 * 20) / 10 + 1) * 3 = 16.4 gold.
  helper.ChangeSoldierList(1, {"c1", "gone"});
  EXPECT_EQ(teams.GetFightNumberByTeamIndex(1), 20);  // the general has 10, too
  EXPECT_NEAR(teams.GetTotalGoldConsume(1), 16.416, 0.001);
  // Half of 16.416 is 8.208, and the average is given as the whole number 8.
  EXPECT_EQ(teams.GetAverageGoldConsume(1), 8);
  const std::string error = "PlayerData:GetCardDataById not exist ID:gone\n";
  // Each of the three sums above looks for the missing card and logs it once, then goes on without
  // it.
  EXPECT_EQ(Errors(), error + error + error);
  // An army without cards gives 0.
  EXPECT_EQ(teams.GetAverageGoldConsume(2), 0);
}

TEST_F(Armies, TakeTheStrongestForEachPlace) {
  helper.ChangeSoldierList(1, {"c3"});
  helper.ChangeSoldierList(2, {"c8"});
  The<PlayerCardsData>().GetCardDataById("c2")->state = SO_TREAT;
  helper.MakeMaxForceSoldierList(2);
  // c2 is in treatment, c3 serves in army 1, and c8 loses its place. The order is no plain ranking
  // by level, as c1 with level 1 stands before c6 with level 6, but within a kind the stronger
  // comes first: c7 before c6, c5 before c4.
  EXPECT_EQ(Line(2), "2 - c7 c5 c1 c6 c4: c1 c4 c5 c6 c7");
  helper.MakeMaxForceSoldierList(3);
  // Army 2 has taken all cards that were left, so army 3 gets none.
  EXPECT_EQ(Line(3), "3 - - - - - -:");

  General("4001").FightingForce = 50;
  // Army 1 gets 4001, now the strongest, army 2 the remaining 4002, and army 3 goes without.
  helper.MakeMaxForceGeneral(1);
  helper.MakeMaxForceGeneral(2);
  helper.MakeMaxForceGeneral(3);
  EXPECT_EQ(Lines(), R"(1 4001 c3 - - - -: 4001 c3
2 4002 c7 c5 c1 c6 c4: 4002 c1 c4 c5 c6 c7
3 - - - - - -:
)");
}

}  // namespace

}  // namespace game
