/*
 * Checks the server that the tests play against by talking to it over real lines, in HTTP for the
 * login and in frames for the game. Game is a minimal client that sends a request, lets the server
 * run once with Poll and turns the answers into numbered texts. The fixture joins such a client to
 * a server whose clock stands still until a test moves it. The tests cover logins, resuming after
 * a break, scripted answers, armies, stages and treatments.
 */
#include "message.pb.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "Framework/Fault.h"
#include "Net/MessageIds.h"
#include "server/Account.h"
#include "server/LoopbackServer.h"
#include "server/Session.h"
#include "server/TextForm.h"

namespace server {
namespace {

using namespace protomessage;
using google::protobuf::Message;
using Lines = std::vector<std::string>;

// In milliseconds. A fixed time lets the expected answers contain it.
constexpr std::int64_t kNow = 1767268800000;

// A game that knows messages and nothing else. It numbers its requests as the real one does.
class Game {
 public:
  explicit Game(LoopbackServer& server) : server_(server) {}

  std::string Post(const std::string& path, const std::string& form) {
    // The request is written out by hand, with the length of the form so that the server knows
    // where it ends.
    host::headless::Line line("127.0.0.1", server_.LoginPort());
    line.Write("POST " + path + " HTTP/1.1\r\nContent-Length: " + std::to_string(form.size()) + "\r\n\r\n" +
               form);
    // The server works only while it is polled, so this has to stand between writing and reading.
    server_.Poll();
    const std::string answer = line.Read();
    // The body starts behind the empty line that ends the headers.
    return answer.substr(std::min(answer.find("\r\n\r\n") + 4, answer.size()));
  }

  CSLogin LoginOf(const std::string& account) {
    // The HTTP login hands out the session key, which the game's login must show again together
    // with the name.
    const auto answer =
        nlohmann::json::parse(Post("/sdkServlet", "channelId=0&code=1&userIdentity=" + account));
    CSLogin login;
    login.set_worldid(1);
    login.set_email(answer["email"]);
    login.set_sessionkey(answer["sessionKey"]);
    return login;
  }

  void Connect() {
    // Takes the place of an earlier connection, along with any unread frames. The numbering of
    // requests goes on.
    connection_ = std::make_unique<Connection>(host::headless::Line("127.0.0.1", server_.GamePort()));
  }
  bool IsConnected() {
    // Reading comes first, so that the end of the line is noticed. What arrives on the way is kept
    // for the next Read.
    connection_->frames.Add(connection_->line.Read());
    return connection_->line.IsOpen();
  }

  void Send(const Message& request) { SendAs(nextNumber_++, request); }
  // Leaves nextNumber_ alone, so a test can repeat a number or send one out of turn.
  void SendAs(int number, const Message& request) {
    std::string frame;
    host::headless::AppendFrame(frame, game::MessageId(request.GetDescriptor()->full_name()), number,
                                request.SerializeAsString());
    connection_->line.Write(frame);
  }

  // What the server has sent: "7 SCUpdateExp {playerExp { exp: 0 level: 5 maxExp: 100 }}".
  Lines Read() {
    Lines lines;
    connection_->frames.Add(connection_->line.Read());
    while (const auto frame = connection_->frames.Next()) {
      // sizeof counts the closing zero, which makes up for the dot: 13 characters, the length of
      // "protomessage.".
      const std::string name(game::MessageName(frame->ID).substr(sizeof "protomessage"));
      // An empty text gives an empty message of the right type, which the bytes then fill.
      const auto message = ReadText(name, "");
      message->ParseFromString(frame->body);
      lines.push_back(std::to_string(frame->SeqNumber) + " " + name + " {" + WriteText(*message) + "}");
    }
    return lines;
  }
  Lines Ask(const Message& request) {
    Send(request);
    server_.Poll();
    return Read();
  }

 private:
  LoopbackServer& server_;
  std::unique_ptr<Connection> connection_;
  int nextNumber_ = 1;
};

std::string NamesOf(const Lines& messages) {
  std::string names;
  // Cut before the brace, so the number and the blank behind each name remain as separators.
  for (const std::string& message : messages) names += message.substr(0, message.find('{'));
  return names;
}

struct LoopbackServerTest : testing::Test {
  Lines LogIn(const std::string& account = "anna") {
    const CSLogin login = game.LoginOf(account);
    game.Connect();
    return game.Ask(login);
  }

