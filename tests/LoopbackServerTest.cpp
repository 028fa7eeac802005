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

constexpr std::int64_t kNow = 1767268800000;

// A game that knows messages and nothing else. It numbers its requests as the real one does.
class Game {
 public:
  explicit Game(LoopbackServer& server) : server_(server) {}

  std::string Post(const std::string& path, const std::string& form) {
    host::headless::Line line("127.0.0.1", server_.LoginPort());
    line.Write("POST " + path + " HTTP/1.1\r\nContent-Length: " + std::to_string(form.size()) + "\r\n\r\n" +
               form);
    server_.Poll();
    const std::string answer = line.Read();
    return answer.substr(std::min(answer.find("\r\n\r\n") + 4, answer.size()));
  }

  CSLogin LoginOf(const std::string& account) {
    const auto answer =
        nlohmann::json::parse(Post("/sdkServlet", "channelId=0&code=1&userIdentity=" + account));
    CSLogin login;
    login.set_worldid(1);
    login.set_email(answer["email"]);
    login.set_sessionkey(answer["sessionKey"]);
    return login;
  }

  void Connect() {
    connection_ = std::make_unique<Connection>(host::headless::Line("127.0.0.1", server_.GamePort()));
  }
  bool IsConnected() {
    connection_->frames.Add(connection_->line.Read());
    return connection_->line.IsOpen();
  }

  void Send(const Message& request) { SendAs(nextNumber_++, request); }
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
      const std::string name(game::MessageName(frame->ID).substr(sizeof "protomessage"));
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

struct LoopbackServerTest : testing::Test {
  Lines LogIn(const std::string& account = "anna") {
    const CSLogin login = game.LoginOf(account);
    game.Connect();
    return game.Ask(login);
  }

  LoopbackServer server{[] { return kNow; }};
  Game game{server};
};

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
  LoopbackServer guarded([] { return kNow; }, "12345");
  Game guest(guarded);
  for (const Case& refusal : cases) {
    CSLogin login = guest.LoginOf("anna");
    login.set_password("12345");
    refusal.spoil(login);
    guest.Connect();
    EXPECT_EQ(guest.Ask(login), Lines{"1 SCLogin {status: " + std::string(refusal.code) + "}"})
        << refusal.what;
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
  const int last = LogIn().size();
  const auto numbered = [](int number, const std::string& text) {
    return std::to_string(number) + " " + text;
  };
  const std::string beat = "SCHeartBeat {serverCurrentTime: " + std::to_string(kNow) + "}";
  const std::string exp = "SCUpdateExp {playerExp { exp: 0 level: 5 maxExp: 100 }}";

  game.SendAs(2, CSUpdateExp());
  game.SendAs(3, CSHeartBeat());  // the next request has this number too
  server.Poll();
  server.Cut();  // before the game has read the answers
  server.Push("SCArenaChallengedNotice", "{notice: \"A\"}");

  CSReconnect reconnect;
  reconnect.set_playerid("p1");
  reconnect.set_scmsgindex(last);
  const Lines missed{numbered(last, "SCReconnect {isSuccessful: true msgIndex: 2 msgNumber: 3}"),
                     numbered(last + 1, exp), numbered(last + 2, beat),
                     numbered(last + 3, "SCArenaChallengedNotice {notice: \"A\"}"), numbered(last + 4, beat)};
  game.Connect();
  EXPECT_EQ(game.Ask(reconnect), missed);

  // Broken off in the middle, it starts again from where the game was.
  server.Cut();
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
  const int last = LogIn().size();
  server.Forget();

  server.Answer("SCUpdateExp", "playerExp {exp: 1}");
  server.Answer("SCUpdateExp", "playerExp {exp: 2}");
  EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{std::to_string(last + 1) + " SCUpdateExp {playerExp { exp: 1 }}"});
  EXPECT_EQ(game.Ask(CSUpdateExp()), Lines{std::to_string(last + 2) + " SCUpdateExp {playerExp { exp: 2 }}"});

  server.Silent();
  CSSetUILanguage language;
  language.set_language(1);
  EXPECT_EQ(game.Ask(language), Lines{});
  EXPECT_EQ(server.Received().size(), 2);
  server.Awake();
  server.Poll();
  EXPECT_EQ(server.Received().back().Text(), "CSSetUILanguage {language: 1}");

  server.Silent();
  game.Send(CSUpdateExp());
  server.Cut();
  server.Poll();
  EXPECT_FALSE(game.IsConnected());
  EXPECT_EQ(server.Received().size(), 3);

  EXPECT_THROW(server.Push("SCNothing", ""), game::Fault);
  EXPECT_THROW(server.Push("SCUpdateExp", "{nothing: 1}"), game::Fault);
}

TEST_F(LoopbackServerTest, ShowsNoSecretOfWhatCame) {
  CSLogin login = game.LoginOf("anna");
  login.set_password("12345");
  game.Connect();
  game.Ask(login);
  ASSERT_EQ(server.Received().size(), 2);
  EXPECT_EQ(server.Received()[0].Text(), "sdkServlet {channelId: \"0\" userIdentity: \"anna\"}");
  EXPECT_EQ(server.Received()[1].Text(), "CSLogin {worldid: 1 email: \"anna\"}");
}

TEST_F(LoopbackServerTest, TheLoginServerAnswersOverHttp) {
  EXPECT_EQ(game.Post("/clientLog", "a=b"), "");
  server.Answer("sdkServlet", "{\"code\": 1, no JSON");
  EXPECT_EQ(game.Post("/sdkServlet", ""), "{\"code\": 1, no JSON");
  EXPECT_EQ(game.LoginOf("%E5%AE%89+a%40b").email(), "安 a@b");
  const auto platform =
      nlohmann::json::parse(game.Post("/sdkServlet", "channelId=3&userIdentity=1&gameid=7&email="));
  EXPECT_EQ(platform["email"], "7");
}

}  // namespace
}  // namespace server
