/*
 * Plays both ends of the headless network, the game's through NetManager and the server's through
 * a Listener and a raw Connection. What the game's side is told (messages, a broken connection,
 * answers to attempts) lands in one list in the order it came. NextTick runs a tick and takes that
 * list, so an expectation sees what came since the last one. Connect must go before Send, as line
 * is null until the listener has accepted.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include "host/Net.h"
#include "host/headless/Connection.h"
#include "host/headless/Frames.h"
#include "host/headless/Headless.h"
#include "host/headless/Net.h"
#include "play/Driver.h"

namespace host::headless {

namespace {

TEST(Frames, ComeInAnyPieces) {
  std::string bytes;
  AppendFrame(bytes, 101, 7, "login");
  AppendFrame(bytes, -1, 0x7fffffff, "");
  FrameReader reader;
  std::vector<NetMessage> messages;
  // One byte at a time is the finest cut: Next must hold a frame back until its last byte is in.
  for (const char byte : bytes) {
    reader.Add({&byte, 1});
    while (const auto message = reader.Next()) messages.push_back(*message);
  }
  ASSERT_EQ(messages.size(), 2u);
  EXPECT_EQ(messages[0].ID, 101);
  EXPECT_EQ(messages[0].SeqNumber, 7);
  EXPECT_EQ(messages[0].body, "login");
  EXPECT_EQ(messages[1].ID, -1);
  EXPECT_EQ(messages[1].SeqNumber, 0x7fffffff);
  EXPECT_EQ(messages[1].body, "");
}

// The game's side of the network, and a server that does what the test says.
class Net : public testing::Test {
 protected:
  using Heard = std::vector<std::string>;

  Net() {
    driver.Start();
    NetManager::AddNetMsgObserver([this](const NetMessage& message) {
      heard.push_back(fmt::format("{} {} {}", message.ID, message.SeqNumber, message.body));
    });
    NetManager::SetExceptionHandler([this] { heard.push_back("broken"); });
  }

  void AskToConnect(int port) {
    NetManager::AsyncConnect("127.0.0.1", port,
                             [this](bool connected) { heard.push_back(connected ? "yes" : "no"); });
  }

  void Connect() {
    AskToConnect(listener.Port());
    ASSERT_EQ(NextTick(), Heard{"yes"});
    line = listener.Accept();
  }

  void Send(int id, int number, std::string_view body) {
    std::string frame;
    AppendFrame(frame, id, number, body);
    line->Send(frame);
  }

  Heard NextTick() {
    Tick();
    return std::exchange(heard, {});
  }

  Driver driver;
  Listener listener;
  std::unique_ptr<Connection> line;
  Heard heard;
};

TEST_F(Net, WhatOneSideSendsTheOtherFindsAtItsNextTurn) {
  Connect();
  Send(102, 1, "one");
  Send(110, 2, "two");
  EXPECT_EQ(heard, Heard{});
  EXPECT_EQ(NextTick(), (Heard{"102 1 one", "110 2 two"}));

  // The body is 4 << 20 less 8, so 4194296 characters. The server echoes the bytes unread, so the
  // game gets its own ID 101 and number 3 back.
  const std::string longest((4 << 20) - 8, 'x');
  NetManager::SendMsg(101, longest, 3);
  std::string bytes;
  line->Receive(bytes);
  line->Send(bytes);
  EXPECT_EQ(NextTick(), Heard{"101 3 " + longest});
}

TEST_F(Net, ABrokenConnectionIsToldOnceAfterItsLastMessage) {
  Connect();
  Send(102, 1, "last");
  // The server hangs up, but the game still counts as connected until its next tick, which brings
  // the waiting message before the break.
  line.reset();
  EXPECT_TRUE(NetManager::IsConnectServer());
  EXPECT_EQ(NextTick(), (Heard{"102 1 last", "broken"}));
  EXPECT_FALSE(NetManager::IsConnectServer());
  NetManager::SendMsg(101, "", 1);
  EXPECT_EQ(NextTick(), Heard{});

  Connect();
  // Closing from the game's side isn't told as "broken".
  NetManager::ShutDown();
  EXPECT_EQ(NextTick(), Heard{});
  std::string bytes;
  line->Receive(bytes);
  EXPECT_EQ(line->GetState(), Connection::State::Closed);
}

TEST_F(Net, EachAttemptToConnectHasOneAnswer) {
  // The temporary listener is gone after this statement, so its port has nobody behind it.
  const int closed = Listener().Port();
  AskToConnect(closed);
  EXPECT_EQ(NextTick(), Heard{"no"});
  // 65536 too many: a port cut to 16 bits would be the listener's own and answer "yes".
  AskToConnect(0x10000 + listener.Port());
  EXPECT_EQ(NextTick(), Heard{"no"});
  AskToConnect(listener.Port());
  AskToConnect(listener.Port());  // takes the place of the first
  EXPECT_EQ(NextTick(), (Heard{"no", "yes"}));
  AskToConnect(listener.Port());
  NetManager::ShutDown();
  EXPECT_EQ(NextTick(), Heard{"no"});
  RedirectAddress("game.example", 8080, "127.0.0.1", listener.Port());
  NetManager::AsyncConnect("game.example", 8080,
                           [this](bool connected) { heard.push_back(connected ? "yes" : "no"); });
  EXPECT_EQ(NextTick(), Heard{"yes"});
}

}  // namespace

}  // namespace host::headless
