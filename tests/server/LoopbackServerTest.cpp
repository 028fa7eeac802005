/*
 * Checks the loopback server's protocol: who may log in, what a login brings, how messages are
 * numbered and sent again after a break, and how a test can script answers. Messages from the
 * server count up from 1 within a login, so the tests take the size of the login's answer as the
 * last number and reckon from there. Most of them use the fixture's server; those that need a
 * password or other descriptor files build their own.
 */
#include "Framework/Fault.h"
#include "tests/server/LoopbackGame.h"

namespace server {
namespace {

using LoopbackServerTest = LoopbackGame;

TEST_F(LoopbackServerTest, RefusesALoginWithTheReason) {
  struct Case {
    const char* what;
    std::function<void(CSLogin&)> spoil;
    const char* code;
  };
  const Case cases[] = {
      {"an old key", [](CSLogin& login) { login.set_sessionkey("key0"); }, "SESSIONKEY_ERROR"},
      {"another's key", [](CSLogin& login) { login.set_email("bob"); }, "SESSIONKEY_ERROR"},
      {"another world", [](CSLogin& login) { login.set_worldid(2); }, "CODE_WRONG_WORLD_ID"},
      {"no password", [](CSLogin& login) { login.clear_password(); }, "CODE_ILLEGAL_DATA"},
  };
  LoopbackServer guarded([] { return noon; }, "12345");
  Game guest(guarded);
  for (const Case& refusal : cases) {
    CSLogin login = guest.LoginOf("anna");
    // The login is right in each point before spoil changes one, so the code refers to that point
    // alone.
    login.set_password("12345");
    refusal.spoil(login);
    guest.Connect();
    EXPECT_EQ(guest.Ask(login), Lines{"1 SCLogin {status: " + std::string(refusal.code) + "}"})
        << refusal.what;
    // After a refusal the connection stays without answers, which is why each case connects anew.
    EXPECT_EQ(guest.Ask(CSUpdateExp()), Lines{}) << refusal.what;
  }
}

TEST_F(LoopbackServerTest, ALoginBringsEverythingInTheOrderThatTheGameNeeds) {
  EXPECT_EQ(NamesOf(LogIn()),
            "SCBagSoldierList SCBagHeroList SCBagMaterialList SCBagEquipList SCBagSoldierEquipList "
            "SCGetTechIdList SCGetGraphList SCDrawCardInfo SCArmyInfoList SCRecordLastArmyId "
            "SCCommonArmyInfos SCInitStageInfo SCGetBuildingList SCHarvestSupply SCTaskList SCLoadMailList "
            "SCOpenSpecialOpsView SCOpenChallengeStageView SCLogin SCArenaMemberDetail SCSevenDayList "
            "SCThirtyDayList SCGetLoginGuideInfo ");
  EXPECT_EQ(LogIn("newcomer").back(), "SCGetLoginGuideInfo {isAllComplete: false continueGuideId: 100001}");
}

TEST_F(LoopbackServerTest, SpeaksInTheFieldsOfOtherDescriptorFiles) {
  LoopbackServer foreign([] { return noon; }, "", ForeignFiles());
  Game guest(foreign, ForeignFiles());
  const CSLogin login = guest.LoginOf("anna");
  guest.Connect();
  // The order of messages must not depend on the descriptor files, so the ordinary server's login
  // is the measure.
  EXPECT_EQ(NamesOf(WithoutNumbers(guest.Ask(login))), NamesOf(LogIn()));
  EXPECT_EQ(WithoutNumbers(guest.Ask(CSUpdateExp())),
            Lines{"SCUpdateExp {playerExp { exp: 0 level: 5 maxExp: 100 }}"});
}

TEST_F(LoopbackServerTest, ALaterLoginTakesThePlaceOfTheFirst) {
  LogIn();
  Game phone(server);
  const CSLogin login = phone.LoginOf("anna");
  phone.Connect();
  EXPECT_FALSE(phone.Ask(login).empty());
  EXPECT_FALSE(game.IsConnected());
}

TEST_F(LoopbackServerTest, ResumeBringsOnceWhatWasMissed) {
  // Also the number of the last message that the game has read, as numbers start at 1.
  const int last = LogIn().size();
  const auto numbered = [](int number, const std::string& text) {
    return std::to_string(number) + " " + text;
  };
  const std::string beat = "SCHeartBeat {serverCurrentTime: " + std::to_string(noon) + "}";
  const std::string exp = "SCUpdateExp {playerExp { exp: 0 level: 5 maxExp: 100 }}";

  game.SendAs(2, CSUpdateExp());
  game.SendAs(3, CSHeartBeat());  // the next request has this number too
  server.Poll();
  server.Cut();  // before the game has read the answers
  // Nobody is connected now, yet the message gets its number, last + 3, and waits for the game to
  // resume.
  server.Push("SCArenaChallengedNotice", "{notice: \"A\"}");

  CSReconnect reconnect;
  reconnect.set_playerid("p1");
  reconnect.set_scmsgindex(last);
  const std::string notice = numbered(last + 3, "SCArenaChallengedNotice {notice: \"A\"}");
  // Three messages are missed, last + 1 to last + 3, and SCReconnect comes ahead of them with the
  // number after them. msgIndex stays at 2, that of the experience request, although the heartbeat
  // came as 3.
  const Lines missed{numbered(last + 4, "SCReconnect {isSuccessful: true msgIndex: 2 msgNumber: 3}"),
                     numbered(last + 1, exp), numbered(last + 2, beat), notice};
  game.Connect();
  EXPECT_EQ(game.Ask(reconnect), missed);

  // Broken off in the middle, it starts again from where the game was.
  server.Cut();
  reconnect.set_scmsgindex(last + 2);
  game.Connect();
  EXPECT_EQ(game.Ask(reconnect),
            (Lines{numbered(last + 4, "SCReconnect {isSuccessful: true msgIndex: 2 msgNumber: 1}"), notice}));
  // SCReconnect has shown last + 4 without using it up, so the next real answer bears it.
  EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{numbered(last + 4, exp)});
}

TEST_F(LoopbackServerTest, ResumesOnlyWhatItHasSent) {
  const int sent = LogIn().size();
  struct Case {
    const char* player;
    int last;
  };
  // The session has sent the numbers 1 to sent: 0 lies before them and sent + 1 behind them. The
  // other two name players who have no session.
  for (const Case& unknown : {Case{"p9", 1}, Case{"p1", 0}, Case{"p1", sent + 1}, Case{"", -1}}) {
    CSReconnect reconnect;
    reconnect.set_playerid(unknown.player);
    reconnect.set_scmsgindex(unknown.last);
    game.Connect();
    const Lines answer = game.Ask(reconnect);
    EXPECT_EQ(answer, Lines{std::to_string(unknown.last) + " SCReconnect {isSuccessful: false}"});
    EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{});
  }
}

