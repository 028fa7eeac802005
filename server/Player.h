#pragma once

#include "server/Account.h"
#include "server/Session.h"

namespace server {

struct World;

// Somebody who plays: what the account owns, and the way to the game.
class Player {
 public:
  Player(World& world, Account account) : world(world), account(std::move(account)) {}

  // An answer prepared under the message's name goes out in its place.
  void Send(const google::protobuf::Message& message);
  void SendAsItIs(const google::protobuf::Message& message);

  World& world;
  Account account;
  Session session;
};

}  // namespace server
