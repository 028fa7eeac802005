/*
 * Checks when a SimpleTimer fires and what pausing, sleep, restarting and resetting do to it.
 * Fires sets a timer, lets four seconds pass and returns the frames in which it fired, with 50
 * frames to a second. The other tests look at the time left or at what the functions have written
 * down.
 */
#include "Framework/SimpleTimer.h"
#include "host/Clock.h"
#include "tests/Play.h"

namespace game {

namespace {

class Timers : public Play {
 protected:
  // The frames in which a timer fires, counted from the one in which it was set.
  std::vector<std::int64_t> Fires(double seconds, int times, TimeKind kind = TimeKind::Unscaled) {
    std::vector<std::int64_t> frames;
    const std::int64_t set = host::FrameCount();
    SimpleTimer timer([&] { frames.push_back(host::FrameCount() - set); }, seconds, times, kind);
    timer.Start();
    Wait(4);
    return frames;
  }
};

TEST_F(Timers, FireWhenTheyAreDue) {
  struct Case {
    double seconds;
    int times;
    std::vector<std::int64_t> frames;
  };
  // One second is 50 frames. Nothing fires before the second frame nor twice in one, so 0.01
  // seconds give 2, 3, 4. Zero times still means once, and -1 means never.
  const Case cases[] = {
      {0, 1, {2}},          {1, 3, {50, 100, 150}}, {0.1, 5, {5, 10, 15, 20, 25}},
      {0.01, 3, {2, 3, 4}}, {1, 0, {50}},           {1, -1, {}},
  };
  for (const Case& expected : cases) {
    SCOPED_TRACE(testing::Message() << expected.times << " times after " << expected.seconds << " s");
    EXPECT_EQ(Fires(expected.seconds, expected.times), expected.frames);
  }
}

TEST_F(Timers, ScaledOnesStandWhileTheGameIsPaused) {
  host::SetTimeScale(0);
  EXPECT_EQ(Fires(1, 3, TimeKind::Scaled).size(), 0);
  EXPECT_EQ(Fires(1, 3).size(), 3);
  host::SetTimeScale(1);
  EXPECT_EQ(Fires(1, 3, TimeKind::Scaled).size(), 3);
}

TEST_F(Timers, FireWhenThePhoneWakesUnlessTheyAreOfABattle) {
  std::string fired;
  SimpleTimer real([&] { fired += "real"; }, 600), battle([&] { fired += "battle"; }, 1, 1, TimeKind::Scaled);
  real.Start();
  battle.Start();
  Wait(0.5);
  Leave();
  Wait(8 * 60 * 60);
  EXPECT_EQ(fired, "");
  Return();
  Wait(0.02);
  EXPECT_EQ(fired, "real");
  // Half a second passed before the sleep and one frame of 0.02 after it. The eight hours don't
  // count.
  EXPECT_NEAR(battle.TimeLeft(), 0.48, 1e-6);
}

TEST_F(Timers, StartAgainWithoutBeingSetAnew) {
  int fired = 0;
  SimpleTimer timer([&] { ++fired; }, 1);
  timer.Start();
  Wait(1);
  EXPECT_FALSE(timer.IsRunning());
  // Start doesn't wind the timer back: it is due already and fires in the next frame.
  timer.Start();
  Wait(0.02);
  EXPECT_EQ(fired, 2);
}

TEST_F(Timers, TellWhatIsLeft) {
  SimpleTimer timer([] {}, 2, 2);
  timer.Start();
  Wait(0.5);
  EXPECT_NEAR(timer.TimeLeft(), 1.5, 1e-6);
  Wait(2);
  // Of the 2.5 seconds two belong to the first firing, so the second is again 1.5 away.
  EXPECT_NEAR(timer.TimeLeft(), 1.5, 1e-6);
  Wait(2);
  EXPECT_EQ(timer.TimeLeft(), 0);
}

TEST_F(Timers, TheirFunctionsKeepWhatTheyCount) {
  int last = 0;
  SimpleTimer timer([&last, count = 0]() mutable { last = ++count; }, 0.1, 3);
  timer.Start();
  Wait(1);
  EXPECT_EQ(last, 3);
}

TEST_F(Timers, MayBeSetAnewByTheirOwnFunction) {
  std::string fired;
  SimpleTimer timer;
  timer.Reset(
      [&] {
        fired += "a";
        timer.Reset([&] { fired += "b"; }, 1);
        // Reads its captures after the Reset, so the timer has to keep the running function until
        // it returns. What was left of the old five firings is dropped.
        timer.Start();
      },
      1, 5);
  timer.Start();
  Wait(4);
  EXPECT_EQ(fired, "ab");
}

}  // namespace

}  // namespace game
