/*
 * Logs in step by step with the network classes. An HTTP post brings the email, the session key
 * and the address of the game server, then a connection to that address carries CSLogin. The
 * handler for SCLogin starts the status monitor with the player's id, and the test looks for one
 * heartbeat and a server time close to the real one.
 */
#include <nlohmann/json.hpp>

#include "Net/GlobalSendMessage.h"
#include "Net/NetManagerBridge.h"
#include "Net/NetStatusMonitor.h"
#include "Net/TimeUtils.h"
#include "message.pb.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

class Connection : public Play {
 protected:
  void SetUp() override {
    Play::SetUp();
    scope_ = std::make_unique<Scope>();
    RegisterMsgHandle<SCLogin>(*scope_, [](const SCLogin& reply) {
      if (reply.status() == SUCCESS) The<NetStatusMonitor>().StartMonitor(reply.playerdata().id());
    });
  }
  void TearDown() override {
    // The login handler is registered on this scope, which goes before Play takes down the rest,
    // the reverse of the order in SetUp.
    scope_ = nullptr;
    Play::TearDown();
  }

  void LogIn(const std::string& account = "anna") {
    The<NetManagerBridge>().HttpPostMessage(
        "http://login.example:8081/sdkServlet",
        {{"channelId", "0"}, {"userIdentity", account}, {"code", "1"}},
        [](const std::string& text) { SendLogin(text); }, [] { FAIL(); });
    Wait(0.2);
  }

 private:
  static void SendLogin(const std::string& text) {
    const auto answer = nlohmann::json::parse(text);
    CSLogin login;
    login.set_worldid(1);
    login.set_email(answer["email"]);
    login.set_sessionkey(answer["sessionKey"]);
    const std::string address = answer["gameServerUrl"];
    // The address has the form host:port. The part before the colon goes to Connect as text, the
    // part after it as a number.
    const std::size_t colon = address.find(':');
    The<NetManagerBridge>().Connect(address.substr(0, colon), std::stoi(address.substr(colon + 1)),
                                    [login](bool connected) {
                                      // The login is captured by value, since this may run after
                                      // SendLogin has returned.
                                      EXPECT_TRUE(connected);
                                      The<NetManagerBridge>().Send(login);
                                    });
  }

  std::unique_ptr<Scope> scope_;
};

TEST_F(Connection, TheLoginSetsTheServersClock) {
  LogIn();
  EXPECT_EQ(server.Received("CSHeartBeat"), 1);
  EXPECT_NEAR(The<TimeUtils>().GetCurrentServerTime(), double(host::WallClock()), 20.5);
}

}  // namespace

}  // namespace game
