/*
 * Talks to a LoopbackServer over real local lines, as a small game that knows the protocol and
 * keeps no state of play. Game gets a session key by HTTP, connects, and turns messages into
 * numbered frames and back into text; LoopbackGame joins it to a server whose clock stands still
 * until a test moves it. The order is LoginOf, Connect, then Ask.
 */
#pragma once

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "Net/MessageIds.h"
#include "message.pb.h"
#include "server/Account.h"
#include "server/LoopbackServer.h"
#include "server/Session.h"
#include "server/TextForm.h"
#include "tests/ForeignFiles.h"

namespace server {

using namespace protomessage;
using google::protobuf::Message;
using Lines = std::vector<std::string>;

// Milliseconds since 1970; divided by 86,400,000 they give 20454.5 days, so it is twelve o'clock
// UTC.
constexpr std::int64_t noon = 1767268800000;

// A game that knows messages and nothing else. It numbers its requests as the real one does.
class Game {
 public:
  explicit Game(LoopbackServer& server, const game::ProtoCodec::Files& files = game::ProtoCodec::OwnFiles())
      : server_(server), codec_(files) {}

  std::string Post(const std::string& path, const std::string& form) {
    host::headless::Line line("127.0.0.1", server_.LoginPort());
    line.Write("POST " + path + " HTTP/1.1\r\nContent-Length: " + std::to_string(form.size()) + "\r\n\r\n" +
               form);
    // The server gets its turn between the writing and the reading, as the answer is made there.
    server_.Poll();
    const std::string answer = line.Read();
    EXPECT_FALSE(line.IsOpen());  // a visitor may read to the end
    return answer.substr(std::min(answer.find("\r\n\r\n") + 4, answer.size()));
  }

  // Fetches the key that belongs to this account but sends no login, so a test can change the
  // message first.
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
  // Reading is what shows that the line has closed. The bytes go to the frames, so a later Read
  // still finds them.
  bool IsConnected() {
    connection_->frames.Add(connection_->line.Read());
    return connection_->line.IsOpen();
  }

  // The number runs on over a new connection. SendAs leaves it as it is.
  void Send(const Message& request) { SendAs(nextNumber_++, request); }
  void SendAs(int number, const Message& request) {
    std::string frame;
    host::headless::AppendFrame(frame, game::MessageId(request), number, codec_.Encode(request).value());
    connection_->line.Write(frame);
  }

  // What the server has sent: "7 SCUpdateExp {playerExp { exp: 0 level: 5 maxExp: 100 }}".
  Lines Read() {
    Lines lines;
    connection_->frames.Add(connection_->line.Read());
    while (const auto frame = connection_->frames.Next()) {
      const auto message = codec_.Decode(game::MessageName(frame->ID), frame->body).message;
      lines.push_back(std::to_string(frame->SeqNumber) + " " + message->GetDescriptor()->name() + " {" +
                      WriteText(*message) + "}");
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
  game::ProtoCodec codec_;
  std::unique_ptr<Connection> connection_;
  int nextNumber_ = 1;
};

inline Lines WithoutNumbers(Lines messages) {
  // "7 SCUpdateExp {}" becomes "SCUpdateExp {}". Without a space, npos + 1 is 0 and nothing is
  // erased.
  for (std::string& message : messages) message.erase(0, message.find(' ') + 1);
  return messages;
}
inline std::string NamesOf(const Lines& messages) {
  std::string names;
  // The space before the brace stays and parts the names: "SCLogin SCTaskList ".
  for (const std::string& message : messages) names += message.substr(0, message.find('{'));
  return names;
}

// Somebody who plays by messages alone.
struct LoopbackGame : testing::Test {
  Lines LogIn(const std::string& account = "anna") {
    const CSLogin login = game.LoginOf(account);
    game.Connect();
    return WithoutNumbers(game.Ask(login));
  }

  Lines Ask(const char* name, const char* fields = "") {
    return WithoutNumbers(game.Ask(*ReadText(name, fields)));
  }

  // The server reads this through its clock, so a test lets time pass by adding to it.
  std::int64_t now = noon;
  LoopbackServer server{[this] { return now; }};
  Game game{server};
};

}  // namespace server
