#pragma once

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
    RegisterMsgHandle<SCArenaChallengedNotice>(
        [this](const SCArenaChallengedNotice& notice) { news_ += notice.notice() + " "; });
    LogIn("anna");
  }

  void LogIn(std::string_view account) {
    Play::LogIn(account);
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

 private:
  std::string news_;
};

}  // namespace game
