#pragma once

#include <deque>
#include <list>
#include <string>
#include <vector>

#include "server/HttpVisit.h"
#include "server/LoopbackServer.h"
#include "server/World.h"

namespace server {

// Tells over HTTP where to play, and gives every login a new key.
class LoginServer {
 public:
  LoginServer(World& world, int gamePort) : world_(world), gamePort_(gamePort) {}

  int Port() const { return door_.Port(); }
  void Poll(std::vector<LoopbackServer::Request>& received);
  void PrepareAnswer(std::string text) { prepared_.push_back(std::move(text)); }

 private:
  std::string Answer(const HttpRequest& request);

  World& world_;
  int gamePort_;
  host::headless::Door door_;
  std::list<HttpVisit> visits_;
  std::deque<std::string> prepared_;
  int keyCount_ = 0;
};

}  // namespace server
