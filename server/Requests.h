#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>

#include "message.pb.h"

namespace server {

class Player;

using namespace protomessage;
using google::protobuf::Message;

// What a request is answered with: a whole message, or one that says nothing but its result.
template <class Answer>
struct Reply {
  Reply(Answer answer) : message(std::move(answer)) {}
  Reply(ProtoErrorCode result) {
    if constexpr (requires { message.set_status(result); }) {
      message.set_status(result);
    } else {
      message.set_code(result);
    }
  }
  Answer message;
};

// What answers one kind of request. Its function checks, changes, tells what it changed, and returns the
// reply, which goes out last; one that returns nothing has no reply.
struct Handler {
  template <class Request, class Answer>
  Handler(Reply<Answer> (*answer)(Player&, const Request&))
      : request(Request::descriptor()->name()),
        reply(&Answer::default_instance()),
        carryOut([answer](Player& player, const Message& request) {
          return std::make_unique<Answer>(answer(player, static_cast<const Request&>(request)).message);
        }) {}
  template <class Request>
  Handler(void (*obey)(Player&, const Request&))
      : request(Request::descriptor()->name()), carryOut([obey](Player& player, const Message& request) {
          obey(player, static_cast<const Request&>(request));
          return nullptr;
        }) {}

  std::string request;
  const Message* reply = nullptr;  // an empty one
  std::function<std::unique_ptr<Message>(Player&, const Message&)> carryOut;
};

// What players can ask for.
class Requests {
 public:
  Requests();  // every area of the game

  // Carries the request out. An answer prepared for the reply takes the place of everything.
  void CarryOut(Player& player, const Message& request) const;

 private:
  std::map<std::string, Handler> handlers_;
};

}  // namespace server
