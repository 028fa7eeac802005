/*
 * Plays logins through the login window and checks the messages sent, the player's data, the texts
 * shown and the log. The fixture puts settings and a platform user in place first; a typed account
 * then goes in by LogIn or EnterAccount, the platform's user by LogInWithPlatform, and LogOut
 * brings the window back for another round. Received, Journal and Errors are also called with
 * their result unused, to drop what gathered before the part that counts.
 */
#include <regex>

#include "Data/PlayerData/PlayerData.h"
#include "Net/NetManagerBridge.h"
#include "Net/NetStatusMonitor.h"
#include "Session/LoginRequest.h"
#include "UI/GuiEventMgr.h"
#include "host/Windows.h"
#include "host/headless/Assets.h"
#include "host/headless/Device.h"
#include "host/headless/Platform.h"
#include "message.pb.h"
#include "server/Account.h"
#include "tests/Damage.h"
#include "tests/ForeignFiles.h"
#include "tests/Play.h"

namespace game {

namespace {

using namespace protomessage;

// The server wants a password, and the platform has a user with a token.
class Login : public Play {
 protected:
  // The first argument of Play and the loginPassword in the settings have to agree, or a typed
  // account isn't let in.
  explicit Login(const ProtoCodec::Files& files = {}) : Play("70351", files) {
    host::headless::AddFile("settings.json", R"({"newsAddress": "", "mainServer": "main.example",
        "testServers": {"Test 1": "test.example"}, "loginCode": "sesame", "loginPassword": "70351"})");
    host::headless::platform().userInfo = R"({"uid":7,"playid":null,"gameToken":"token7","email":"a@b.c"})";
  }

  void SetUp() override {
    Play::SetUp();
    Received();
  }

  // The platform signs in without a tap, so this first waits for the text that offers the entry.
  // The loaded base scene is the sign that the login is through.
  void LogInWithPlatform() {
    Until(HasText("Enter the game"));
    Tap("m_Click2EnterGame");
    Until(IsLoaded("mainscene_01"));
  }

