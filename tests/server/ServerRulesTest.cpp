/*
 * Checks the rules by which the server changes an account: armies, battles, treatment, farming,
 * arena, growth, shop, rewards, guide and chat. A test logs in, often sets up the account directly
 * through server.AccountOf, sends a request by its name and fields, and compares both the answers
 * and the account. The order of the answers counts, with changes ahead of the result. Time passes
 * when a test adds to now. At the end, thousands of random requests look for a way to leave an
 * account in a state that can't be.
 */
#include <fmt/format.h>

#include "Framework/Random.h"
#include "server/Tables.h"
#include "tests/server/LoopbackGame.h"

namespace server {
namespace {

struct ServerRules : LoopbackGame {
  // Fewer tasks mean fewer SCTaskUpdate messages, and the lists of names below count on that. It
  // happens before any login, and it touches the account of anna alone.
  ServerRules() { server.AccountOf("anna").tasks.resize(6); }  // whatever else there is to do
};

TEST_F(ServerRules, WhoJoinsAnArmyLeavesTheOther) {
  LogIn();
  EXPECT_EQ(Ask("CSUpdateArmyInfo",
                "armyInfo {armyIndex: 1 armyName: 'B' heroId: '4001' soldierIds {index: 2 soldierId: 'c1'}}"),
            Lines{"SCArmyOperResult {status: SUCCESS}"});
  const Account& account = server.AccountOf("anna");
  // The card and the general have both gone over to the other army. The army they left stays open
  // with heroId "-1", which stands for no general.
  EXPECT_EQ(WriteText(account.armies[0]), R"(armyIndex: 0 armyName: "1" heroId: "-1" state: OPEN)");
  EXPECT_EQ(
      WriteText(account.armies[1]),
      R"(armyIndex: 1 armyName: "B" heroId: "4001" state: OPEN soldierIds { index: 2 soldierId: "c1" })");
}

TEST_F(ServerRules, RefusesArmiesThatCannotBe) {
  LogIn();
  Account& account = server.AccountOf("anna");
  // One millisecond is left, so the card still counts as being in treatment.
  account.Card("c2")->set_treatendtime(noon + 1);
  account.armies[2].set_state(ON_HOOK);
  // Written straight into the account: general 4002 is now away with army 2, which makes him
  // unavailable to army 0.
  account.armies[2].set_heroid("4002");
  struct Case {
    const char* army;
    const char* code;
  };
  // Army indexes run from 0 to 4, where 4 exists but is locked. Places in an army end before 5,
  // and a card may stand in one place.
  const Case cases[] = {
      {"armyIndex: 5 heroId: '-1'", "CODE_ILLEGAL_DATA"},
      {"armyIndex: -1 heroId: '-1'", "CODE_ILLEGAL_DATA"},
      {"armyIndex: 4 heroId: '-1'", "CODE_PVE_STAGE_ARMY_NOT_AVAIABLE"},  // locked
      {"armyIndex: 2 heroId: '-1'", "CODE_PVE_STAGE_ARMY_NOT_AVAIABLE"},  // away
      {"armyIndex: 0 heroId: '4002'", "CODE_PVE_STAGE_ARMY_NOT_AVAIABLE"},
      {"armyIndex: 0 heroId: '4003'", "CODE_ILLEGAL_DATA"},
      {"armyIndex: 0 heroId: '-1' soldierIds {index: 0 soldierId: 'c99'}", "CODE_ILLEGAL_DATA"},
      {"armyIndex: 0 heroId: '-1' soldierIds {index: 5 soldierId: 'c1'}", "CODE_ILLEGAL_DATA"},
      {"armyIndex: 0 heroId: '-1' soldierIds {index: 0 soldierId: 'c6'}", "CODE_ILLEGAL_DATA"},  // experience
      {"armyIndex: 0 heroId: '-1' soldierIds {index: 0 soldierId: 'c1'} soldierIds {index: 1 soldierId: "
       "'c1'}",
       "CODE_ILLEGAL_DATA"},
      {"armyIndex: 0 heroId: '-1' soldierIds {index: 0 soldierId: 'c2'}", "CODE_ARMY_HAVE_TREAT_SOLDIER"},
  };
  for (const Case& refused : cases) {
    EXPECT_EQ(Ask("CSUpdateArmyInfo", ("armyInfo {" + std::string(refused.army) + "}").c_str()),
              Lines{"SCArmyOperResult {status: " + std::string(refused.code) + "}"})
        << refused.army;
  }
  // A refusal must leave the account as it was: army 0 still has its one card.
  EXPECT_EQ(account.armies[0].soldierids_size(), 1);
}

TEST_F(ServerRules, AVictoryBringsItsSpoilsBeforeItsResult) {
  LogIn();
  const char* victory =
      "stageID: 13001 star: 2 minSupplyCost: 17 minTime: 10.5 battleResult: true "
      "pbBattleResultCard {cardUId: 'c1' damageCount: 3 treatTime: 9}";
  // A result counts for a battle that was entered, so the same message fails here and passes after
  // CSEnterStage.
  EXPECT_EQ(Ask("CSStageClear", victory), Lines{"SCStageClear {code: CODE_PVE_STAGE_WRONG_STAGE_ID}"});
  EXPECT_EQ(Ask("CSEnterStage", "stageID: 13001"),
            Lines{"SCEnterStage {code: SUCCESS pbStageDataInfo { minTime: 0 }}"});

  const Lines spoils = Ask("CSStageClear", victory);
  EXPECT_EQ(NamesOf(spoils),
            "SCDropAwardInfo SCRefreshBagByDrop SCCurrencyChange SCBagUpdateSoldier "
            "SCTaskUpdate SCTaskUpdate SCTaskUpdate SCTaskUpdate SCStageClear ");
  // The account starts with 1000 gold; the stage brings 100 and the supplies cost 17, which leaves
  // 1083.
  EXPECT_EQ(spoils[2], "SCCurrencyChange {currency { type: GOLD value: 1083 }}");
  EXPECT_EQ(spoils.back(),
            "SCStageClear {code: SUCCESS normalChapterInfos { id: 14001 stageInfos { id: 13001 star: 2 "
            "fightingForce: 40 minTime: 10.5 minCost: 17 treatTime: 9 } } currentNormalChapterID: 14001 "
            "currentNormalStageID: 13002 currentEliteStageID: 0}");
  const BagSoldierInfo& card = *server.AccountOf("anna").Card("c1");
  EXPECT_EQ(card.level(), 3);  // 300 for every fighter
  // treatTime is in seconds and the clock in milliseconds, so 9 becomes 9000.
  EXPECT_EQ(card.treatendtime(), noon + 9000);
  // The result has used up the entry. Sent again, it must not bring the spoils twice.
  EXPECT_EQ(Ask("CSStageClear", victory), Lines{"SCStageClear {code: CODE_PVE_STAGE_WRONG_STAGE_ID}"});
}

TEST_F(ServerRules, ADefeatCostsTheCards) {
  LogIn();
  server.AccountOf("anna").normalStage = 13002;
  // A player who taps twice fights the first battle that he asked for.
  for (const char* battle : {"stageID: 13001", "stageID: 13002"}) Ask("CSEnterStage", battle);
  // The cost is far above the 1000 gold that he has. The account ends at 0, not at -4000.
  const Lines defeat = Ask("CSStageClear", "stageID: 13001 minSupplyCost: 5000 battleResult: false");
  ASSERT_EQ(NamesOf(defeat), "SCCurrencyChange SCStageClear ");
  EXPECT_EQ(defeat[0], "SCCurrencyChange {currency { type: GOLD value: 0 }}");
  EXPECT_EQ(server.AccountOf("anna").normalStage, 13002);
}

TEST_F(ServerRules, LetsOnlyAWholeArmyIntoAnOpenStage) {
  LogIn();
  Account& account = server.AccountOf("anna");
  // Army 1 now has a general and no soldiers, so it fails for its soldiers, while army 2 fails for
  // lack of a general.
  account.armies[1].set_heroid("4002");
  struct Case {
    const char* request;
    const char* code;
  };
  // Army 3 is there but can't be used, and 9 is past the last index; both get the same code.
  const Case cases[] = {
      {"stageID: 13002", "CODE_PVE_STAGE_WRONG_STAGE_ID"},  // still closed
      {"stageID: 13101", "CODE_PVE_STAGE_WRONG_STAGE_ID"},  // elite
      {"stageID: 12001", "CODE_PVE_STAGE_WRONG_STAGE_ID"},  // none of the campaign
      {"stageID: 13001 firstArmyID: 1", "CODE_ARMY_SOLDIER_IS_EMPTY"},
      {"stageID: 13001 firstArmyID: 2", "CODE_ARMY_HERO_IS_EMPTY"},
      {"stageID: 13001 firstArmyID: 3", "CODE_PVE_STAGE_ARMY_NOT_AVAIABLE"},
      {"stageID: 13001 firstArmyID: 9", "CODE_PVE_STAGE_ARMY_NOT_AVAIABLE"},
  };
  for (const Case& refused : cases) {
    EXPECT_EQ(Ask("CSEnterStage", refused.request),
              Lines{"SCEnterStage {code: " + std::string(refused.code) + "}"})
        << refused.request;
  }
}

TEST_F(ServerRules, TreatmentsEndInTimeOrForDiamonds) {
  LogIn();
  constexpr std::int64_t aMinute = 60 * 1000;
  Account& account = server.AccountOf("anna");
  // Takes a third card out of treatment, so the price below comes from c1 and c2 alone.
  account.Card("c5")->clear_treatendtime();
  account.Card("c1")->set_treatendtime(noon + 10 * aMinute);
  account.Card("c2")->set_treatendtime(noon + 5 * aMinute + 1000);
  // Ending one treatment is free and therefore refused before its time; c3 has none to end.
  EXPECT_EQ(Ask("CsTreatComplet", "cardUId: 'c1'"), Lines{"ScTreatComplet {status: CODE_ILLEGAL_DATA}"});
  EXPECT_EQ(Ask("CsTreatComplet", "cardUId: 'c3'"),
            Lines{"ScTreatComplet {status: CODE_BUILDING_DAMAGE_CARD_IS_NULL}"});

  // Five minutes are free, each other one takes two; a part of a minute counts at the end.
  account.currencies[DIAMOND] = 10;
  EXPECT_EQ(Ask("CsTreatAllComplet"), Lines{"ScTreatAllComplet {status: CODE_DIAMOND_NOT_ENOUGH}"});
  account.currencies[DIAMOND] = 12;
  // c1 has 10 minutes left, 5 of them paid, which makes 10 diamonds. c2 is one second over the
  // free time, 1/30 of a diamond. Together 10.03, rounded up once to 11, so 10 are not enough and
  // 12 leave 1.
  EXPECT_EQ(Ask("CsTreatAllComplet")[0], "SCCurrencyChange {currency { type: DIAMOND value: 1 }}");
  EXPECT_EQ(account.Card("c2")->treatendtime(), 0);

  account.Card("c1")->set_treatendtime(noon + aMinute);
  // The clock now stands exactly at the end, which counts as over. No currency changes hands.
  now += aMinute;
  EXPECT_EQ(NamesOf(Ask("CsTreatComplet", "cardUId: 'c1'")), "ScTreatComplet ");
}

TEST_F(ServerRules, AnArmyFarmsAClearedStage) {
  LogIn();
  Account& account = server.AccountOf("anna");
  const char* run = "stageID: 13001 firstArmyID: 0 hourNum: 1";
  // The stage has no record yet, and a stage has to be cleared before an army can farm it.
  EXPECT_EQ(Ask("CSOnHook", run), Lines{"SCOnHook {code: CODE_PVE_STAGE_WRONG_STAGE_ID}"});
  account.stageRecords[13001].set_id(13001);
  account.stageRecords[13001].set_mintime(600);  // with the rest after it, three rounds an hour
  account.stageRecords[13001].set_mincost(110);

  // Each round costs 10 more than it brings.
  EXPECT_EQ(Ask("CSOnHook", run), (Lines{"SCCurrencyChange {currency { type: GOLD value: 970 }}",
                                         "SCRefreshArmyState {armyIndex: 0 state: ON_HOOK}",
                                         "SCOnHook {code: SUCCESS goldNum: 30}"}));
  EXPECT_EQ(Ask("CSOnHook", run), Lines{"SCOnHook {code: CODE_STAGE_IN_HOOK_STAGE}"});
  EXPECT_EQ(Ask("CSEnterStage", "stageID: 13001"),
            Lines{"SCEnterStage {code: CODE_PVE_STAGE_ARMY_NOT_AVAIABLE}"});
  // The run has begun but its hour is not over, so there is nothing to fetch.
  EXPECT_EQ(Ask("CSGetOnHookAward", "onHookID: 1"), Lines{"SCGetOnHookAward {code: CODE_ILLEGAL_DATA}"});

  now += 60 * 60 * 1000;
  // Once the hour is over a run can't be stopped, just collected. Before that it is the other way
  // round.
  EXPECT_EQ(Ask("CSStopOnHook", "onHookID: 1"), Lines{"SCStopOnHook {code: CODE_ILLEGAL_DATA}"});
  EXPECT_EQ(NamesOf(Ask("CSGetAllOnHookAward")),
            "SCRefreshArmyState SCRefreshBagByDrop SCGetAllOnHookAward ");
  EXPECT_EQ(account.exp, 30);
  // The three rounds' loss of 30 was taken from 1000 when the run began, and collecting takes
  // nothing more.
  EXPECT_EQ(account.currencies[GOLD], 970);
  EXPECT_EQ(account.armies[0].state(), OPEN);
}

TEST_F(ServerRules, ARunTakesTheNumberOfOneThatHasEnded) {
  LogIn();
  Account& account = server.AccountOf("anna");
  // Other messages may come ahead of the result, so back() picks SCOnHook itself.
  const auto begin = [&](int stage, int army) {
    return Ask("CSOnHook", fmt::format("stageID: {} firstArmyID: {} hourNum: 1", stage, army).c_str()).back();
  };
  // Sends all five armies out at once, on stages 13001 to 13005. The general and the cards are
  // copied straight into the account, past the rule that each serves in one army.
  for (int army = 0; army < 5; ++army) {
    account.stageRecords[13001 + army].set_id(13001 + army);
    account.armies[army].set_state(OPEN);
    account.armies[army].set_heroid("4001");
    *account.armies[army].mutable_soldierids() = account.armies[0].soldierids();
    EXPECT_EQ(begin(13001 + army, army), "SCOnHook {code: SUCCESS goldNum: 0}");
  }
  account.stageRecords[13016].set_id(13016);
  // Army 2 is away on the third run. Stopping number 3 frees both the army and the number.
  EXPECT_EQ(begin(13016, 2), "SCOnHook {code: CODE_PVE_STAGE_ARMY_NOT_AVAIABLE}");
  EXPECT_EQ(Ask("CSStopOnHook", "onHookID: 3").back(), "SCStopOnHook {code: SUCCESS onHookID: 3}");
  EXPECT_EQ(begin(13016, 2), "SCOnHook {code: SUCCESS goldNum: 0}");
  // The new run stands at the end of the list with the freed number, so place and id don't go
  // together and a run has to be found by its id.
  EXPECT_EQ(account.lootings.back().id, 3);
}

TEST_F(ServerRules, WhoJoinsOrLeavesTheArmyOfAModeIsToldOf) {
  LogIn();
  const char* army =
      "commonArmy {battleType: BATTLE_GUERDON_TYPE heroId: '4002' soldierIds {index: 0 soldierId: 'c2'}}";
  const Lines changes = Ask("CSUpdateCommonArmy", army);
  EXPECT_EQ(NamesOf(changes),
            "SCBagUpdateSoldier SCBagUpdateSoldier SCBagUpdateHero SCBagUpdateHero SCUpdateCommonArmy ");
  const auto isInDungeon = [](const std::string& line) {
    return line.find("BATTLE_GUERDON_TYPE") != line.npos;
  };
  // Whoever leaves is told of first, without the battle type, and whoever joins comes second with
  // it. The same holds for the generals.
  EXPECT_FALSE(isInDungeon(changes[0]));
  EXPECT_TRUE(isInDungeon(changes[1]));
  // The same army again changes nobody, so the result comes alone.
  EXPECT_EQ(NamesOf(Ask("CSUpdateCommonArmy", army)), "SCUpdateCommonArmy ");
  // 'nil' marks an empty place. This request brings no result message of its own.
  EXPECT_EQ(NamesOf(Ask("CSUpdateAttackArmy",
                        "heroId: '4001' soldierIds {index: 0 soldierId: 'c1'} "
                        "soldierIds {index: 1 soldierId: 'c4'} soldierIds {index: 2 soldierId: 'nil'}")),
            "SCBagUpdateSoldier ");
}

TEST_F(ServerRules, AVictoryOpensWhatComesNextInAMode) {
  LogIn();
  Account& account = server.AccountOf("anna");
  EXPECT_EQ(NamesOf(Ask("CSSpecialOpsChallengeResult", "specialOpsId: '18102' isSuccess: true")),
            "SCSpecialOpsChallengeResult ");  // still closed
  EXPECT_EQ(NamesOf(Ask("CSSpecialOpsChallengeResult", "specialOpsId: '18101' isSuccess: true")),
            "SCDropAwardInfo SCRefreshBagByDrop SCOpenSpecialOpsView SCSpecialOpsChallengeResult ");
  // The victory on 18101 has raised the level from 1 to 2. The refused one on 18102 had no effect
  // on it.
  EXPECT_EQ(account.specialOps[0].unlocklevel(), 2);

  // 20001 is the next stage to pass, so a victory on 20002 is out of turn and leaves it there.
  EXPECT_EQ(Ask("CSChallengeStageResult", "stageId: 20002 battleResult: true"),
            Lines{"SChallengeStageResult {curNoPassStageId: 20001}"});
  // 20004 is the last stage. Once it is passed there is no next one, which -1 stands for.
  account.challengeStage = 20004;
  EXPECT_EQ(Ask("CSChallengeStageResult", "stageId: 20004 battleResult: true").back(),
            "SChallengeStageResult {curNoPassStageId: -1}");
}

TEST_F(ServerRules, AnArenaFightIsListedForBothSides) {
  LogIn();
  const char* victory = "playerId: 'p2' result: 1 backData {battleTime: '5'}";
  EXPECT_EQ(Ask("CSArenaChallengeResult", victory),
            Lines{"SCArenaChallengeResult {oldIntegral: 900 newIntegral: 900}"});  // nobody fought
  // Asks the server each time it is called, so it can be compared before and after the first fight
  // of the season.
  const auto hasSeason = [this] {
    return Ask("CSArenaMemberDetail", "playerId: 'p1'")[0].find("tournamentId: 2") != std::string::npos;
  };
  EXPECT_FALSE(hasSeason());
  // Finding an opponent costs a key, 5 down to 4, and sets up the fight that the result below
  // belongs to.
  EXPECT_EQ(Ask("CSArenaOneVersusOne")[0],
            "SCCurrencyChange {currency { type: ARENA_CHALLENGE_TIMES value: 4 }}");
  EXPECT_TRUE(hasSeason());
  // Comes after the opponent was found and before the result. The replay must not show it, so the
  // armies are those of the moment when the fight was set up.
  server.AccountOf("Bravo").cards[0].set_level(4);
  EXPECT_EQ(Ask("CSArenaChallengeResult", victory),
            Lines{"SCArenaChallengeResult {oldIntegral: 900 newIntegral: 925 defenderName: \"Bravo\"}"});
  // The loser's account gets the log as well, with his own new score.
  const ArenaLogInfo& log = server.AccountOf("Bravo").arenaLogs.at(0);
  EXPECT_EQ(log.newintegral(), 880);

  // The replay shows the armies as they fought.
  server.AccountOf("anna").Card("c1")->set_level(4);
  const std::string report = Ask("CSArenaReportView", ("reportId: '" + log.reportid() + "'").c_str())[0];
  EXPECT_NE(report.find("battleTime: \"5\""), report.npos);
  // Both sides have had a card at level 4 since, so finding that level would mean that the replay
  // was read from the accounts as they are now.
  EXPECT_EQ(report.find("level: 4"), report.npos);

  // Keys come back one by one.
  now += 30 * 60 * 1000;
  // Half an hour is worth one key, which brings 4 back to 5.
  EXPECT_EQ(Ask("CSEnterArena")[0], "SCCurrencyChange {currency { type: ARENA_CHALLENGE_TIMES value: 5 }}");
}

TEST_F(ServerRules, AClockThatIsSetBackTakesNothing) {
  LogIn();
  Ask("CSArenaOneVersusOne");
  // The last times on record now lie two hours ahead. The negative span must give neither keys nor
  // supplies and take none away, so each request brings its bare answer.
  now -= 2 * 60 * 60 * 1000;
  EXPECT_EQ(NamesOf(Ask("CSEnterArena")), "SCEnterArena ");
  EXPECT_EQ(NamesOf(Ask("CSHarvestSupply")), "SCHarvestSupply ");
}

TEST_F(ServerRules, CardsGrowByOthers) {
  LogIn();
  Account& account = server.AccountOf("anna");
  // Enough for both steps below, with nothing left over.
  account.currencies[GOLD] = 250;
  const char* feed = "soldierId: 'c1' cardId {soldierId: 'c6' count: 4} cardId {soldierId: 'c5' count: 1}";
  EXPECT_EQ(NamesOf(Ask("CSSoldierUpGrade", feed)),
            "SCCurrencyChange SCBagUpdateSoldier SCBagUpdateSoldier SCBagDeleteSoldier SCSoldierUpResult ");
  EXPECT_EQ(account.Card("c1")->level(), 2);
  // That is 130 experience: 100 lead to level 2 and 30 remain.
  EXPECT_EQ(account.Card("c1")->experience(), 30);  // 4 × 25, then 10 and 20 of the card

  const char* promote =
      "soldierId: 'c1' cardUId {soldierId: 'c2' count: 1} cardUId {soldierId: 'c8' count: 1}";
  EXPECT_EQ(NamesOf(Ask("CSSoldierUpStar", promote)),
            "SCCurrencyChange SCBagUpdateSoldier SCBagUpdateSoldier SCBagDeleteSoldier SCSoldierUpResult ");
  EXPECT_EQ(account.Card("c1")->star(), 2);
  EXPECT_EQ(account.currencies[GOLD], 0);
}

TEST_F(ServerRules, APieceOfEquipmentGivesWayToTheNext) {
  LogIn();
  Ask("CSSoldierEquipOn", "soldierId: 'c1' equipId: 'e1'");
  EXPECT_EQ(NamesOf(Ask("CSSoldierEquipOn", "soldierId: 'c1' equipId: 'e5'")),
            "SCUpdateSoldierEquips SCBagUpdateSoldier SCSoldierEquipOnResult ");
  Account& account = server.AccountOf("anna");
  // "0" stands for no wearer. The piece taken off is free again, and not lost.
  EXPECT_EQ(account.Equipment("e1")->soldierid(), "0");
  EXPECT_EQ(account.Equipment("e5")->soldierid(), "c1");

  account.level = 10;
  EXPECT_EQ(NamesOf(Ask("CSSoldierEquipUpGrade", "equipId: 'e1' equipCardId {soldierId: 'e6' count: 5}")),
            "SCCurrencyChange SCUpdateSoldierEquips SCSoldierEquipUpResult ");
  EXPECT_EQ(account.Equipment("e1")->level(), 3);
  // All five pieces were used up, so the entry itself is gone and the lookup gives null.
  EXPECT_EQ(account.Equipment("e6"), nullptr);
}

TEST_F(ServerRules, AGeneralRisesInTimeOrForDiamonds) {
  LogIn();
  Ask("CSHeroUpGradeStart", "templateId: '4001'");
  // The upgrade has just begun. The free way to end it is refused until its time has come.
  EXPECT_EQ(Ask("CSHeroUpGrade", "templateId: 4001"),
            Lines{"SCHeroUpResult {status: CODE_REFRESH_HERO_UPGRADE_TIME}"});
  EXPECT_EQ(Ask("CSHeroUpGradeOneKey", "templateId: '4001'")[0],
            "SCCurrencyChange {currency { type: DIAMOND value: 999 }}");

  // The game asks for the end a second late. Until then it sees the upgrade run, and may hurry it.
  const char* begin = "templateId: '4001'";
  Ask("CSHeroUpGradeStart", begin);
  now += 2 * 60 * 1000;
  // The second message of a login is SCBagHeroList. The two minutes are over to the millisecond,
  // and the general still shows one second to go.
  EXPECT_NE(LogIn()[1].find("remainingUpgradeTime: 1 "), std::string::npos);
  EXPECT_EQ(NamesOf(Ask("CSHeroUpGradeOneKey", begin)), "SCCurrencyChange SCBagUpdateHero SCHeroUpResult ");
  // Two upgrades have been hurried to their end, so level 1 has become 3.
  EXPECT_EQ(server.AccountOf("anna").General("4001")->level(), 3);

  // Whoever opens the generals in that second ends it too.
  Ask("CSHeroUpGradeStart", begin);
  now += 3 * 60 * 1000;
  // The third upgrade takes three minutes, and this request ends it without payment.
  const Lines ended = Ask("CSRefreshLevelUpTime", "templateId: 4001");
  EXPECT_EQ(NamesOf(ended), "SCBagUpdateHero ");
  EXPECT_EQ(ended[0].find("remainingUpgradeTime"), std::string::npos);
  // Compares the beginning alone, as the time of the new upgrade follows. A new start is possible
  // because the last one has really ended.
  EXPECT_EQ(Ask("CSHeroUpGradeStart", begin).back().find("SCHeroUpGradeStart {status: SUCCESS"), 0);
}

TEST_F(ServerRules, TheShopSellsAndDraws) {
  LogIn();
  const char* general = "shopDataList {itemID: 23301 count: 1}";
  EXPECT_EQ(NamesOf(Ask("CSShopBuy", general)),
            "SCCurrencyChange SCRefreshBagByDrop SCTaskUpdate SCShopUpdateItem SCShopBuy ");
  // One of this item may be bought, so the second purchase fails by count. The next request fails
  // for lack of money.
  EXPECT_EQ(Ask("CSShopBuy", general), Lines{"SCShopBuy {status: CODE_SHOP_BUY_MAXCOUNT}"});
  EXPECT_EQ(Ask("CSShopBuy", "shopDataList {itemID: 23402 count: 1}"),
            Lines{"SCShopBuy {status: CODE_CASH_NOT_ENOUGH}"});
  EXPECT_EQ(NamesOf(Ask("CSShopGoldRefresh")), "SCCurrencyChange SCShopData SCShopGoldRefresh ");

  Account& account = server.AccountOf("anna");
  // Has to be in place before the request, since the expectations on the ten cards hold for draws
  // that start from these values.
  account.draws = {
      {"CardPool 24001", {1000000}}, {"CardPool 24002", {1000000}}, {"CardPool 24003", {0, 0, 1000000}}};
  SCDrawCard draw;
  const std::string ten = Ask("CSDrawCard", "multiple: 23201").back();
  // An ASSERT, because the next line cuts the text at its brace and reads it back as an
  // SCDrawCard.
  ASSERT_EQ(ten.find("SCDrawCard {"), 0);
  // The message that ReadText makes lives to the end of this statement, so it is copied into draw.
  draw = static_cast<const SCDrawCard&>(*ReadText("SCDrawCard", ten.substr(ten.find('{'))));
  ASSERT_EQ(draw.result_size(), 10);
  EXPECT_EQ(draw.result(3).cardid(), 101008);
  int experience = 0;
  for (const DrawCardResultInfo& card : draw.result()) {
    experience += card.cardtype() == Bag_Item_Type_EXP_CARD;
    // A soldier's card becomes an entry of its own in the account and has an itemid to find it by;
    // an experience card has none.
    EXPECT_EQ(card.has_itemid(), card.cardtype() == Bag_Item_Type_SOLDIER);
    if (card.has_itemid()) {
      EXPECT_EQ(account.Card(card.itemid())->cardid(), card.cardid());
    }
  }
  EXPECT_EQ(experience, 6);
  account.currencies[DIAMOND] = 89;
  // 89 diamonds don't pay for ten draws. The refusal carries a code in success and no cards.
  EXPECT_EQ(Ask("CSDrawCard", "multiple: 23201"), Lines{"SCDrawCard {success: 12}"});
}

TEST_F(ServerRules, ARewardIsTakenOnce) {
  LogIn();
  // Marks the second task as done with its reward still to be fetched, which the first case needs.
  server.AccountOf("anna").tasks[1].set_taskstate(Task_State_Type_Complete_NoReward);
  struct Case {
    const char *name, *fields, *first, *again;
  };
  // Each request is sent twice in a row: first brings the goods, again just the bare answer. The
  // mail is named twice in one request and still pays once.
  const Case cases[] = {
      {"CSTaskReward", "taskID: 27002", "SCTaskUpdate SCRefreshBagByDrop SCCurrencyChange SCTaskReward ",
       "SCTaskReward "},
      {"CSCashingSevenDay", "", "SCCurrencyChange SCCashingSevenDay ", "SCCashingSevenDay "},
      {"CSCashingThirtyDay", "", "SCCurrencyChange SCCashingThirtyDay ", "SCCashingThirtyDay "},
      {"CSReceiveReward", "mailId: ['m2', 'm2']",
       "SCRefreshBagByDrop SCCurrencyChange SCCurrencyChange SCDeleteMailList SCReceiveReward ",
       "SCReceiveReward "},
      {"CSHarvestSupply", "", "SCCurrencyChange SCHarvestSupply ", "SCHarvestSupply "},
  };
  // Gives ten minutes for supplies to gather. The clock then stands still, so the second harvest
  // finds nothing.
  now += 600 * 1000;
  for (const Case& reward : cases) {
    EXPECT_EQ(NamesOf(Ask(reward.name, reward.fields)), reward.first);
    EXPECT_EQ(NamesOf(Ask(reward.name, reward.fields)), reward.again);
  }
}

TEST_F(ServerRules, TheGuideLeadsFromTheFirstBattleToARole) {
  LogIn("newcomer");
  EXPECT_EQ(
      Ask("CSGuideFinish", "currentGuideId: 100009"),
      (Lines{"SCNewGuideId {guideId: 100010}", "SCGuideFinish {currentGuideId: 100009 status: SUCCESS}"}));
  // Another account has this name, so the role is refused; the next name is free and gets a number
  // added, #0001.
  EXPECT_EQ(Ask("CSCreateRole", "templateId: 2 roleName: 'Bravo'"),
            Lines{"SCCreateRole {status: CODE_ROLE_NAME_EXISTS}"});
  const Lines role = Ask("CSCreateRole", "templateId: 2 roleName: 'Anne'");
  EXPECT_EQ(NamesOf(role), "SCRefreshPlayer SCCreateRole ");
  EXPECT_NE(role[0].find("name: \"Anne#0001\""), std::string::npos);
  // 100010 is the last step of its group, and the guide goes on with the next group at 100101.
  EXPECT_EQ(Ask("CSGuideFinish", "currentGuideId: 100010")[0], "SCNewGuideId {guideId: 100101}");

  // He may need nothing of a group. One that starts over takes him back no further than he was.
  for (const char* step : {"currentGuideId: 100205", "currentGuideId: 100203", "currentGuideId: 100103"}) {
    Ask("CSGuideFinish", step);
    // Finishing 100205 leads to 100206. The two earlier steps that are reported later leave it
    // there.
    EXPECT_EQ(server.AccountOf("newcomer").guideStep, 100206);
  }
}

TEST_F(ServerRules, ANewcomerHasWhomTheFirstStarsAskFor) {
  const Account& account = server.AccountOf("newcomer");
  Tables tables;
  // The card, adjutant and general that the stars ask for are read from the table, so a change of
  // the table has to be followed in the new account.
  const auto wanted = [&](int star) { return tables.Row("PVE_Stage_star", star).Whole("value"); };
  // at() throws on an empty list, so a newcomer without cards fails the test instead of reading
  // past the end.
  EXPECT_EQ(account.cards.at(0).cardid(), wanted(17006));
  EXPECT_EQ(account.generals.at(0).adjutantlist().at(0), wanted(17007));
  EXPECT_EQ(account.generals.at(0).cardid(), wanted(17008));
}

TEST_F(ServerRules, EverybodyHearsWhatIsSaid) {
  LogIn();
  Game listener(server);
  const CSLogin login = listener.LoginOf("ben");
  listener.Connect();
  // Reads all that the login brings, so the later Read starts with the chat.
  listener.Ask(login);
  EXPECT_EQ(NamesOf(Ask("CSSendChannelChat", "channel: 1 content: 'Forward'")),
            "SCNoticeChannelChat SCSendChannelChat ");
  EXPECT_NE(listener.Read().at(0).find("Forward"), std::string::npos);
}

TEST_F(ServerRules, TextsOfPlayersHaveAnEnd) {
  LogIn();
  const auto repeat = [](int count, const std::string& letter) {
    std::string text;
    while (count-- > 0) text += letter;
    return text;
  };
  // Tells acceptance by the number of messages: 2 are the notice to all and the result, 1 is the
  // refusal alone.
  const auto say = [&](const std::string& line) {
    CSSendChannelChat chat;
    chat.set_content(line);
    return game.Ask(chat).size();
  };
  // Each of these letters takes three bytes in UTF-8, and 3000 bytes pass where 1001 fail. The
  // limit of 1000 counts letters.
  EXPECT_EQ(say(repeat(1000, "兵")), 2);
  EXPECT_EQ(say(repeat(1001, "a")), 1);
  // The byte 0x80 can't begin a letter in UTF-8. Four million of them must not slip through as a
  // text of no letters.
  EXPECT_EQ(say(repeat(4'000'000, "\x80")), 1);
  EXPECT_EQ(Ask("CSUpdateArmyInfo",
                ("armyInfo {armyIndex: 0 heroId: '-1' armyName: '" + repeat(101, "a") + "'}").c_str()),
            Lines{"SCArmyOperResult {status: CODE_ARMY_NAME_BADWORD}"});
  // An account name of 101 letters gets an error code in place of an email and a key.
  EXPECT_EQ(game.Post("/sdkServlet", "userIdentity=" + repeat(101, "a")), R"({"code":"1"})");
}

// Values as a broken or cheating game might send them, mixed with some that mean something.
void FillAtRandom(Message& message, game::Random& random) {
  static const std::vector<std::string> texts = {"",   "-1", "0",    "nil",  "c1",    "c2",
                                                 "c6", "c8", "c99",  "e1",   "e6",    "m2",
                                                 "p1", "p2", "4001", "4002", "18101", "x"};
  // Real ids stand next to limits such as -1 and 2147483647, so that some requests get past the
  // first checks and reach the rules behind them.
  static const std::vector<int> numbers = {-1,    0,     1,     2,     3,     4,     5,     9,     2147483647,
                                           13001, 13002, 19001, 20001, 23101, 23104, 23201, 23301, 27002};
  static const std::vector<double> fractions = {-1, 0, 9.5, 1e300, std::nan(""), INFINITY};
  const auto pick = [&](const auto& list) { return list[random.Whole(0, int(list.size()) - 1)]; };
  const auto* reflection = message.GetReflection();
  for (int index = 0; index < message.GetDescriptor()->field_count(); ++index) {
    const auto* field = message.GetDescriptor()->field(index);
    // One field in ten stays unset, which a server has to cope with as well.
    if (random.Whole(0, 9) == 0) continue;
    // Takes the setter for a single field and the adder for a repeated one, and uses the one that
    // fits. The value is drawn once by the caller, so the 0 to 3 entries of a repeated field are
    // equal.
    const auto set = [&](auto one, auto more, const auto& value) {
      if (field->is_repeated()) {
        for (int count = random.Whole(0, 3); count > 0; --count) (reflection->*more)(&message, field, value);
      } else {
        (reflection->*one)(&message, field, value);
      }
    };
    using Reflection = google::protobuf::Reflection;
    switch (field->cpp_type()) {
      case field->CPPTYPE_INT32: set(&Reflection::SetInt32, &Reflection::AddInt32, pick(numbers)); break;
      case field->CPPTYPE_INT64: set(&Reflection::SetInt64, &Reflection::AddInt64, pick(numbers)); break;
      case field->CPPTYPE_DOUBLE: set(&Reflection::SetDouble, &Reflection::AddDouble, pick(fractions)); break;
      case field->CPPTYPE_BOOL:
        set(&Reflection::SetBool, &Reflection::AddBool, random.Whole(0, 1) == 1);
        break;
      case field->CPPTYPE_STRING: set(&Reflection::SetString, &Reflection::AddString, pick(texts)); break;
      case field->CPPTYPE_ENUM: {
        // Draws among the values that the type declares, so an enum always holds one of its own.
        const auto* type = field->enum_type();
        set(&Reflection::SetEnum, &Reflection::AddEnum,
            type->value(random.Whole(0, type->value_count() - 1)));
        break;
      }
      case field->CPPTYPE_MESSAGE:
        if (!field->is_repeated()) {
          // MutableMessage marks the inner message as present, even if each of its fields is then
          // skipped.
          FillAtRandom(*reflection->MutableMessage(&message, field), random);
          break;
        }
        for (int count = random.Whole(0, 3); count > 0; --count) {
          FillAtRandom(*reflection->AddMessage(&message, field), random);
        }
        break;
      default: break;
    }
  }
}

TEST_F(ServerRules, NoRequestBreaksAnAccount) {
  std::vector<std::string> names;
  const auto* file = CSLogin::descriptor()->file();
  for (int index = 0; index < file->message_type_count(); ++index) {
    const std::string& name = file->message_type(index)->name();
    // Both spellings occur, as in CSStageClear and CsTreatComplet.
    const bool isRequest = name.starts_with("CS") || name.starts_with("Cs");
    // These two decide which session the connection belongs to. At random they would be refused
    // and leave it without answers for the rest of the test.
    if (isRequest && name != "CSLogin" && name != "CSReconnect") names.push_back(name);
  }
  LogIn();
  const Account& account = server.AccountOf("anna");
  game::Random random;
  for (int count = 0; count < 5000; ++count) {
    // Without fields, ReadText makes an empty message of the named type, which is then filled.
    const std::unique_ptr<Message> request = ReadText(names[random.Whole(0, int(names.size()) - 1)], "");
    FillAtRandom(*request, random);
    game.Ask(*request);
    // Ten minutes pass at every hundredth request, 50 times in all, so that treatments, runs and
    // upgrades can end between requests.
    if (count % 100 == 0) now += 10 * 60 * 1000;
  }
  // What must hold after any mixture of requests: no currency below 0, and no card or piece kept
  // with a count of 0, since a used-up one is removed.
  for (const auto& [currency, total] : account.currencies)
    EXPECT_GE(total, 0) << ProtoCurrency_Name(currency);
  for (const BagSoldierInfo& card : account.cards) EXPECT_GT(card.count(), 0) << card.itemid();
  for (const SoldierEquipInfo& piece : account.equipment) EXPECT_GT(piece.count(), 0) << piece.equipuuid();
  // A login reads the whole account once more, so it shows that the account can still be sent.
  EXPECT_FALSE(LogIn().empty());
}

}  // namespace
}  // namespace server
