#pragma once

#include <memory>
#include <vector>

#include "host/Net.h"
#include "server/LoopbackServer.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

// The connections of the games: cuts messages out of them and has each carried out in turn.
class GameServer {
 public:
  explicit GameServer(World& world) : world_(world) {}

  int Port() const { return door_.Port(); }
  void Poll(std::vector<LoopbackServer::Request>& received);
  void Flush();
  void Cut();

 private:
  void Accept();
  void Handle(const std::shared_ptr<Connection>& connection, int number, const Message& request);

  World& world_;
  Requests requests_;
  host::headless::Door door_;
  std::vector<std::shared_ptr<Connection>> connections_;
};

}  // namespace server