  void LogOut() {
    host::headless::LogOutOfPlatform();
    Until(IsShown("UI_Login"));
  }
};

TEST_F(Login, ATypedAccountLeadsToTheBase) {
  LogIn("anna");
  EXPECT_EQ(Received(), R"(sdkServlet {channelId: "0" userIdentity: "anna"}
CSLogin {channelId: 0 worldid: 1 email: "anna"}
CSOpenOnHookView {}
CSUpdateExp {}
)");
  EXPECT_EQ(Asked("SetReportUrl"), "SetReportUrl http://main.example:8081/clientLog");
  EXPECT_EQ(Asked("PlayLoopMusic"), "PlayLoopMusic");
  EXPECT_FALSE(IsShown("UI_Login"));
  const PlayerData& player = The<PlayerData>();
  EXPECT_EQ(player.GetName(), "anna");
  EXPECT_EQ(player.GetLevel(), 5);
  EXPECT_EQ(player.GetCurrency(DIAMOND), 1000);
  EXPECT_EQ(player.GetTicket(), 3);
}

TEST_F(Login, ThePlatformSignsInByItselfAndThePlayerEnters) {
  RegisterMsgHandleOnce<SCArenaMemberDetail>(
      [this] { EXPECT_FALSE(IsVisible("m_Platform_Login")); });  // he is in
  LogInWithPlatform();
  EXPECT_EQ(Asked("LoginSuccess"), "LoginSuccess p1 a@b.c#0001 1 Loopback 5 0");
  Received();
  LogOut();
  LogInWithPlatform();
  EXPECT_EQ(Received(),
            R"(sdkServlet {channelId: "3" email: "a@b.c" gameid: "7" userIdentity: "1"}
CSLogin {channelId: 1 worldid: 1 email: "a@b.c"}
CSOpenOnHookView {}
)");
  EXPECT_EQ(Asked("PostDeviceInfo"), "PostDeviceInfo  ");  // once for the device
}

TEST_F(Login, ARefusedSignInCanBeTriedAgain) {
  auto& platform = host::headless::platform();
  // With false the platform itself refuses; with true it signs in, but its user info can't be
  // parsed. Both have to end in the same message and leave the button working.
  for (const bool signsIn : {false, true}) {
    // The first tap changes to typed accounts and the second changes back, so each round begins
    // anew with the platform's way in.
    Tap("m_TestLogin");
    Tap("m_TestLogin");
    platform.signsIn = signsIn;
    const std::string user = std::exchange(platform.userInfo, "no JSON");
    Tap("m_Platform_Login");
    Until(HasText("Login failed!!!"), 1);
    // Assigning a whole new value sets signsIn and the other fields back to their defaults and
    // keeps only the good user.
    platform = {.userInfo = user};
  }
  Tap("m_Platform_Login");
  LogInWithPlatform();
}

// ---- Refusals ----

struct Refusal {
  const char* tells;
  // Runs before the login button is tapped and settles how the server will behave; the next one
  // runs right after the tap, while the login is under way.
  std::function<void(Driver& play)> prepare;
  std::function<void(Driver& play)> meanwhile = [](Driver&) {};
  const char* error = "";
};

Refusal Answer(const char* text, const char* error = "") {
  return {"Login failed!!!", [text](Driver& play) { play.server.Answer("sdkServlet", text); }, {}, error};
}

constexpr const char* noAddress = "Login failed to get gameServerUrl!!!\n";

TEST_F(Login, WhatStopsItIsToldAndTheButtonWorksAgain) {
  const auto nothing = [](Driver&) {};
  // Waits until the first request is out before the silence begins, so it strikes a login already
  // under way and not one that has yet to ask.
  const auto silenceTheGameServer = [](Driver& play) {
    play.Until(play.WasSent("sdkServlet"));
    play.server.Silent();
    play.Wait(0.2);
  };
  // A code other than 0, a missing code and a text that isn't JSON are refused without a log line.
  // With code 0 the address needs a port from 1 to 65535 and nothing behind it, so 65536, 0 and
  // 80a each log an error as well. Port 1 passes that check and fails only at the connection.
  const Refusal refusals[] = {
      Answer(R"({"code":"7","gameServerUrl":"127.0.0.1:80"})"),
      Answer(R"({"gameServerUrl":"127.0.0.1:80"})"),
      Answer("<html>Bad gateway</html>"),
      Answer(""),
      Answer(R"({"code":0})", noAddress),
      Answer(R"({"code":0,"gameServerUrl":null})", noAddress),
      Answer(R"({"code":0,"gameServerUrl":"127.0.0.1"})", noAddress),
      Answer(R"({"code":0,"gameServerUrl":"127.0.0.1:65536"})", noAddress),
      Answer(R"({"code":0,"gameServerUrl":"127.0.0.1:0"})", noAddress),
      Answer(R"({"code":0,"gameServerUrl":"127.0.0.1:80a"})", noAddress),
      {"Connection to server failed, please try again later",
       [](Driver& play) { play.server.Answer("sdkServlet", R"({"code":0,"gameServerUrl":"127.0.0.1:1"})"); }},
      {"Login failed!!!", [](Driver& play) { play.server.Silent(); }},
      {"Login failed!!!", nothing, silenceTheGameServer},
      {"Connection to server failed, please try again later", nothing,
       [=](Driver& play) {
         // Silence alone ends in "Login failed!!!", as in the case above; the cut that follows
         // here is what turns it into the message about the connection.
         silenceTheGameServer(play);
         play.server.Cut();
       }},
      {"Error Code:CODE_WRONG_WORLD_ID",
       [](Driver& play) { play.server.Answer("SCLogin", "status: CODE_WRONG_WORLD_ID"); }},
      {"Error Code:ERROR_CODE_UNSET", [](Driver& play) { play.server.Answer("SCLogin", ""); }},
  };
  Tap("m_TestLogin");
  Type("m_Account", "anna");
  // The second round comes after a full login and logout, so each refusal is also tried on a
  // client that has been in the game before.
  for (const char* login : {"first", "second"}) {
    for (const Refusal& refusal : refusals) {
      SCOPED_TRACE(std::string(refusal.tells) + " in the " + login + " login");
      // Requests of the case before must not count, or the wait for sdkServlet would be over at
      // once and the silence would come too early.
      server.Forget();
      refusal.prepare(*this);
      Tap("m_DengluBtn");
      // Answer passes {} here, which replaces the default by an empty function, and calling that
      // would throw std::bad_function_call.
      if (refusal.meanwhile) refusal.meanwhile(*this);
      // The limit is this long for the cases with a silent server, where nothing but the passing
      // of time ends the login.
      Until(HasText(refusal.tells), 31);
      server.Awake();
      if (IsShown("UI_Common_Popup")) Tap("m_btn_ok");
      EXPECT_EQ(Errors(), refusal.error);
      // The message has to be gone before the next case, since many share the same text and an old
      // one would satisfy the next wait.
      Wait(2);
      EXPECT_FALSE(HasText(refusal.tells));
    }
    LogIn("anna");
    LogOut();
  }

  // On a slow line all that a login brings takes its time.
  Received();
  EnterAccount("anna");
  silenceTheGameServer(*this);
  Wait(20);
  // Counts as a sign of life halfway through. The silence lasts 40 seconds in all, longer than the
  // refusals above are given, but neither half of 20 is enough to end the login.
  The<NetStatusMonitor>().OnRecvMessage(1);
  Wait(20);
  server.Awake();
  Until(IsLoaded("mainscene_01"));
}

TEST_F(Login, WithoutAnAccountNothingIsSent) {
  Tap("m_TestLogin");
  Tap("m_DengluBtn");
  Until(HasText("Enter an account"), 1);
  server.Cut();  // nobody is told
  Wait(1);
  EXPECT_FALSE(IsShown("UI_Common_Popup"));
  EXPECT_FALSE(WasSent("CSLogin"));
  LogIn("anna");
}

TEST_F(Login, WhoeverChangesTheWayInLeavesTheOther) {
  Until(HasText("Enter the game"));
  // The platform's login is begun and left in the same moment, so CSLogin must not go out for it
  // later, when the typed way is open.
  Tap("m_Click2EnterGame");
  Tap("m_TestLogin");
  Wait(1);
  EXPECT_FALSE(WasSent("CSLogin"));
  LogIn("anna");
}

// The login button works again before the server has told where the game begins.
TEST_F(Login, WhoeverIsInAndLogsInOnceMoreBeginsAnew) {
  // Presses the login button again from inside the first login. It has to be a handler for one
  // message only: a lasting one would start yet another login whenever the message came again, and
  // the count below would not stay at 2.
  RegisterMsgHandleOnce<SCArenaMemberDetail>(
      [] { Brocast(WidgetEvent("LOGIN_UI_START_GAME"), host::FindObject("m_DengluBtn")); });
  LogIn("anna");
  EXPECT_EQ(server.Received("CSLogin"), 2);
  EXPECT_TRUE(The<NetManagerBridge>().IsConnectServer());
}

// ---- What stays and what goes ----

TEST_F(Login, TheNextAccountSeesNothingOfTheLast) {
  LogIn("anna");
  Hear("SCCurrencyChange", "currency {type: TECH_FRAGMENT value: 9}");
  Hear("SCUpdateExp", "playerExp {exp: 4 level: 5 maxExp: 100}");
  Hear("SCCurrencyChange", "currency {type: GOLD value: 5000}");
  Hear("SCCurrencyChange", "currency {type: DIAMOND value: 5000}");
  // The text tells the gain and not the balance: 5000 less the 1000 held before.
  Until(HasText("Received Gold x4000"), 1);
  // The same reference is read for both accounts, so a logout has to clear this object in place.
  const PlayerData& player = The<PlayerData>();
  EXPECT_EQ(player.GetMaxExp(), 100);

  LogOut();
  EXPECT_EQ(player.GetID(), "");
  // -1 stands for a value not yet told by the server.
  EXPECT_EQ(player.GetMaxExp(), -1);
  server.AccountOf("bert").level = 7;
  LogIn("bert");
  EXPECT_EQ(player.GetName(), "bert");
  EXPECT_EQ(player.GetLevel(), 7);
  EXPECT_EQ(player.GetCurrency(TECH_FRAGMENT), 0);
  // Leaves time for a message about the last account's gains, such as the diamonds, to come up if
  // one were still waiting.
  Wait(2);
  EXPECT_FALSE(HasText("Received"));
}

TEST_F(Login, NoSecretIsWritten) {
  std::string written;
  const auto collect = [&] {
    written += Journal() + Received();
    for (const auto& line : host::headless::LogLines()) written += line.text + "\n";
  };
  // The first answer lacks its closing brace and can't be parsed; the second can, but has no
  // address. Both carry a key through a failing path, where an error text might quote it.
  for (const char* answer : {R"({"code":0,"sessionKey":"key77")", R"({"code":0,"sessionKey":"key77"})"}) {
    server.Answer("sdkServlet", answer);
    Tap("m_TestLogin");
    Tap("m_TestLogin");
    Tap("m_Platform_Login");
    Until(HasText("Login failed!!!"), 1);
    Wait(2);
  }
  Errors();
  // From here on the walk covers a refused session, a good login by each way in, and a lost
  // connection with its reconnect, so that the texts of all these paths are searched.
  server.Answer("SCLogin", "status: SESSIONKEY_ERROR");
  Tap("m_Platform_Login");
  Until(HasText("Enter the game"));
  Tap("m_Click2EnterGame");
  Until(HasText("Error Code:"));
  Tap("m_Platform_Login");
  LogInWithPlatform();
  LogOut();
  LogIn("anna");
  server.Cut();
  Until(IsShown("UI_Login_remind"));
  Tap("m_Btn");
  Until(WasSent("CSReconnect"));
  Wait(1);
  collect();
  std::smatch secret;
  // The digit after "key" lets the plain word appear in a text, while key77 and other numbered
  // keys are caught.
  EXPECT_FALSE(std::regex_search(written, secret, std::regex("70351|sesame|token7|key\\d"))) << secret.str();
}

// ---- The window ----

using LoginWindow = Play;

TEST_F(LoginWindow, RemembersWhatWasChosen) {
  Tap("m_TestLogin");
  Type("m_SelectSeverBtn", "Test 2");
  Tap("port/8080");
  LogIn("anna");
  EXPECT_EQ(Asked("SetReportUrl"), "SetReportUrl http://test2.example.com:8080/clientLog");
  // The values checked below have to come from what was saved, since the window is built anew
  // after the restart.
  Restart();
  Until(IsShown("UI_Login"));
  Tap("m_TestLogin");
  EXPECT_TRUE(HasValue("m_Account", "anna"));
  EXPECT_TRUE(HasValue("m_SelectSeverBtn", "Test 2"));
  EXPECT_TRUE(HasValue("port/8080", "on"));
}

TEST_F(LoginWindow, OffersTypedAccountsToTestersOnly) {
  for (const char* isEditor : {"on", "off"}) {
    // Switched off so that IsEditor alone decides whether the other way in is offered.
    Set("isOpenTestLogin", "off");
    Set("IsEditor", isEditor);
    // Showing a window that still exists might keep its old state, so it is destroyed to be built
    // with the new settings.
    host::UIManger::DestroyUI("UI_Login");
    Show("UI_Login");
    // Looks once without waiting, since the text has to be missing in one of the two cases. The
    // std::string makes this a comparison of texts and not of addresses.
    EXPECT_EQ(HasText("Another way to log in").Look().holds, isEditor == std::string("on"));
  }
}

TEST_F(LoginWindow, ShowsNewsUntilTheyArePutAway) {
  const auto showAgain = [this](const char* news) {
    Set("newsContent", news);
    Show("UI_Login");
  };
  const char* news = R"({"announcement":[{"title":"Hello","content":"New maps"},{"title":"Old"}]})";
  // None of these holds an entry to show: nothing, no JSON, a list or an object without
  // announcements, an empty list, and an entry that is no object.
  for (const char* none : {"", "news", "[]", "{}", R"({"announcement":[]})", R"({"announcement":["x"]})"}) {
    host::UIManger::DestroyUI("UI_Login");
    showAgain(none);
    EXPECT_FALSE(IsVisible("m_News_Bg")) << none;
  }
  host::UIManger::DestroyUI("UI_Login");
  showAgain(news);
  // Of the two announcements the first is the one on view.
  EXPECT_EQ(Text("m_News_Total") + ": " + Text("m_News_Content"), "Hello: New maps");
  Tap("m_btn_News");
  // The content is the same as what was just put away, so setting it once more must not bring it
  // back.
  showAgain(news);
  EXPECT_FALSE(HasText("Hello"));
}

// ---- Other files ----

class LoginOnForeignFiles : public Login {
 protected:
  LoginOnForeignFiles() : Login(ForeignFiles()) {
    // The files handed to the base constructor were a temporary that is gone by now, so they are
    // made once more.
    const auto files = ForeignFiles();
    host::headless::AddFile("../protobuf/enum.proto.pb", files.enums);
    host::headless::AddFile("../protobuf/struct.proto.pb", files.structs);
    host::headless::AddFile("../protobuf/message.proto.pb", files.messages);
  }
};

TEST_F(LoginOnForeignFiles, LeadsToTheBaseToo) {
  LogIn("anna");
  EXPECT_EQ(The<PlayerData>().GetName(), "anna");
  EXPECT_EQ(The<PlayerData>().GetCurrency(DIAMOND), 1000);
}

TEST_F(Login, DamagedAnswersAreReadOrRefused) {
  // The fixed seed gives the same damage in each run, so a failure can be repeated.
  std::mt19937 random(5);
  for (int i = 0; i < 10000; ++i) {
    const auto response = ReadLoginServerResponse(
        Damaged(R"({"code":"0","gameServerUrl":"127.0.0.1:9000","email":"a@b.c","sessionKey":"k"})", random));
    // Damage may make an answer unreadable, and then there is nothing to check. One that is read
    // must have a port that can be used.
    if (response) {
      ASSERT_TRUE(response->port >= 1 && response->port <= 65535);
    }
  }
  Errors();
}

}  // namespace

}  // namespace game
