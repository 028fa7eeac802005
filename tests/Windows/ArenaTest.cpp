/*
 * Plays the arena from the main window to the result of a fight, against a server whose accounts
 * the tests can change directly. The client learns of such a change when it asks or when Hear
 * brings it a message, and several tests use the gap between the two. Others hold back, replace or
 * cut off answers to see that nothing is sent twice or shown too late. Keys and seasons depend on
 * the clock, so those tests set times and wait across the border.
 */
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/PlayerData/PlayerData.h"
#include "GameSystem/ArenaManager.h"
#include "GameSystem/MainSceneModuleBroadcastPreview.h"
#include "Spare/ArmedViewTemplate.h"
#include "host/Clock.h"
#include "host/headless/Platform.h"
#include "play/Widgets.h"
#include "server/Account.h"
#include "tests/BattlePlay.h"
#include "tests/OpenWindow.h"

namespace game {

namespace {

using protomessage::ARENA_CHALLENGE_TIMES;

// Anna meets Bravo, who has as many points and is the first in line.
struct Arena : BattlePlay {
  // Passes over BattlePlay's own set-up, since the tests here prepare the account first and log in
  // themselves.
  void SetUp() override { Play::SetUp(); }

  // The waits give the server time to answer before the next window is used.
  void Enter() {
    Tap("MainUI_Win/m_Fight_Btn");
    Tap("m_Arena_btn");
    Wait(0.1);
    Tap("m_btn_ArenaFight");
    Wait(0.1);
  }
  void Win() {
    Wait(0.1);
    AwaitStart();
    Wait(0.1);
    // Ends the battle by reporting the death of each enemy, so the outcome doesn't depend on how
    // the units fight.
    for (BattleUnitActor* enemy : Units(E_CAMP::ENEMY))
      Battle().events.SetActorDeath(*enemy, E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
    Until(IsShown("UI_ArenaResult"));
  }

  // This is the server's own record. What a test writes here is used in later answers but isn't
  // yet known to the client.
  server::Account& anna = server.AccountOf("anna");
};

TEST_F(Arena, OpensAtALevelOfThePlayer) {
  // One level short, so the notice leads to a refusal and the button stays disabled.
  anna.level = 2;
  LogIn();
  const auto isOpen = [] { return host::FindObject("m_Arena_btn").GetComponent<host::Button>().Enabled(); };
  const auto followNotice = [this] {
    The<MainSceneModuleBroadcastPreview>().ArenaSeasonNotice();
    Tap("m_Down_Open_Btn");
    Tap("m_Check_Btn");
  };
  followNotice();
  EXPECT_TRUE(HasText("Not open yet"));
  Tap("m_Fight_Btn");
  EXPECT_FALSE(isOpen());
  Tap("m_btn_return");
  // The level rises on the server alone, so the client must fetch it before the arena opens.
  anna.level = 3;
  Show("MainUI_Win");  // asks for it
  Wait(0.1);
  followNotice();
  EXPECT_TRUE(IsShown("UI_Arena"));
  EXPECT_TRUE(isOpen());
  Tap("m_BackBtn");
  // The arena was entered through the notice, so the way back leads to the main window and not to
  // the campaign.
  EXPECT_TRUE(IsShown("MainUI_Win") && !IsShown("UI_CampaignBack"));
}

TEST_F(Arena, HasAnArmyOfItsOwn) {
  anna.cards.push_back(anna.cards.front());
  anna.cards.back().set_itemid("c99");
  LogIn();
  Tap("m_Fight_Btn");
  Received();
  // The army is edited while the question about the record is still open. The change must not be
  // lost: both messages arrive once the server wakes.
  server.Silent();
  Tap("m_Arena_btn");  // asks for the player's record
  Tap("m_btn_Bonus");
  EXPECT_EQ(Text("m_TeamFightForce") + " for " + Text("m_TeamAvConsume"), "20 for Free");
  Tap("m_EditorTeamBtn");
  // The army has five places and begins with one soldier. Four taps fill it, and the fifth is
  // refused.
  for (const char* card : {"m_Grid[2]", "m_Grid[3]", "m_Grid[4]", "m_Grid[5]", "m_Grid[6]"}) Tap(card);
  EXPECT_TRUE(HasText("The army is full"));
  // Removing the first soldier moves the others up, so c2 is sent with index 0 and the free last
  // place as "nil".
  Tap("m_Soldier1/i_DeleteBtn");
  Tap("m_OK_Btn");
  EXPECT_TRUE(IsShown("UI_Arena_Rank"));
  server.Awake();
  Wait(0.1);
  EXPECT_EQ(Received(),
            "CSEnterArena {}\n"
            R"(CSUpdateAttackArmy {heroId: "4001" soldierIds { index: 0 soldierId: "c2" } )"
            R"(soldierIds { index: 1 soldierId: "c3" } soldierIds { index: 2 soldierId: "c4" } )"
            R"(soldierIds { index: 3 soldierId: "c5" } soldierIds { index: 4 soldierId: "nil" }})"
            "\n");

  const auto appoint = [this](const char* general) {
    Tap("m_SelectGeneralBtn");
    Tap(general);
    Tap("m_OK_Btn");
    Wait(0.1);
  };
  appoint("m_Grid[2]");
  appoint("m_Grid[2]");
  Tap("m_EditorTeamBtn");
  Tap("m_OK_Btn");
  // The army was confirmed three times, but the general changed just once, so one update is sent.
  EXPECT_EQ(server.Received("CSUpdateAttackArmy"), 1);
  EXPECT_EQ(anna.modeArmies[protomessage::BATTLE_ARENA_TYPE].heroid(), "4002");

  // Takes away the soldiers of the army without the player doing anything, so it is now empty.
  Hear("SCBagDeleteSoldier", "soldierID: ['c2', 'c3', 'c4', 'c5']");
  Received();
  // The server agrees to the fight, but the client still looks at its own army before starting.
  // The next answer is a refusal and has a text of its own.
  server.Answer("SCArenaOneVersusOne", "status: SUCCESS defender {playerId: 'p2'}");
  Tap("UI_Arena_Rank/m_Fight_btn");
  Wait(0.1);
  EXPECT_TRUE(HasText("The army needs a general and soldiers"));
  server.Answer("SCArenaOneVersusOne", "status: CODE_ARENA_CHALLENG_ATTACK_NULL");
  Tap("UI_Arena_Rank/m_Fight_btn");
  Wait(0.1);
  EXPECT_TRUE(HasText("The attacking army is empty"));

  Tap("UI_Single_EditorTeam/m_BackBtn");
  Wait(0.1);
  Received();
  server.Silent();
  Show("UI_Arena");
  Wait(60);  // nobody can fight without the answer, but the question is still under way
  server.Awake();
  Wait(0.1);
  EXPECT_EQ(server.Received("CSEnterArena"), 1);
}

TEST_F(Arena, AWonFightClimbsOverATierAndIsSeenAgainByTheOther) {
  // Ten points below the border at 900, so the 25 for a win cross it and end at 915.
  anna.arenaPoints = 890;
  LogIn();
  EXPECT_TRUE(HasDot("m_Fight_Btn"));
  Enter();
  EXPECT_FALSE(HasDot("m_Arena_btn"));
  // An opponent with the player's own id must be logged and not fought.
  server.Answer("SCArenaOneVersusOne",
                "status: SUCCESS defender {playerId: '" + The<PlayerData>().GetID() + "'}");
  Tap("UI_Arena_Rank/m_Fight_btn");
  Until(WasLogged("against himself"), 1);
  // Forgets the first question, so the count after the fight covers the second alone.
  Received();
  Tap("UI_Arena_Rank/m_Fight_btn");
  EXPECT_TRUE(IsShown("UI_Net_Waiting"));
  // The line is cut while the question is open. After reconnecting the client must go on waiting
  // for it and end up in the fight.
  server.Cut();
  Until(IsShown("UI_Login_remind"), 1);
  Tap("m_Btn");
  Until(!IsShown("UI_Net_Loading"));
  EXPECT_TRUE(IsShown("UI_Net_Waiting"));
  Wait(0.1);
  anna.defender.clear_attackarmy();  // which has nothing to do with this fight
  Win();
  // Counted before Received() below, which empties the record.
  EXPECT_EQ(server.Received("CSArenaOneVersusOne"), 1);
  const std::string sent = Received();
  EXPECT_NE(sent.find(R"(CSArenaChallengeResult {playerId: "p2" result: 1 backData { battleTime)"),
            sent.npos);
  EXPECT_EQ(Text("m_lbl_name"), "Bravo");
  const auto tier = [] { return host::FindObject("m_rank_icon").GetComponent<host::Sprite>().SpriteName(); };
  // The bar first fills up in the old tier. After that it shows 915 of 1200 with the new icon, so
  // both steps are caught in turn.
  Until(HasValue("m_lbl_exp", "900/900"), 0.2);
  EXPECT_EQ(tier(), "rank_1");
  Wait(0.5);
  EXPECT_EQ(Text("m_lbl_exp"), "915/1200");
  EXPECT_EQ(tier(), "rank_2");
  Tap("m_btn_next");
  Wait(0.1);
  EXPECT_EQ(Text("m_Rank_Name") + " " + Text("m_Rank_Current"), "Sergeant 915");
  // In this window m_diamond_number shows the arena keys, of which the fight took one of five.
  EXPECT_EQ(Text("m_diamond_number"), "4");
  Tap("UI_Single_EditorTeam/m_BackBtn");
  Tap("UI_Arena/m_BackBtn");
  EXPECT_TRUE(IsShown("UI_NewLoading"));
  Until(IsShown("MainUI_Win"));

  auto& logs = server.AccountOf("Bravo").arenaLogs;
  // Put at the front of the stored list, it must still be shown second, because the log lists the
  // latest fight first.
  logs.insert(logs.begin(), logs.front());  // an older fight
  logs.front().set_newintegral(1);
  Restart();
  LogIn("Bravo");
  Enter();
  Tap("m_Log_Btn");
  // The same fight from the other side: Bravo lost 20 points and has 880.
  EXPECT_EQ(Text("m_Grid[1]/_name") + " " + Text("m_Grid[1]/_rank"), "anna lose:880(-20)");
  Tap("_btn_info");
  Wait(0.1);
  EXPECT_EQ(Text("m_lbl_name") + " " + Text("m_lbl_rank") + " " + Text("m_lbl_win"), "anna 915 1");
  EXPECT_TRUE(IsVisible("UI_Check_Army/m_soldier1"));
  Tap("m_Roger_Btn");
  // These taps follow each other without a wait, so answers come in after the player has moved on.
  // An army asked for on the way must not open over the replay.
  for (const char* button : {"m_Grid[1]/_btn_info", "m_Grid[1]/_btn_replay", "UI_Arena_Record/m_Back_btn",
                             "m_Log_Btn", "m_Grid[2]/_btn_replay", "m_Grid[1]/_btn_info"})
    Tap(button);
  Wait(0.1);
  EXPECT_FALSE(IsShown("UI_Single_EditorTeam") || IsShown("UI_Check_Army"));
  Received();
  AwaitStart();
  EXPECT_TRUE(IsVisible("m_mask"));
  EXPECT_EQ(Battle().opponentPlayerData.cardList.size(), 1);
  Until(IsShown("UI_ArenaResult"));
  // A replay changes nothing, so no result may be sent.
  EXPECT_FALSE(WasSent("CSArenaChallengeResult"));
  EXPECT_TRUE(IsVisible("m_Defeat"));  // anna has won
  Wait(0.1);
  EXPECT_EQ(Text("m_lbl_name") + " " + Text("m_lbl_exp"), "anna 880/900");
}

TEST_F(Arena, KeysComeBackWithTime) {
  anna.currencies[ARENA_CHALLENGE_TIMES] = 2;
  // A key takes 30 minutes and three of five are missing, which makes 90. Ten have passed, so the
  // notification is due in 80 minutes. The few seconds of tolerance cover the login.
  anna.arenaKeysSince = host::WallClock() - 10 * 60 * 1000;
  LogIn();
  Leave();
  EXPECT_NEAR(host::headless::platform().notifications.at(401).delay, 80 * 60, 3);
  Return();

  // The same in minutes, also while a battle is paused.
  The<PublicConstVariable>().Init("id|name|number\r\n#\r\n1|Arena_time_CD|11\r\n");
  // Three keys at 11 minutes take 33, and 32 have passed, so one minute is left. The notice must
  // be absent after 50 seconds and there after 60.
  Hear("SCArenaMemberDetail", "status: SUCCESS currTournamentId: 2 member {playerId: 'p1' lastResetTime: " +
                                  std::to_string(host::WallClock() - 32 * 60 * 1000) + "}");
  Fight("13001");
  Tap("m_btn_pause");
  const MainSceneModuleBroadcastPreview& notices = The<MainSceneModuleBroadcastPreview>();
  Wait(50);
  EXPECT_EQ(notices.Count(), 0);
  Wait(10);
  // Must stop the test on failure, because the next line uses the current notice.
  ASSERT_EQ(notices.Count(), 1);
  EXPECT_EQ(notices.Current()->kind, NoticeKind::ArenaKeyFull);
}

TEST_F(Arena, KeysCostDiamonds) {
  // One short of the price, so the client refuses by itself and asks nothing.
  anna.currencies[protomessage::DIAMOND] = 49;
  LogIn();
  Enter();
  Tap("UI_Single_EditorTeam/m_shop_btn");
  EXPECT_EQ(Text("m_Key_Number") + " for " + Text("m_Cost_Number"), "Arena key x5 for 50");
  Tap("m_Purchase_Btn");
  EXPECT_TRUE(HasText("Not enough diamonds"));
  Tap("m_Cancel_Btn");

  // The client now believes it has 50 while the account still holds 49. The purchase therefore
  // gets as far as the server and is refused there, with a different text.
  Hear("SCCurrencyChange", "currency {type: DIAMOND value: 50}");
  const auto buy = [this] {
    Tap("m_Purchase_Btn");
    Tap("m_Sure_Btn");
  };
  buy();  // but the server knows better
  Wait(0.1);
  EXPECT_TRUE(HasText("Too few diamonds"));
  EXPECT_TRUE(HasValue("UI_Single_EditorTeam/m_diamond_number", "5"));
  anna.currencies[protomessage::DIAMOND] = 50;
  buy();
  // The window is left while the purchase is under way. The five keys must be credited all the
  // same, making 10.
  Tap("m_btn_return");  // before the answer
  Wait(0.1);
  EXPECT_TRUE(HasText("Bought"));
  EXPECT_EQ(Text("m_diamond_number"), "10");
  // The refused and the successful purchase; the first try never reached the server.
  EXPECT_EQ(server.Received("CSArenaBuyChallengeTimes"), 2);
}

struct CardView : ui::View {
  ui::Label name{this, "name"}, force{this, "force"}, type{this, "type"}, health{this, "health"};
  ui::Sprite head{this, "head"}, soldier{this, "soldier"}, skill{this, "skill"}, other{this, "other"};
};

TEST_F(Arena, AnArmyCanBeACardOfAList) {
  LogIn();
  Open<CardView> view("Card",
                      "name label\nforce label\ntype label\nhealth label\n"
                      "head sprite\nsoldier sprite\nskill sprite\nother sprite");
  // The template is handed widgets of any window. It gets two places for soldiers but the army has
  // one, so the second must be hidden.
  const ArmedViewTemplate card{.MilitaryIcon1 = view->head,
                               .SoldierIconTable = {view->soldier, view->other},
                               .InitiativeIconTable = {view->skill},
                               .PlayerName = view->name,
                               .Ability = view->force,
                               .AbilityType = view->type,
                               .Health = view->health};
  card.InitOwnData();
  EXPECT_EQ(Text("name") + " " + Text("force") + " " + Text("type") + " " + Text("health"),
            "anna 20 Infantry 100");
  EXPECT_EQ(view->head.SpriteName() + " " + view->skill.SpriteName(), "general_4001 skill_7001");
  EXPECT_TRUE(view->soldier.IsActive() && !view->other.IsActive());
}

TEST_F(Arena, SeasonsEnd) {
  // Leaves no treatment to end, so the notices counted below are about the season alone.
  anna.Card("c5")->clear_treatendtime();
  Set("zone", "UTC");
  // Midnight ends the season in 23 hours. Some seconds have gone by when the window opens, and
  // part hours are cut off, so it shows 22. The fixed zone makes this independent of the machine.
  Set("time", "2099-12-31T01:00:00");
  Restart();
  LogIn();
  Wait(1);
  EXPECT_EQ(The<MainSceneModuleBroadcastPreview>().Count(), 1);
  Enter();
  EXPECT_EQ(Text("UI_Arena_Rank/m_Residue_Time"), "0d 22h");

  // Another player's record tells of the season, but not of what this one has to do.
  for (const auto& [season, left] : {std::pair("1", "0d 0h"), {"7", "0d 0h"}, {"2", "0d 22h"}}) {
    Hear("SCArenaMemberDetail",
         "status: SUCCESS member {playerId: 'p3'} currTournamentId: " + std::string(season));
    // Season 2 is the one running at this date. An earlier or later number has no time left to
    // show.
    EXPECT_EQ(Text("UI_Arena_Rank/m_Residue_Time"), left) << season;
    // Closes the army window that the other player's record opened.
    Tap("m_Roger_Btn");
  }
  Hear("SCArenaMemberDetail", "status: CODE_PARTNER_NAME_NOT_FIND currTournamentId: 2");  // he has gone
  EXPECT_FALSE(The<ArenaManager>().isRemind);
  Hear("SCArenaMemberDetail", "status: CODE_ILLEGAL_DATA member {playerId: 'p1'} currTournamentId: 2");
  // The reminder follows the player's own record, p1, and is raised here even though the status
  // isn't a success.
  EXPECT_TRUE(The<ArenaManager>().isRemind);
  EXPECT_EQ(The<MainSceneModuleBroadcastPreview>().Count(), 1);
  host::headless::LogOutOfPlatform();
  LogIn();
  Wait(1);
  EXPECT_EQ(The<MainSceneModuleBroadcastPreview>().Count(), 0);  // it is told once
}

}  // namespace

}  // namespace game
