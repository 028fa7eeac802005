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

// What players can ask for. A handler checks, changes, tells what it changed, and returns the reply, which
// goes out last; one that returns nothing has no reply.
class Requests {
 public:
  Requests();  // every area of the game

  template <class Request, class Answer>
  void On(Reply<Answer> (*handler)(Player&, const Request&)) {
    Add<Request>(&Answer::default_instance(), [handler](Player& player, const Message& request) {
      return std::make_unique<Answer>(handler(player, static_cast<const Request&>(request)).message);
    });
  }
  template <class Request>
  void On(void (*handler)(Player&, const Request&)) {
    Add<Request>(nullptr, [handler](Player& player, const Message& request) {
      handler(player, static_cast<const Request&>(request));
      return nullptr;
    });
  }

  // Carries the request out. An answer prepared for the reply takes the place of everything.
  void CarryOut(Player& player, const Message& request) const;

 private:
  using Handler = std::function<std::unique_ptr<Message>(Player&, const Message&)>;
  struct Entry {
    const Message* reply;  // an empty one
    Handler handler;
  };
  template <class Request>
  void Add(const Message* reply, Handler handler) {
    entries_[Request::descriptor()->name()] = {reply, std::move(handler)};
  }

  std::map<std::string, Entry> entries_;
};

}  // namespace server
