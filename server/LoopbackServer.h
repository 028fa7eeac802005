#pragma once

#include <cstdint>
#include <functional>
#include <google/protobuf/message.h>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Net/ProtoCodec.h"

namespace server {

struct Account;

// The login server and the game server, on free ports of 127.0.0.1. They have no thread: Poll reads all that
// the game has written, and answers.
//
// Another host links loopback_server. It sends every HTTP request to LoginPort(), whatever address the game
// names; the answer leads the game to the other port. Its tables are those of sample/.
class LoopbackServer {
 public:
  // The clock is the host's, in milliseconds since 1970. Every login has to bring the password, if there is
  // one. Without descriptor files the server uses the game's.
  explicit LoopbackServer(std::function<std::int64_t()> now, std::string password = {},
                          game::ProtoCodec::Files files = {});
  ~LoopbackServer();

  int LoginPort() const;
  int GamePort() const;
  void Poll();  // after each frame

  // Sent now, to everybody who plays. Fields are in protobuf text form. Fault: what is wrong with the text,
  // or that nobody plays.
  void Push(const google::protobuf::Message& message);
  void Push(std::string_view name, std::string_view fields);

  // Goes out in place of the next message of its name; several wait in line. A request whose reply it is has
  // no other effect. "sdkServlet" is the answer of the login server, letter for letter.
  void Answer(std::string_view name, std::string_view text);

  void Silent();  // reads and sends nothing, until
  void Awake();
  void Cut();  // breaks all connections and ends the silence; what was not read is lost

  // What came since Forget, without passwords, tokens and keys.
  struct Request {
    std::string name, form;                                    // the form of an HTTP request
    std::shared_ptr<const google::protobuf::Message> message;  // null for an HTTP request
    int number = 0;                                            // under which the message came
    std::string Text() const;                                  // "CSEnterStage {stageID: 13001}"
  };
  const std::vector<Request>& Received() const;
  int Received(std::string_view name) const;  // how many of that name; Fault if the game sends none
  void Forget();

  // By the name typed at the login. It begins now if it has not logged in yet.
  Account& AccountOf(const std::string& name);
  // So before its login: "level", 10. The changes are listed in SetUp.cpp. Fault: which of the two is wrong.
  void SetUp(const std::string& account, std::string_view change, std::int64_t value);

 private:
  struct Parts;
  std::unique_ptr<Parts> parts_;
};

}  // namespace server
