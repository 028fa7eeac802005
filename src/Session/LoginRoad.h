#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Framework/Scope.h"
#include "Session/LoginRequest.h"

namespace protomessage {
class SCLogin;
}

namespace game {

enum class LoginStage {
  Offered,   // nothing is under way
  UnderWay,  // a server is asked
  Known,     // the login server knows the player; it is up to him to enter
};

// The way into the game, one attempt at a time: the login server tells where to play, there the account logs
// in. The player is told of whatever stops an attempt.
class LoginRoad {
 public:
  explicit LoginRoad(std::function<void(LoginStage)> onStage) : onStage_(std::move(onStage)) {}

  // With the player's account on the phone platform: ends in Known.
  void LogInWithPlatform();
  // With an account that a tester has typed, and on his server: goes all the way.
  void LogInWithAccount(const std::string& account, const std::string& server, int port);

  void ConnectToGameServer();
  void Stop();

 private:
  void SDKPlatform_LoginCallback(bool signedIn);
  void ConnectToLoginServer(const std::string& server, int port, const host::HttpMessager::Fields& fields);
  void OnHttpLoginResponse(const std::string& text);
  void ConnectToServerCallback(bool connected);
  void SendTcpLoginRequest();
  void GiveUpAfter(double seconds);  // unless the server speaks meanwhile
  void LoginRequestHandle(const protomessage::SCLogin& reply);

  void Begin(std::optional<std::string> account);
  void Fail(std::string_view tip);
  void End();

  std::function<void(LoginStage)> onStage_;
  Scope attempt_;
  bool isUnderWay_ = false;
  std::optional<std::string> account_;  // as typed; none for the platform's
  LoginServerResponse gameServer_;
};

}  // namespace game
