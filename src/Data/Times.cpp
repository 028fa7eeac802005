/*
 * Turns durations into text and converts dates between ticks, counts from 1970 and calendars. The
 * formatters share Duration, which splits a length into hours, minutes and seconds; the date
 * functions clamp ticks to the years 1 to 9999 before they shift them.
 */
#include "Data/Times.h"

#include <algorithm>
#include <chrono>
#include <fmt/format.h>

#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "Global/Whole.h"

namespace game {

namespace {

// 719162 days of 86400 seconds lie between the two starting points, at ten million ticks a second.
constexpr std::int64_t ticksOf1970 = 621355968000000000, ticksPerSecond = 10000000;
constexpr std::int64_t lastTick = 3155378975999999999;  // of the year 9999

// Fractions of a second are dropped; what is over is 0.
struct Duration {
  explicit Duration(double length) : seconds(ToWhole<std::int64_t>(std::max(0., length))) {
    // Until the last step seconds holds the whole length, so hours and minutes must be taken
    // first: 3725 gives 1, then 62 % 60 = 2, then 5.
    hours = seconds / 3600;
    minutes = seconds / 60 % 60;
    seconds %= 60;
  }
  std::int64_t seconds, minutes, hours;
};

}  // namespace

std::string GF_FormatTimeStyle(double seconds, TimeStyle style) {
  const Duration time(seconds);
  if (style == TimeStyle::Full)
    return fmt::format("{:02}:{:02}:{:02}", time.hours, time.minutes, time.seconds);
  // Only the leading unit goes unpadded, and hours don't turn into days: 90000 seconds are
  // "25:00:00".
  if (time.hours > 0) return fmt::format("{}:{:02}:{:02}", time.hours, time.minutes, time.seconds);
  if (time.minutes > 0) return fmt::format("{}:{:02}", time.minutes, time.seconds);
  return fmt::to_string(time.seconds);
}

std::string GF_FormatTimeStyleDay(double seconds) {
  const Duration time(seconds);
  // Shows the two largest units at most and drops the rest. Numbers are padded with a blank to two
  // places, so 59 seconds read "less than  1 min".
  if (time.hours >= 24) return fmt::format("{:2} days {:2} hours", time.hours / 24, time.hours % 24);
  if (time.hours > 0) return fmt::format("{:2} hours {:2} min", time.hours, time.minutes);
  if (time.minutes > 0) return fmt::format("{:2} min", time.minutes);
  return fmt::format("less than {:2} min", 1);
}

std::string GF_FormatTimeToHMS(double seconds) {
  const Duration time(seconds);
  return fmt::format("{}{}{}{}{}{}", time.hours, GetText(TextConfigMapping::Hour), time.minutes,
                     GetText(TextConfigMapping::Minute), time.seconds, GetText(TextConfigMapping::Second));
}

bool isToday(double time) {
  host::Calendar midnight = host::LocalCalendar(host::WallClock());
  midnight.hour = midnight.minute = midnight.second = 0;
  // The host counts in milliseconds, the argument in seconds. The start of the day belongs to it,
  // the moment 86400 seconds later doesn't.
  const double begin = host::FromLocal(midnight) / 1000.;
  return time >= begin && time < begin + 86400;
}

std::string GlobalFunction_GetMonthText(int month) {
  using namespace TextConfigMapping;
  constexpr const char* months[] = {January, February, March,     April,   May,      June,
                                    July,    August,   September, October, November, December};
  return month >= 1 && month <= 12 ? GetText(months[month - 1]) : "";
}

namespace Utils {

std::int64_t TimeTicks1970(std::int64_t ticks) {
  // Clamping first also keeps the subtraction from overflowing.
  return std::clamp<std::int64_t>(ticks, 0, lastTick) - ticksOf1970;
}
std::int64_t TimeTicksAdd1970(std::int64_t ticks) {
  // The same limits, shifted to 1970, so the sum stays between 0 and lastTick.
  return std::clamp(ticks, -ticksOf1970, lastTick - ticksOf1970) + ticksOf1970;
}
// Dividing by a double keeps the fraction: 15000000 ticks are 1.5 seconds.
double TicksToSecond(std::int64_t ticks) { return ticks / 1e7; }
double TicksToMillisecond(std::int64_t ticks) { return ticks / 1e4; }

host::Calendar TimeTicksToDateTime(std::int64_t ticks) {
  using namespace std::chrono;
  const sys_seconds time{seconds(TimeTicks1970(ticks) / ticksPerSecond)};
  // Rounds down, not towards zero, so the clock stays positive before 1970: one second before it
  // is 23:59:59 of the previous day.
  const sys_days day = floor<days>(time);
  const year_month_day date(day);
  const hh_mm_ss clock(time - day);
  return {int(date.year()),           int(unsigned(date.month())),  int(unsigned(date.day())),
          int(clock.hours().count()), int(clock.minutes().count()), int(clock.seconds().count())};
}

host::Calendar UTC2LocalTime(const host::Calendar& date) {
  using namespace std::chrono;
  const sys_days day = year(date.year) / date.month / date.day;
  const sys_seconds time = day + hours(date.hour) + minutes(date.minute) + seconds(date.second);
  return host::LocalCalendar(milliseconds(time.time_since_epoch()).count());
}

}  // namespace Utils

}  // namespace game