  // What a request brings, without the numbers.
  Lines Ask(const char* name, const char* fields = "") {
    Lines answers = game.Ask(*ReadText(name, fields));
    for (std::string& answer : answers) answer.erase(0, answer.find(' ') + 1);
    return answers;
  }

  // The order matters: the server's clock reads now, and the game holds a reference to the server.
  std::int64_t now = kNow;
  LoopbackServer server{[this] { return now; }};
  Game game{server};
};

TEST_F(LoopbackServerTest, RefusesALoginWithTheReason) {
  struct Case {
    const char* what;
    // Makes one thing wrong in a login that is otherwise right, so the refusal can have no other
    // cause.
    std::function<void(CSLogin&)> spoil;
    const char* code;
  };
  const Case cases[] = {
      {"an old key", [](CSLogin& login) { login.set_sessionkey("key0"); }, "SESSIONKEY_ERROR"},
      {"another's key", [](CSLogin& login) { login.set_email("bob"); }, "SESSIONKEY_ERROR"},
      {"another world", [](CSLogin& login) { login.set_worldid(2); }, "CODE_WRONG_WORLD_ID"},
      {"no password", [](CSLogin& login) { login.clear_password(); }, "CODE_ILLEGAL_DATA"},
  };
  // This server asks for a password, unlike the one of the fixture.
  LoopbackServer guarded([] { return kNow; }, "12345");
  Game guest(guarded);
  for (const Case& refusal : cases) {
    CSLogin login = guest.LoginOf("anna");
    login.set_password("12345");
    refusal.spoil(login);
    guest.Connect();
    EXPECT_EQ(guest.Ask(login), Lines{"1 SCLogin {status: " + std::string(refusal.code) + "}"})
        << refusal.what;
    // After a refusal the connection stays mute: further requests get no answer.
    EXPECT_EQ(guest.Ask(CSUpdateExp()), Lines{}) << refusal.what;
  }
}

TEST_F(LoopbackServerTest, ALoginBringsEverythingInTheOrderThatTheGameNeeds) {
  std::string names;
  for (const std::string& line : LogIn()) names += line.substr(0, line.find(" {")) + "\n";
  EXPECT_EQ(names,
            "1 SCBagSoldierList\n2 SCBagHeroList\n3 SCBagMaterialList\n4 SCBagEquipList\n"
            "5 SCBagSoldierEquipList\n6 SCGetTechIdList\n7 SCGetGraphList\n8 SCDrawCardInfo\n"
            "9 SCArmyInfoList\n10 SCRecordLastArmyId\n11 SCCommonArmyInfos\n"
            "12 SCInitStageInfo\n13 SCGetBuildingList\n14 SCHarvestSupply\n15 SCTaskList\n"
            "16 SCLoadMailList\n17 SCOpenSpecialOpsView\n18 SCOpenChallengeStageView\n19 SCLogin\n"
            "20 SCArenaMemberDetail\n21 SCSevenDayList\n22 SCThirtyDayList\n23 SCGetLoginGuideInfo\n");
  // A second connection to the same server is numbered from 1 again, so its last message is 23
  // too.
  EXPECT_EQ(LogIn("newcomer").back(),
            "23 SCGetLoginGuideInfo {isAllComplete: false continueGuideId: 100001}");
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
  // The server numbers its messages from 1, so their count is also the number of the last one.
  const int last = LogIn().size();
  const auto numbered = [](int number, const std::string& text) {
    return std::to_string(number) + " " + text;
  };
  const std::string beat = "SCHeartBeat {serverCurrentTime: " + std::to_string(kNow) + "}";
  const std::string exp = "SCUpdateExp {playerExp { exp: 0 level: 5 maxExp: 100 }}";

  // Numbered by hand, since a heartbeat takes the number of the next request without using it up.
  game.SendAs(2, CSUpdateExp());
  game.SendAs(3, CSHeartBeat());  // the next request has this number too
  server.Poll();
  server.Cut();  // before the game has read the answers
  // Pushed while nobody is connected: it gets its number and waits for the resume.
  server.Push("SCArenaChallengedNotice", "{notice: \"A\"}");

  CSReconnect reconnect;
  reconnect.set_playerid("p1");
  reconnect.set_scmsgindex(last);
  // The answer to the reconnect repeats the number that the game named. msgIndex is 2, because the
  // heartbeat with number 3 doesn't count, and msgNumber announces the three missed messages. A
  // new heartbeat follows them with last + 4.
  const Lines missed{numbered(last, "SCReconnect {isSuccessful: true msgIndex: 2 msgNumber: 3}"),
                     numbered(last + 1, exp), numbered(last + 2, beat),
                     numbered(last + 3, "SCArenaChallengedNotice {notice: \"A\"}"), numbered(last + 4, beat)};
  game.Connect();
  EXPECT_EQ(game.Ask(reconnect), missed);

  // Broken off in the middle, it starts again from where the game was.
  server.Cut();
  // The game now claims to have read up to last + 3, so just the heartbeat last + 4 is missed, and
  // a new one follows as last + 5.
  reconnect.set_scmsgindex(last + 3);
  game.Connect();
  EXPECT_EQ(game.Ask(reconnect),
            (Lines{numbered(last + 3, "SCReconnect {isSuccessful: true msgIndex: 2 msgNumber: 1}"),
                   numbered(last + 4, beat), numbered(last + 5, beat)}));
  EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{numbered(last + 6, exp)});
}

TEST_F(LoopbackServerTest, ResumesOnlyWhatItHasSent) {
  const int sent = LogIn().size();
  struct Case {
    const char* player;
    int last;
  };
  // A player who never logged in, then numbers just below the first and just above the last
  // message sent, and at last nothing usable at all.
  for (const Case& unknown : {Case{"p9", 1}, Case{"p1", 0}, Case{"p1", sent + 1}, Case{"", -1}}) {
    CSReconnect reconnect;
    reconnect.set_playerid(unknown.player);
    reconnect.set_scmsgindex(unknown.last);
    game.Connect();
    const Lines answer = game.Ask(reconnect);
    // Even the refusal carries the number that the game named, and the line stays mute afterwards.
    EXPECT_EQ(answer, Lines{std::to_string(unknown.last) + " SCReconnect {isSuccessful: false}"});
    EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{});
  }
}

