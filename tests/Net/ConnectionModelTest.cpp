#include <random>

#include "host/Clock.h"
#include "tests/Net/Connected.h"

namespace game {

namespace {

// Players, server and line do what chance wants. Whatever happens, each request arrives once and each message
// is heard once, all in their order.
class ConnectionModel : public Connected, public testing::WithParamInterface<int> {
 protected:
  int Below(int end) { return int(random_() % end); }

  void DoSomething() {
    switch (Below(10)) {
      case 0:
      case 1:
      case 2: return AskNext();
      case 3:
      case 4: return PushNext();
      case 5: return server.Silent();
      case 6: return server.Awake();
      case 7: return server.Cut();
      default: return ReconnectIfArrived();
    }
  }

  void AskNext() {
    Ask(++last_);
    asked_ += std::to_string(last_) + " ";
  }
  void PushNext() {
    Push(++last_);
    pushed_ += std::to_string(last_) + " ";
  }
  void ReconnectIfArrived() {
    if (IsShown("UI_Login_remind")) Reconnect();
  }

  void Settle() {
    server.Awake();
    for (int i = 0; i < 3; ++i) {
      Wait(0.06);
      ReconnectIfArrived();
    }
    Wait(0.06);
  }

  void ExpectAllArrived() {
    EXPECT_EQ(Arrived(), std::exchange(asked_, ""));
    EXPECT_EQ(News(), std::exchange(pushed_, ""));
  }

  // The game is back at the login and has forgotten what the server missed.
  void BeRefused() {
    server.Answer("SCReconnect", "isSuccessful: false");
    server.Cut();
    AskNext();
    Settle();
    EXPECT_EQ(Arrived(), "");
    LogIn();
    News();
    asked_ = pushed_ = "";
  }

 private:
  std::mt19937 random_{unsigned(GetParam())};
  int last_ = 0;
  std::string asked_, pushed_;
};

TEST_P(ConnectionModel, NothingIsLostAndNothingComesTwice) {
  for (int play = 0; play < 500 && !HasFailure(); ++play) {
    SCOPED_TRACE(testing::Message() << "play " << play);
    for (int step = 0; step < 20; ++step) {
      DoSomething();
      Wait(Below(4) * host::FixedStep());
    }
    Settle();
    ExpectAllArrived();
    if (Below(100) == 0) Wait(11);  // for a heartbeat
    if (Below(50) == 0) BeRefused();
  }
  Errors();
}

INSTANTIATE_TEST_SUITE_P(Seeds, ConnectionModel, testing::Range(1, 7));

}  // namespace

}  // namespace game