TEST_F(LoopbackServerTest, TestsCanPlayTheServer) {
  EXPECT_THROW(server.Push("SCUpdateExp", ""), game::Fault);  // nobody plays yet
  const int last = LogIn().size();
  // Empties the list of what was received, so the counts below start at 0.
  server.Forget();

  // Scripted answers wait in line, and each request takes one, the oldest first.
  server.Answer("SCUpdateExp", "playerExp {exp: 1}");
  server.Answer("SCUpdateExp", "playerExp {exp: 2}");
  EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{std::to_string(last + 1) + " SCUpdateExp {playerExp { exp: 1 }}"});
  EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{std::to_string(last + 2) + " SCUpdateExp {playerExp { exp: 2 }}"});

  server.Silent();
  CSSetUILanguage language;
  language.set_language(1);
  EXPECT_EQ(game.Ask(language), Lines{});
  // The two experience requests. The language request stays unread on the line until the server is
  // awake and polled.
  EXPECT_EQ(server.Received().size(), 2);
  server.Awake();
  server.Poll();
  EXPECT_EQ(server.Received().back().Text(), "CSSetUILanguage {language: 1}");

  server.Silent();
  game.Send(CSUpdateExp());
  server.Cut();
  server.Poll();
  EXPECT_FALSE(game.IsConnected());
  // The two experience requests and the language; what was sent just before the cut is lost.
  EXPECT_EQ(server.Received().size(), 3);

  EXPECT_THROW(server.Push("SCNothing", ""), game::Fault);
  EXPECT_THROW(server.Push("SCUpdateExp", "{nothing: 1}"), game::Fault);
}