TEST_F(LoopbackServerTest, TestsCanPlayTheServer) {
  const int last = LogIn().size();
  // Empties the record of the login, so the counts below start at zero.
  server.Forget();

  // Scripted answers queue up and are used once each, in this order, with just the fields they
  // name.
  server.Answer("SCUpdateExp", "playerExp {exp: 1}");
  server.Answer("SCUpdateExp", "playerExp {exp: 2}");
  EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{std::to_string(last + 1) + " SCUpdateExp {playerExp { exp: 1 }}"});
  EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{std::to_string(last + 2) + " SCUpdateExp {playerExp { exp: 2 }}"});

  server.Silent();
  CSSetUILanguage language;
  language.set_language(1);
  EXPECT_EQ(game.Ask(language), Lines{});
  // The two requests for experience; the silent server has not read the one for the language yet.
  EXPECT_EQ(server.Received().size(), 2);
  server.Awake();
  // The request was waiting in the line and is read now, without being sent again.
  server.Poll();
  EXPECT_EQ(server.Received().back().Text(), "CSSetUILanguage {language: 1}");

  server.Silent();
  game.Send(CSUpdateExp());
  // Cut before the server read it, so this request is lost and the count stays at 3.
  server.Cut();
  server.Poll();
  EXPECT_FALSE(game.IsConnected());
  EXPECT_EQ(server.Received().size(), 3);

  // An unknown message or field is a fault at once, so a misspelt script can't pass for a server
  // that said nothing.
  EXPECT_THROW(server.Push("SCNothing", ""), game::Fault);
  EXPECT_THROW(server.Push("SCUpdateExp", "{nothing: 1}"), game::Fault);
}

