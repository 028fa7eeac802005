#pragma once

#include <nlohmann/json.hpp>

#include "Net/NetManagerBridge.h"
#include "Net/NetStatusMonitor.h"
#include "message.pb.h"
#include "tests/Play.h"

namespace game {

using namespace protomessage;

// A player has logged in. Requests that can be told apart go to the server, news come from it.
class Connected : public Play {
 protected:
  void SetUp() override {
    Play::SetUp();
    RegisterMsgHandle<SCLogin>([](const SCLogin& reply) {
      if (reply.status() == SUCCESS) The<NetStatusMonitor>().StartMonitor(reply.playerdata().id());
    });
    RegisterMsgHandle<SCArenaChallengedNotice>(
        [this](const SCArenaChallengedNotice& notice) { news_ += notice.notice() + " "; });
    LogIn("anna");
  }

  void LogIn(const std::string& account) {
    The<NetManagerBridge>().HttpPostMessage(
        "http://login.example:8081/sdkServlet",
        {{"channelId", "0"}, {"userIdentity", account}, {"code", "1"}},
        [this](const std::string& text) { SendLogin(text); }, [] { FAIL(); });
    Wait(0.12);
    server.Forget();
  }

  void Ask(int which) {
    CSSetUILanguage request;
    request.set_language(which);
    The<NetManagerBridge>().Send(request);
  }
  // What the server got of it since the last time.
  std::string Asked() {
    std::string asked;
    for (const auto& request : server.Received())
      if (const auto* language = dynamic_cast<const CSSetUILanguage*>(request.message.get()))
        asked += std::to_string(language->language()) + " ";
    server.Forget();
    return asked;
  }

  void Push(int which) {
    SCArenaChallengedNotice notice;
    notice.set_notice(std::to_string(which));
    server.Push(notice);
  }
  std::string News() { return std::exchange(news_, ""); }

  void Reconnect() { Tap("UI_Login_remind/m_Btn"); }

  std::vector<bool> outcomes;  // of the connection for the login

 private:
  void SendLogin(const std::string& text) {
    const auto answer = nlohmann::json::parse(text);
    CSLogin login;
    login.set_worldid(1);
    login.set_email(answer["email"]);
    login.set_sessionkey(answer["sessionKey"]);
    The<NetManagerBridge>().Connect("127.0.0.1", server.GamePort(), [this, login](bool connected) {
      outcomes.push_back(connected);
      if (connected) The<NetManagerBridge>().Send(login);
    });
  }

  std::string news_;
};

}  // namespace game
