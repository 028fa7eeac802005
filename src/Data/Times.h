#pragma once

#include <cstdint>
#include <string>

#include "host/Clock.h"

namespace game {

enum class TimeStyle { Full, Short };  // "00:04:07", "4:07"

// Durations in seconds.
std::string GF_FormatTimeStyle(double seconds, TimeStyle style = TimeStyle::Full);
std::string GF_FormatTimeStyleDay(double seconds);  // " 1 days  3 hours", in English only
std::string GF_FormatTimeToHMS(double seconds);     // with the player's words for hour, minute and second

bool isToday(double time);                           // seconds since 1970; the day of the device's zone
std::string GlobalFunction_GetMonthText(int month);  // 1 to 12, else ""

// Dates in ticks: 100 nanoseconds, from the year 1 on.
namespace Utils {
std::int64_t TimeTicks1970(std::int64_t ticks);     // from the year 1970 on instead
std::int64_t TimeTicksAdd1970(std::int64_t ticks);  // and back
double TicksToSecond(std::int64_t ticks);
double TicksToMillisecond(std::int64_t ticks);
host::Calendar TimeTicksToDateTime(std::int64_t ticks);
host::Calendar UTC2LocalTime(const host::Calendar& universal);
}  // namespace Utils

}  // namespace game