TEST_F(LoopbackServerTest, KeepsNoMessageThatIsLongerThanAFrame) {
  const int last = LogIn().size();
  SCArenaChallengedNotice notice;
  // 4 × 1,048,576 letters. The notice is dropped without taking a number, so the next answer still
  // has last + 1.
  notice.set_notice(std::string(4 << 20, 'a'));
  server.Push(notice);
  EXPECT_EQ(game.Ask(CSUpdateExp()).at(0).find(std::to_string(last + 1) + " SCUpdateExp"), 0);
}

TEST_F(LoopbackServerTest, IdsAreUniqueOverAllAccounts) {
  LogIn();
  std::set<std::string> ids;
  std::size_t count = 0;
  for (const char* name : {"anna", "Bravo", "Charlie"}) {
    const Account& account = server.AccountOf(name);
    for (const BagSoldierInfo& card : account.cards) ids.insert(card.itemid());
    for (const SoldierEquipInfo& piece : account.equipment) ids.insert(piece.equipuuid());
    for (const Letter& letter : account.letters) ids.insert(letter.info.mailid());
    count += account.cards.size() + account.equipment.size() + account.letters.size();
  }
  // An id that came twice would be in the set once and make it smaller than the count.
  EXPECT_EQ(ids.size(), count);
}

TEST_F(LoopbackServerTest, ShowsNoSecretOfWhatCame) {
  CSLogin login = game.LoginOf("anna");
  login.set_password("12345");
  game.Connect();
  game.Ask(login);
  ASSERT_EQ(server.Received().size(), 2);
  // The texts leave out the code of the form here, and the password and session key of the login
  // below.
  EXPECT_EQ(server.Received()[0].Text(), "sdkServlet {channelId: \"0\" userIdentity: \"anna\"}");
  EXPECT_EQ(server.Received()[1].Text(), "CSLogin {worldid: 1 email: \"anna\"}");
}

TEST_F(LoopbackServerTest, TheLoginServerAnswersOverHttp) {
  EXPECT_EQ(game.Post("/clientLog", "a=b"), "");
  server.Answer("sdkServlet", "{\"code\": 1, no JSON");
  // The line is a temporary and closes at the end of this statement, before the server is polled.
  // The scripted answer must not be spent on it.
  host::headless::Line("127.0.0.1", server.LoginPort()).Write("POST /sdkServlet HTTP/1.1\r\n\r\n");  // leaves
  EXPECT_EQ(game.Post("/sdkServlet", ""), "{\"code\": 1, no JSON");
  // The form is decoded: %E5%AE%89 are the three UTF-8 bytes of one letter, + is a space and %40
  // is @.
  EXPECT_EQ(game.LoginOf("%E5%AE%89+a%40b").email(), "安 a@b");
  const auto platform =
      nlohmann::json::parse(game.Post("/sdkServlet", "channelId=3&userIdentity=1&gameid=7&email="));
  // The email in the answer is the gameid, 7, and not the userIdentity, 1.
  EXPECT_EQ(platform["email"], "7");
}

}  // namespace
}  // namespace server
