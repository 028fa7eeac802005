/*
 * Checks the clock that the game derives from the server's heartbeats: how it runs on between
 * them, who is told when it is first set, and what is computed from it in the device's time zone.
 * Sync stands in for a heartbeat that tells the time.
 */
#include "Framework/Scope.h"
#include "Global/TimeUtils.h"
#include "Net/NetManagerBridge.h"
#include "host/Clock.h"
#include "message.pb.h"
#include "tests/Play.h"

namespace game {

namespace {

using host::Calendar;

class ServerClock : public Play {
 protected:
  static std::int64_t At(const Calendar& local) { return host::FromLocal(local); }
};

TEST_F(ServerClock, GoesOnFromTheLastHeartbeat) {
  auto& clock = The<TimeUtils>();
  // Before the first Sync the device's own running time is given, and no time left can be told.
  EXPECT_DOUBLE_EQ(clock.GetCurrentServerTime(), host::RealTime() * 1000);
  EXPECT_EQ(clock.GetLeftTime(1000), std::nullopt);
  clock.Sync(1000000);
  Wait(2.5);
  EXPECT_NEAR(clock.GetCurrentServerTime(), 1002500, 1e-6);
  // The arguments are milliseconds, the result is seconds: 1001000 - 1002500 is -1.5, negative
  // once the moment has passed.
  EXPECT_NEAR(clock.GetLeftTime(1001000).value(), -1.5, 1e-6);
}

TEST_F(ServerClock, WhoeverNeedsItWaitsForTheFirstHeartbeat) {
  auto& clock = The<TimeUtils>();
  std::string heard;
  Scope scope;
  clock.WhenSet([&] { heard += "timer "; });
  // Wrapped by the scope, so it stays silent once the scope has ended, although the clock is set
  // later.
  clock.WhenSet(scope.Late([&] { heard += "closed window "; }));
  scope.End();
  Brocast(MessageEvent<protomessage::SCHeartBeat>(), protomessage::SCHeartBeat());  // tells no time
  EXPECT_EQ(heard, "");
  clock.Sync(1000000);
  // The waiting callbacks are used up by the first Sync, so this one calls nobody.
  clock.Sync(1000001);
  EXPECT_EQ(heard, "timer ");
  clock.WhenSet([&] { heard += "at once "; });
  EXPECT_EQ(heard, "timer at once ");
  Back2LoginAndReset2OriginData();  // the next login
  clock.WhenSet([&] { heard += "early"; });
  EXPECT_EQ(heard, "timer at once ");
}

TEST_F(ServerClock, CountsDownToMidnightInTheDevicesZone) {
  Set("zone", "Europe/Berlin");
  const auto left = [](int hour, int minute, int second) {
    The<TimeUtils>().Sync(At({2026, 7, 1, hour, minute, second}));
    return The<TimeUtils>().GetToDayLeftTime();
  };
  // The day counts to 23:59:59, so a whole day has 86399 seconds left and its last second none.
  EXPECT_EQ(left(0, 0, 0), 86399);
  EXPECT_EQ(left(23, 59, 59), 0);
}

TEST_F(ServerClock, ADifferenceBorrowsFromTheNextField) {
  Set("zone", "Europe/Berlin");
  // In the first pair the seconds give 10 - 50 + 60 = 20, and the days, after lending one, 2 - 1 -
  // 28 + 28 = 1. Summer time takes an hour from the second pair. A negative span has negative
  // fields.
  const struct {
    Calendar later, earlier, difference;
  } cases[] = {
      {{2026, 3, 2, 0, 0, 10}, {2026, 2, 28, 23, 59, 50}, {0, 0, 1, 0, 0, 20}},
      {{2026, 7, 1, 12, 0, 0}, {2026, 1, 1, 12, 0, 0}, {0, 5, 30, 23, 0, 0}},  // summer time
      {{2025, 1, 1, 0, 0, 0}, {2026, 1, 1, 0, 0, 0}, {-1, 0, 0, 0, 0, 0}},
  };
  for (const auto& [later, earlier, difference] : cases)
    EXPECT_EQ(TimeUtils::timediff(At(later) / 1000, At(earlier) / 1000), difference);
}

}  // namespace

}  // namespace game
