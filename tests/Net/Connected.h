#pragma once

#include "Net/NetManagerBridge.h"
#include "message.pb.h"
#include "tests/Play.h"

namespace game {

using namespace protomessage;

// A player has logged in. He makes requests that can be told from each other, and hears news.
class Connected : public BasePlay {
 protected:
  void SetUp() override {
    BasePlay::SetUp();
    RegisterMsgHandle<SCArenaChallengedNotice>(
        The<NetManagerBridge>().handlers,
        [this](const SCArenaChallengedNotice& notice) { news_ += notice.notice() + " "; });
    server.Forget();
  }

  void Ask(int which) {
    CSSetUILanguage request;
    request.set_language(which);
    The<NetManagerBridge>().Send(request);
  }
  // What the server got of it since the last time.
  std::string Arrived() {
    std::string arrived;
    for (const auto& request : server.Received())
      if (const auto* language = dynamic_cast<const CSSetUILanguage*>(request.message.get()))
        arrived += std::to_string(language->language()) + " ";
    server.Forget();
    return arrived;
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
