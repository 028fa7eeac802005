/*
 * Breaks the line between game and server at awkward moments and checks what the player sees, what
 * the server gets and what is heard afterwards. Server.Silent stops the answers while the line
 * seems to stand, server.Awake ends that, and server.Cut breaks the line, after which
 * UI_Login_remind offers to reconnect. A resume then has to bring both sides level by their
 * message numbers, or the game falls back to the login. Arrived and News empty what they return,
 * so each check covers the time since the one before.
 */
#include "Data/PlayerData/PlayerData.h"
#include "Net/NetStatusMonitor.h"
#include "Session/ResetToLoginScene.h"
#include "host/Clock.h"
#include "host/headless/Assets.h"
#include "tests/Net/Connected.h"

namespace game {

namespace {

using Connection = Connected;

TEST_F(Connection, WhatABreakLostArrivesOnceAfterIt) {
  // Counts from the server.Forget in SetUp, so Ask(1) has index 0 and Ask(2) index 1.
  const auto number = [this](int index) { return server.Received()[index].number; };
  Ask(1);
  Ask(2);
  Wait(0.1);
  const int second = number(1);
  server.Silent();
  Ask(3);
  Ask(4);
  Wait(0.1);
  server.Cut();
  // Pushed while the line is down, so it can be heard only after the resume.
  Push(1);
  Until(IsShown("UI_Login_remind"), 1);
  EXPECT_EQ(Text("UI_Login_remind/m_Label"), "The connection to the server is lost");
  EXPECT_EQ(Text("UI_Login_remind/m_Btn_Label"), "Reconnect");
  Ask(5);
  EXPECT_EQ(Errors(), "NetManagerBridge not connect server, can't send message\n");

  Reconnect();
  EXPECT_TRUE(IsShown("UI_Net_Loading"));
  EXPECT_FALSE(IsShown("UI_Login_remind"));
  Wait(0.1);
  EXPECT_FALSE(IsShown("UI_Net_Loading"));
  EXPECT_EQ(News(), "1 ");
  ASSERT_EQ(server.Received().size(), 7);  // and a heartbeat
  // Index 2 is the resume itself. The lost 3 and 4 and the late 5 follow it, numbered on from
  // Ask(2) as if there had been no break.
  EXPECT_EQ(number(3), second + 1);
  EXPECT_EQ(number(4), second + 2);
  EXPECT_EQ(number(5), second + 3);
  EXPECT_EQ(Arrived(), "1 2 3 4 5 ");

  // A heartbeat came with the resume, 0.1 seconds ago at most. The next is not there after 9.9
  // seconds but is after 10.3, an interval of about ten.
  Wait(9.8);
  EXPECT_EQ(server.Received("CSHeartBeat"), 0);
  Wait(0.4);
  EXPECT_EQ(server.Received("CSHeartBeat"), 1);
}

// However far the resume has come.
TEST_F(Connection, ASecondBreakLosesNothingEither) {
  int asked = 0, pushed = 0;
  std::string requests, news;
  const auto askAndPush = [&] {
    requests += std::to_string(++asked) + " ";
    Ask(asked);
    news += std::to_string(++pushed) + " ";
    Push(pushed);
  };
  for (int ticks = 0; ticks < 6; ++ticks) {
    SCOPED_TRACE(ticks);
    askAndPush();
    Wait(0.1);
    server.Silent();
    askAndPush();
    Wait(0.1);
    server.Cut();
    Wait(0.1);
    Reconnect();
    // From 0 to 5 fixed steps pass before the second cut, so it hits the resume at a different
    // point in each round.
    Wait(ticks * host::FixedStep());
    server.Cut();
    askAndPush();
    Wait(0.1);
    if (IsShown("UI_Login_remind")) Reconnect();
    Wait(0.1);
    EXPECT_EQ(Arrived(), std::exchange(requests, ""));
    EXPECT_EQ(News(), std::exchange(news, ""));
    EXPECT_FALSE(IsShown("UI_Login_remind"));
  }
  Errors();
}

// What the server lacks beyond the last 50 requests can't be made up for.
TEST_F(Connection, WhoMissesTooMuchLogsInAgain) {
  // The limit from both sides: 49 missed requests are all sent again, with 50 none is and the
  // login shows.
  for (const int missed : {49, 50}) {
    SCOPED_TRACE(missed);
    server.Silent();
    for (int i = 0; i < missed; ++i) Ask(i);
    server.Cut();
    Wait(0.1);
    Reconnect();
    Wait(0.1);
    EXPECT_EQ(server.Received("CSSetUILanguage"), missed == 49 ? 49 : 0);
    // Empties the server's list, or the 49 of the first round would be counted in the second.
    Received();
  }
  EXPECT_TRUE(IsShown("UI_Login"));
  LogIn();
  Ask(1);
  Wait(0.1);
  EXPECT_EQ(Arrived(), "1 ");
}

TEST_F(Connection, ARefusedResumeLeadsToANewLogin) {
  server.Cut();
  Wait(0.1);
  Ask(1);
  Errors();
  server.Answer("SCReconnect", "isSuccessful: false");
  Reconnect();
  Until(IsShown("UI_Login"), 1);
  EXPECT_EQ(The<PlayerData>().GetID(), "");
  LogIn("bert");
  EXPECT_EQ(The<PlayerData>().GetName(), "bert");
  // The request made on the cut line belonged to the player before and must not go out under
  // bert's name.
  EXPECT_EQ(Arrived(), "");
}

TEST_F(Connection, ALogOutForgetsWhatWaitedForTheConnection) {
  // Must be gone after the log out, else the first SCRandomName that bert hears would set it off.
  RegisterMsgHandleOnce<SCRandomName>([] { ADD_FAILURE() << "its player has gone"; });
  server.Cut();
  Until(IsShown("UI_Login_remind"), 1);
  Ask(1);
  Reconnect();
  ResetToLoginScene();
  The<NetStatusMonitor>().StartMonitor();  // the next player is in before the attempt has failed
  Errors();
  Wait(1);
  EXPECT_FALSE(IsShown("UI_Login_remind"));
  EXPECT_FALSE(IsShown("UI_Net_Loading"));

  LogIn("bert");
  int replies = 0;
  RegisterMsgHandleOnce<SCRandomName>([&] { ++replies; });
  // Two messages but one reply: a handler registered once is used up by the first.
  for (int i = 0; i < 2; ++i) Hear("SCRandomName", "");
  EXPECT_EQ(replies, 1);
  EXPECT_EQ(Arrived(), "");
}

TEST_F(Connection, ALogOutInTheMiddleOfAResumeSpoilsNoLaterLogin) {
  server.Cut();
  Wait(0.1);
  server.Answer("SCReconnect", "isSuccessful: true msgIndex: 99 msgNumber: 100");
  Reconnect();
  Wait(0.1);
  ResetToLoginScene();
  LogIn("bert");
  EXPECT_EQ(The<PlayerData>().GetName(), "bert");
}

TEST_F(Connection, AMessageThatCameBeforeTheBreakIsNotHeardAgain) {
  Hear("SCRefreshPlayer", "playerData {id: 'p77'}");  // by which the server knows him from now on
  server.Cut();
  Wait(0.1);
  server.Answer("SCReconnect", "isSuccessful: true msgIndex: 99 msgNumber: 2");
  Reconnect();
  Wait(0.1);
  auto& monitor = The<NetStatusMonitor>();
  // The last request is the heartbeat that follows a resume, so the resume is the one before it.
  const auto& resume = dynamic_cast<const CSReconnect&>(*server.Received().rbegin()[1].message);
  EXPECT_EQ(resume.playerid(), "p77");
  const int last = resume.scmsgindex();
  // The order matters, as each call can change what the monitor expects next. The last number
  // known is a repeat, the one after it is new, and neither the gap at last + 2 nor the fall back
  // to 1 makes a message old.
  for (const auto& [number, isNew] : {std::pair(last, false), {last + 1, true}, {last + 3, true}, {1, true}})
    EXPECT_EQ(monitor.OnRecvMessage(number), isNew) << number - last;
  EXPECT_EQ(Errors(), "receiveSNumber sould > lastLinkRecvSN\n");
}

TEST_F(Connection, AWaitingPlayerIsFreedByABreak) {
  Show("UI_Net_Waiting");
  server.Cut();
  Until(IsShown("UI_Login_remind"), 1);
  EXPECT_FALSE(IsShown("UI_Net_Waiting"));

  // And by a server that never answers, not even to a resume.
  server.Silent();
  Reconnect();
  // An attempt without an answer is given up within 31 seconds, and the player can try again.
  Until(IsShown("UI_Login_remind"), 31);
  server.Awake();
  Reconnect();
  Show("UI_Net_Waiting");
  Until(!IsShown("UI_Net_Waiting"), 11);
  Ask(1);
  Wait(0.1);
  EXPECT_EQ(Arrived(), "1 ");
}

// The server has not heard it yet, so whoever asks again would ask twice.
TEST_F(Connection, WhatIsAskedOnADeadLineStaysAwaited) {
  Question question;
  question.Ask();
  server.Silent();
  // Silence alone, however long, doesn't end the waiting; neither does the cut that follows.
  Wait(60);
  EXPECT_TRUE(question.IsAwaited());
  server.Cut();
  Wait(60);
  Reconnect();
  Wait(9);
  EXPECT_TRUE(question.IsAwaited());
  Wait(12);  // it speaks again, but not of this
  EXPECT_FALSE(question.IsAwaited());

  // 13 seconds outlast one heartbeat interval, 60 several. The line is not cut here, so the
  // question must survive without a resume.
  for (const double tunnel : {13, 60}) {
    question.End();
    question.Ask();
    Ask(1);
    server.Silent();
    Wait(tunnel);
    server.Awake();
    Wait(0.1);
    EXPECT_TRUE(question.IsAwaited()) << tunnel;
  }
}

TEST_F(Connection, ASlowServerHasHalfAMinuteForAResume) {
  server.Cut();
  Wait(0.1);
  server.Silent();
  Reconnect();
  // The answer comes at 29 seconds, just in time. Two more pass the point at which an unanswered
  // attempt would have been given up.
  Wait(29);
  server.Awake();
  Wait(2);
  EXPECT_FALSE(IsShown("UI_Login_remind"));
  Ask(1);
  Wait(0.1);
  EXPECT_EQ(Arrived(), "1 ");
}

class DamagedInstallation : public Play {
 protected:
  // The constructor runs before SetUp, so the damaged file is already in place by then.
  DamagedInstallation() { host::headless::AddFile("../protobuf/struct.proto.pb", "damaged"); }
};

TEST_F(DamagedInstallation, DoesNotStart) {
  EXPECT_FALSE(IsShown("UI_Login"));
  EXPECT_EQ(Errors(), "struct.proto.pb holds no protocol descriptors\n");
}

}  // namespace

}  // namespace game