TEST_F(LoopbackServerTest, ShowsNoSecretOfWhatCame) {
  CSLogin login = game.LoginOf("anna");
  login.set_password("12345");
  game.Connect();
  game.Ask(login);
  // One entry for the HTTP login and one for the game's. Neither text shows the password or the
  // session key.
  ASSERT_EQ(server.Received().size(), 2);
  EXPECT_EQ(server.Received()[0].Text(), "sdkServlet {channelId: \"0\" userIdentity: \"anna\"}");
  EXPECT_EQ(server.Received()[1].Text(), "CSLogin {worldid: 1 email: \"anna\"}");
}

TEST_F(LoopbackServerTest, TheLoginServerAnswersOverHttp) {
  EXPECT_EQ(game.Post("/clientLog", "a=b"), "");
  // A scripted answer goes out as it stands, even if it is no JSON, so a test can play a broken
  // login server.
  server.Answer("sdkServlet", "{\"code\": 1, no JSON");
  EXPECT_EQ(game.Post("/sdkServlet", ""), "{\"code\": 1, no JSON");
  // Forms are decoded: a plus is a blank, and %E5%AE%89 are the three UTF-8 bytes of one
  // character.
  EXPECT_EQ(game.LoginOf("%E5%AE%89+a%40b").email(), "安 a@b");
  const auto platform =
      nlohmann::json::parse(game.Post("/sdkServlet", "channelId=3&userIdentity=1&gameid=7&email="));
  // On this channel the account is named after gameid, not after userIdentity.
  EXPECT_EQ(platform["email"], "7");
}

TEST_F(LoopbackServerTest, WhoJoinsAnArmyLeavesTheOther) {
  LogIn();
  EXPECT_EQ(Ask("CSUpdateArmyInfo",
                "armyInfo {armyIndex: 1 armyName: 'B' heroId: '4001' soldierIds {index: 2 soldierId: 'c1'}}"),
            Lines{"SCArmyOperResult {status: SUCCESS}"});
  const Account& account = server.AccountOf("anna");
  // Army 0 has lost both its general and its soldier; -1 stands for no general.
  EXPECT_EQ(WriteText(account.armies[0]), R"(armyIndex: 0 armyName: "1" heroId: "-1" state: OPEN)");
  EXPECT_EQ(
      WriteText(account.armies[1]),
      R"(armyIndex: 1 armyName: "B" heroId: "4001" state: OPEN soldierIds { index: 2 soldierId: "c1" })");
}

TEST_F(LoopbackServerTest, RefusesArmiesThatCannotBe) {
  LogIn();
  Account& account = server.AccountOf("anna");
  // One millisecond is enough, since the clock stands still in this test.
  account.Card("c2")->set_treatendtime(kNow + 1);
  account.armies[2].set_state(ON_HOOK);
  // General 4002 is away with army 2, so army 0 can't have him either.
  account.armies[2].set_heroid("4002");
  struct Case {
    const char* army;
    const char* code;
  };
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
  // None of the refused requests has changed army 0, which still has its one soldier.
  EXPECT_EQ(account.armies[0].soldierids_size(), 1);
}

TEST_F(LoopbackServerTest, AVictoryBringsItsSpoilsBeforeItsResult) {
  LogIn();
  const char* victory =
      "stageID: 13001 star: 2 minSupplyCost: 17 minTime: 10.5 battleResult: true "
      "pbBattleResultCard {cardUId: 'c1' damageCount: 3 treatTime: 9}";
  // A result without a battle that was entered is refused.
  EXPECT_EQ(Ask("CSStageClear", victory), Lines{"SCStageClear {code: CODE_PVE_STAGE_WRONG_STAGE_ID}"});
  EXPECT_EQ(Ask("CSEnterStage", "stageID: 13001"),
            Lines{"SCEnterStage {code: SUCCESS pbStageDataInfo { minTime: 0 }}"});

  const Lines spoils = Ask("CSStageClear", victory);
  // The spoils, the currency and the cards come first; SCStageClear closes the list.
  EXPECT_EQ(NamesOf(spoils),
            "SCDropAwardInfo SCRefreshBagByDrop SCCurrencyChange SCBagUpdateSoldier "
            "SCTaskUpdate SCTaskUpdate SCTaskUpdate SCTaskUpdate SCStageClear ");
  EXPECT_EQ(spoils[2], "SCCurrencyChange {currency { type: GOLD value: 1083 }}");
  EXPECT_EQ(spoils.back(),
            "SCStageClear {code: SUCCESS normalChapterInfos { id: 14001 stageInfos { id: 13001 star: 2 "
            "fightingForce: 20 minTime: 10.5 minCost: 17 treatTime: 9 } } currentNormalChapterID: 14001 "
            "currentNormalStageID: 13002 currentEliteStageID: 0}");
  const BagSoldierInfo& card = *server.AccountOf("anna").Card("c1");
  EXPECT_EQ(card.level(), 3);  // 300 for every fighter
  // The treatTime of 9 is in seconds, so the end lies 9000 ms after the server's now.
  EXPECT_EQ(card.treatendtime(), kNow + 9000);
  // One entry is good for one result, so reporting the same victory twice brings nothing.
  EXPECT_EQ(Ask("CSStageClear", victory), Lines{"SCStageClear {code: CODE_PVE_STAGE_WRONG_STAGE_ID}"});
}

