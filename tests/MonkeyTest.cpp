/*
 * Lets chance play the game for twenty days and checks what they leave behind. Each day logs out,
 * logs in under one of three names and calls Act 500 times, which turns one random number into a
 * touch, a text, an absence, a cut line or a wait. At the end no errors may remain beside what
 * WithoutRequests takes out, and memory may hardly have grown since the middle day.
 */
#include <fmt/format.h>

#include "Framework/Random.h"
#include "Framework/The.h"
#include "Net/NetStatusMonitor.h"
#include "host/Widgets.h"
#include "host/headless/Finger.h"
#include "play/Widgets.h"
#include "tests/Damage.h"
#include "tests/Play.h"

namespace {

using host::Object;
namespace finger = host::headless;

// Plays without a plan: touches whatever shows, types, goes away and comes back.
class Monkey : public Play {
 protected:
  void Act() {
    const int chance = Below(1000);
    if (chance < 850) {
      std::ignore = finger::Tap(Any());
    } else if (chance < 890) {
      DragSomething();
    } else if (chance < 920) {
      std::ignore = finger::Type(Any(), fmt::format("monkey {}", Below(5)));
    } else if (chance < 940) {
      Back();
    } else if (chance < 950) {
      Leave();
      Return();
    } else if (chance < 952) {
      server.Cut();
    } else {
      // 998 and 999 wait 100 seconds, 952 to 997 wait 0 to 3.
      Wait(chance < 998 ? Below(4) : 100);
    }
    Wait(0.1);
  }

  void LogOut() {
    game::The<game::NetStatusMonitor>().ResetToLoginScene();
    Wait(2);
  }

 private:
  int Below(std::size_t number) { return chance_.Whole(0, int(number) - 1); }

  Object Any() {
    std::vector<Object> widgets;
    for (const Object& window : OnScreen())
      for (const Object& widget : window.FindAllChildWithComponent<host::Widget>())
        if (finger::WhyUntouchable(widget).empty()) widgets.push_back(widget);
    // Below(0) would ask for a number from 0 to -1, so an empty list must not get there.
    return widgets.empty() ? Object() : widgets[Below(widgets.size())];
  }

  void DragSomething() {
    if (!finger::PutDown(Any()).empty()) return;
    Wait(Below(2) * 0.6);
    finger::MoveTo(Any());
    finger::Lift();
  }

  game::Random chance_;
};

TEST_F(Monkey, BreaksNothingAndLeavesNothingBehind) {
  constexpr int days = 20;
  std::size_t memory = 0;
  for (int day = 0; day < days; ++day) {
    LogOut();
    // Read on day 10 just after LogOut, like the reading at the end, so both measure a game
    // without a player.
    if (day == days / 2) memory = UsedMemory();
    LogIn(fmt::format("monkey{}", day % 3));
    for (int i = 0; i < 500; ++i) Act();
  }
  LogOut();
  EXPECT_EQ(WithoutRequests(Errors()), "");
  EXPECT_LT(UsedMemory(), memory + 1'000'000);  // the log and the server's accounts grow
}

}  // namespace
