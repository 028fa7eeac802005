/*
 * Runs the game's side of the network against a server whose bytes the tests write themselves.
 * Door takes in a connection, Line is the far end of it, and the game's callbacks leave what they
 * are told as text in heard. NextTick runs one frame and empties that list, so an expectation
 * covers what came since the last look. Http uses the same door, line and list for web requests.
 */
#include <fmt/format.h>

#include "host/Net.h"
#include "host/headless/Device.h"
#include "host/headless/Frames.h"
#include "host/headless/Headless.h"
#include "host/headless/Line.h"
#include "host/headless/Net.h"
#include "host/headless/Steps.h"
#include "tests/Damage.h"
#include "tests/host/HostGame.h"

namespace host::headless {

namespace {

TEST(Frames, ComeInAnyPieces) {
  std::string bytes;
  AppendFrame(bytes, 101, 7, "login");
  AppendFrame(bytes, -1, 0x7fffffff, "");
  FrameReader reader;
  std::vector<NetMessage> messages;
  // Byte by byte is the hardest split: the reader has to keep part of a length or a body from one
  // Add to the next, and an empty body mustn't look unfinished.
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
class Net : public HostTest {
 protected:
  using Heard = std::vector<std::string>;

  Net() {
    PrintLog(false);
    NetManager::AddNetMsgObserver([this](const NetMessage& message) {
      heard.push_back(fmt::format("{} {} {}", message.ID, message.SeqNumber, message.body));
    });
    NetManager::SetExceptionHandler([this] { heard.push_back("broken"); });
  }

  void AskToConnect(int port) {
    NetManager::AsyncConnect("127.0.0.1", port,
                             [this](bool connected) { heard.push_back(connected ? "yes" : "no"); });
  }

  // Leaves line as the server's end of a new connection. An ASSERT in a helper returns from the
  // helper alone: if the answer isn't yes, the test goes on with line unset or old.
  void Connect() {
    AskToConnect(door.Port());
    ASSERT_EQ(NextTick(), Heard{"yes"});
    line = door.Accept();
  }

  void Send(int id, int number, std::string_view body) {
    std::string frame;
    AppendFrame(frame, id, number, body);
    line->Write(frame);
  }

  Heard NextTick() {
    Tick();
    return std::exchange(heard, {});
  }

  Door door;
  std::optional<Line> line;
  Heard heard;
};

TEST_F(Net, WhatOneSideSendsTheOtherFindsAtItsNextTurn) {
  Connect();
  Send(102, 1, "one");
  Send(110, 2, "two");
  EXPECT_EQ(heard, Heard{});
  EXPECT_EQ(NextTick(), (Heard{"102 1 one", "110 2 two"}));

  // The 8 bytes taken off are for the ID and the number, so body and head together make 4 MiB. The
  // server can send back what it read, as both directions use the same frames.
  const std::string longest((4 << 20) - 8, 'x');
  NetManager::SendMsg(101, longest, 3);
  line->Write(line->Read());
  EXPECT_EQ(NextTick(), Heard{"101 3 " + longest});
}

TEST_F(Net, ABrokenConnectionIsToldOnceAfterItsLastMessage) {
  Connect();
  Send(102, 1, "last");
  line.reset();
  // The loss is noticed in a tick, not at the moment the far end closes. That tick first hands out
  // what had already arrived.
  EXPECT_TRUE(NetManager::IsConnectServer());
  EXPECT_EQ(NextTick(), (Heard{"102 1 last", "broken"}));
  EXPECT_FALSE(NetManager::IsConnectServer());
  NetManager::SendMsg(101, "", 1);
  EXPECT_EQ(NextTick(), Heard{});

  Connect();
  NetManager::ShutDown();
  EXPECT_EQ(NextTick(), Heard{});
  line->Read();
  EXPECT_FALSE(line->IsOpen());
}

TEST_F(Net, EachAttemptToConnectHasOneAnswer) {
  // The temporary Door is gone after this statement, which leaves a port where it no longer
  // listens.
  const int closed = Door().Port();
  AskToConnect(closed);
  EXPECT_EQ(NextTick(), Heard{"no"});
  // Ports end at 65535. Cut to 16 bits, the number would reach the open door: 65536 + 5000 = 70536
  // would become 5000.
  AskToConnect(0x10000 + door.Port());
  EXPECT_EQ(NextTick(), Heard{"no"});
  AskToConnect(door.Port());
  AskToConnect(door.Port());  // takes the place of the first
  // The attempt that lost its place is told no before the second is told yes, so neither caller is
  // left waiting.
  EXPECT_EQ(NextTick(), (Heard{"no", "yes"}));
  AskToConnect(door.Port());
  NetManager::ShutDown();
  EXPECT_EQ(NextTick(), Heard{"no"});
  RedirectAddress("game.example", 8080, "127.0.0.1", door.Port());
  NetManager::AsyncConnect("game.example", 8080,
                           [this](bool connected) { heard.push_back(connected ? "yes" : "no"); });
  EXPECT_EQ(NextTick(), Heard{"yes"});
}

TEST_F(Net, AMessageOfImpossibleLengthBreaksTheConnection) {
  Connect();
  // The size is given because a view made from the literal alone would end at the first zero byte.
  // The bytes are a length with the highest byte first: 7, less than the 8 that ID and number
  // take.
  line->Write(std::string_view("\0\0\0\7", 4));
  EXPECT_EQ(NextTick(), Heard{"broken"});
  EXPECT_EQ(LogLines().back().text, "a message of 7 bytes can't be, so the connection breaks");
}

TEST_F(Net, AFaultEndsTheHandlingOfOneMessage) {
  Connect();
  // This observer comes after the one from the constructor. Its exception for 102 is logged, 110
  // is still handed out, and the connection isn't reported as broken.
  NetManager::AddNetMsgObserver([](const NetMessage& message) {
    if (message.ID == 102) throw std::runtime_error("no such player");
  });
  Send(102, 1, "one");
  Send(110, 2, "two");
  EXPECT_EQ(NextTick(), (Heard{"102 1 one", "110 2 two"}));
  EXPECT_EQ(LogLines().back().text, "no such player");
}

TEST_F(Net, NothingIsDeliveredToTheNextGame) {
  Connect();
  Send(102, 1, "one");
  HttpMessager::Post("http://127.0.0.1:1/", {}, {}, [this] { heard.push_back("time-out"); });
  EndGame();
  StartGame();
  EXPECT_EQ(NextTick(), Heard{});
  EXPECT_FALSE(NetManager::IsConnectServer());
}

TEST_F(Net, DamagedFramesAreReadOrBreakTheConnection) {
  std::mt19937 random(5);
  Connect();
  std::size_t memory = 0;
  for (int i = 0; i < 10000; ++i) {
    StartLog();  // it tells of each
    // Measured from the middle on, so that buffers which grow once don't count. A gain of 2 a
    // round over the other 5000 rounds would reach the limit of 10000.
    if (i == 5000) memory = UsedMemory();
    std::string frame;
    AppendFrame(frame, 102, i, std::string(random() % 20, 'x'));
    line->Write(Damaged(frame, random));
    const Heard read = NextTick();
    if (NetManager::IsConnectServer() && !read.empty()) continue;
    // It waits for the rest of a message, as long as that might still come.
    line.reset();
    // If read is empty, the reader is waiting for bytes that won't come, and closing the line has
    // to bring the break. Otherwise the break is already the last entry of read.
    EXPECT_EQ((read.empty() ? NextTick() : read).back(), "broken");
    Connect();
  }
  EXPECT_LT(UsedMemory(), memory + 10000);
}

// ---- HTTP ----

class Http : public Net {
 protected:
  void Post(const std::string& path = "/sdkServlet") {
    HttpMessager::Post(
        fmt::format("http://127.0.0.1:{}{}", door.Port(), path), {{"code", "a b&ü"}, {"id", ""}},
        [this](const std::string& text) { heard.push_back("text " + text); },
        [this] { heard.push_back("time-out"); });
  }

  // The request, answered with these bytes.
  std::string Answer(std::string_view bytes) {
    line = door.Accept();
    const std::string request = line->Read();
    line->Write(bytes);
    return request;
  }
};

TEST_F(Http, FieldsAreSentAsAForm) {
  Post();
  const std::string request = Answer("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\n{}");
  EXPECT_TRUE(request.starts_with("POST /sdkServlet HTTP/1.1\r\n")) << request;
  // 21 counts the encoded bytes: the blank becomes +, & becomes %26 and ü its two UTF-8 bytes, so
  // the first field takes 17 and "&id=" takes 4.
  EXPECT_TRUE(request.ends_with("\r\nContent-Length: 21\r\n\r\ncode=a+b%26%C3%BC&id=")) << request;
  EXPECT_EQ(NextTick(), Heard{"text {}"});
}

TEST_F(Http, AnyTextIsAnAnswer) {
  // The status doesn't decide: a 500 with a complete body is text. A body is complete by its
  // length, by a chunk of size 0 or, with neither, by the end of the connection. One that is cut
  // short counts as a time-out, and so does what isn't HTTP.
  const struct {
    const char* answer;
    const char* heard;
  } cases[] = {
      {"HTTP/1.1 500 Oh\r\nContent-Length: 4\r\n\r\nsick", "text sick"},
      {"HTTP/1.1 204 Nothing\r\n\r\n", "text "},
      {"HTTP/1.0 200 OK\r\n\r\nto the end", "text to the end"},
      {"HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n3\r\nabc\r\n2\r\nde\r\n0\r\n\r\n", "text abcde"},
      {"HTTP/1.1 200 OK\r\nContent-Length: 4\r\n\r\nsic", "time-out"},
      {"HTTP/1.1 200 OK\r\nContent-Length: 99999999999\r\n\r\nsic", "time-out"},
      {"220 mail.example ready\r\n", "time-out"},
      {"", "time-out"},
  };
  for (const auto& [answer, expected] : cases) {
    Post();
    Answer(answer);
    line.reset();
    EXPECT_EQ(NextTick(), Heard{expected}) << answer;
  }
}

TEST_F(Http, ADamagedAnswerIsReadOrTimesOut) {
  std::mt19937 random(6);
  const std::string answers[] = {
      "HTTP/1.1 200 OK\r\nContent-Length: 12\r\n\r\n{\"code\":\"0\"}",
      "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n3\r\nabc\r\n2\r\nde\r\n0\r\n\r\n",
      "HTTP/1.0 404 No\r\nServer: x\r\n\r\nto the end",
  };
  std::size_t memory = 0;
  for (int i = 0; i < 10000; ++i) {
    if (i == 5000) memory = UsedMemory();
    Post();
    Answer(Damaged(answers[i % 3], random));
    line.reset();
    // Whatever the damage, a request has exactly one answer, be it text or time-out.
    ASSERT_EQ(NextTick().size(), 1u);
  }
  EXPECT_LT(UsedMemory(), memory + 1000);
}

TEST_F(Http, WithoutAnAnswerItTimesOutAfterTenSeconds) {
  Post();
  // A tick is 0.02 seconds, so 499 make 9.98 and the next one reaches 10.
  Ticks(499);
  EXPECT_EQ(heard, Heard{});
  EXPECT_EQ(NextTick(), Heard{"time-out"});
}

}  // namespace

}  // namespace host::headless