TEST_F(LoopbackServerTest, ADefeatCostsTheCards) {
  LogIn();
  Ask("CSEnterStage", "stageID: 13001");
  // The cost is more than the gold there is, so the account stops at 0 instead of going below.
  const Lines defeat = Ask("CSStageClear", "stageID: 13001 minSupplyCost: 5000 battleResult: false");
  ASSERT_EQ(NamesOf(defeat), "SCCurrencyChange SCStageClear ");
  EXPECT_EQ(defeat[0], "SCCurrencyChange {currency { type: GOLD value: 0 }}");
  // The stage stays the current one; the next is not opened.
  EXPECT_EQ(server.AccountOf("anna").normalStage, 13001);
}

TEST_F(LoopbackServerTest, LetsOnlyAWholeArmyIntoAnOpenStage) {
  LogIn();
  Account& account = server.AccountOf("anna");
  // Army 1 now has a general but no soldiers, while army 2 has no general, so each fails for a
  // reason of its own.
  account.armies[1].set_heroid("4002");
  struct Case {
    const char* request;
    const char* code;
  };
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

TEST_F(LoopbackServerTest, TreatmentsEndInTimeOrForDiamonds) {
  LogIn();
  constexpr std::int64_t kMinute = 60 * 1000;
  Account& account = server.AccountOf("anna");
  account.Card("c1")->set_treatendtime(kNow + 10 * kMinute);
  account.Card("c2")->set_treatendtime(kNow + 5 * kMinute + 1000);
  // The card has ten minutes to go, which is a different refusal from that of c3 below, which
  // isn't being treated at all.
  EXPECT_EQ(Ask("CsTreatComplet", "cardUId: 'c1'"), Lines{"ScTreatComplet {status: CODE_ILLEGAL_DATA}"});
  EXPECT_EQ(Ask("CsTreatComplet", "cardUId: 'c3'"),
            Lines{"ScTreatComplet {status: CODE_BUILDING_DAMAGE_CARD_IS_NULL}"});

  // Five minutes are free, each other one takes two; a part of a minute counts at the end.
  account.currencies[DIAMOND] = 10;
  EXPECT_EQ(Ask("CsTreatAllComplet"), Lines{"ScTreatAllComplet {status: CODE_DIAMOND_NOT_ENOUGH}"});
  // The price is (10 - 5) * 2 + 2/60 = 10.03, rounded up to 11: 10 are too few, and 12 leave 1.
  account.currencies[DIAMOND] = 12;
  EXPECT_EQ(Ask("CsTreatAllComplet")[0], "SCCurrencyChange {currency { type: DIAMOND value: 1 }}");
  // An end of 0 marks a card that is well.
  EXPECT_EQ(account.Card("c2")->treatendtime(), 0);

  account.Card("c1")->set_treatendtime(kNow + kMinute);
  // Moves the server's clock exactly to the end, which already counts as over. The answer comes
  // without a change of currency, so nothing was charged.
  now += kMinute;
  EXPECT_EQ(NamesOf(Ask("CsTreatComplet", "cardUId: 'c1'")), "ScTreatComplet ");
}

}  // namespace
}  // namespace server
