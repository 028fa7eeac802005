/*
 * Keeps the server's clock as a pair: the last time the server told and the local real time at
 * that moment. Any later time is the first plus what has passed since the second. Sync renews the
 * pair and then wakes those who wait through WhenSet. The calendar functions work in the device's
 * zone.
 */
#include "Global/TimeUtils.h"

#include <chrono>

#include "Framework/LuaEventManager.h"
#include "Global/Whole.h"

namespace game {

namespace {

const Event<> SERVER_CLOCK_SET{"SERVER_CLOCK_SET"};

std::chrono::sys_days DayOf(const host::Calendar& date) {
  return std::chrono::year(date.year) / date.month / date.day;
}

// How far the zone's clock, which showed this then, was ahead of the universal one.
int HoursAhead(const host::Calendar& shown, std::int64_t time) {
  const auto midnight = DayOf(shown).time_since_epoch();
  return int((std::chrono::seconds(midnight).count() + shown.hour * 3600 + shown.minute * 60 - time) / 3600);
}

int LastDayOfMonth(const host::Calendar& date) {
  const auto last = std::chrono::year(date.year) / date.month / std::chrono::last;
  return int(unsigned(std::chrono::year_month_day(last).day()));
}

}  // namespace

double TimeUtils::GetCurrentServerTime() const {
  // The server counts in milliseconds, the local clock in seconds: 2.5 seconds after a sync at
  // 1000000 this gives 1002500.
  return double(mSyncServerTime_) + (host::RealTime() - mSyncLocalRealTime_) * 1000;
}

std::optional<double> TimeUtils::GetLeftTime(std::int64_t end) const {
  if (!IsSet()) return {};
  return (double(end) - GetCurrentServerTime()) / 1000;
}

void TimeUtils::WhenSet(std::function<void()> function) {
  if (IsSet()) return function();
  The<LuaEventManager>().Once(SERVER_CLOCK_SET, std::move(function));
}

host::Calendar TimeUtils::GetToday() const {
  const host::Calendar now = host::LocalCalendar(std::int64_t(GetCurrentServerTime()));
  return {.year = now.year, .month = now.month, .day = now.day};
}

int TimeUtils::GetToDayLeftTime() const {
  const host::Calendar now = host::LocalCalendar(std::int64_t(GetCurrentServerTime()));
  // Midnight gives 86399 and 23:59:59 gives 0.
  return 86399 - now.hour * 3600 - now.minute * 60 - now.second;
}

host::Calendar TimeUtils::timediff(std::int64_t later, std::int64_t earlier) {
  // The bound of 10^15 leaves room for the factor 1000 below, as 10^18 still fits into 64 bits.
  later = InRange(later);
  earlier = InRange(earlier);
  const host::Calendar to = host::LocalCalendar(later * 1000), from = host::LocalCalendar(earlier * 1000);
  const int summerTime = HoursAhead(to, later) - HoursAhead(from, earlier);
  // Each field hands its borrow to the next larger one, so the calls must run from seconds up to
  // years.
  bool borrowed = false;
  const auto subtract = [&borrowed](int field, int other, int limit) {
    const int difference = field - other - borrowed;
    borrowed = difference < 0;
    return borrowed ? difference + limit : difference;
  };
  host::Calendar difference;
  difference.second = subtract(to.second, from.second, 60);
  difference.minute = subtract(to.minute, from.minute, 60);
  difference.hour = subtract(to.hour - summerTime, from.hour, 24);
  // A borrowed month is as long as that of the earlier date. From 31 January to 1 March, at the
  // same time of day, the days are 1 - 31 + 31 = 1 and the months 3 - 1 - 1 = 1.
  difference.day = subtract(to.day, from.day, LastDayOfMonth(from));
  difference.month = subtract(to.month, from.month, 12);
  difference.year = subtract(to.year, from.year, 0);
  return difference;
}

void TimeUtils::Sync(std::int64_t serverTime) {
  // Both halves are set before the event goes out, so that whoever it wakes finds a clock that is
  // set.
  mSyncServerTime_ = InRange(serverTime);
  mSyncLocalRealTime_ = host::RealTime();
  Brocast(SERVER_CLOCK_SET);
}

}  // namespace game
