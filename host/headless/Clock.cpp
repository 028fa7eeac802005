/*
 * Keeps simulated time as whole counts of ticks and frames, from which the clock readings are
 * computed, so a run doesn't depend on real time. MoveClock advances one tick and one frame, Sleep
 * adds ticks without frames, and RunBeats and RunEndOfFrame call what OnFrame and RunOnEndOfFrame
 * have stored in the same shared state. The calendar functions convert between milliseconds and
 * local time in the zone of the settings.
 */
#include "host/Clock.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <ctime>
#include <memory>
#include <vector>

#include "host/headless/Device.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

constexpr double step = 0.02;

struct Beat {
  std::function<void()> function;
  bool ended = false;
};

struct Time {
  std::int64_t ticks = 0, frames = 0, gameFrames = 0;  // there are no frames in a sleep
  double scale = 1;
  std::vector<std::function<void()>> endOfFrame;
  std::vector<std::shared_ptr<Beat>> beats;
};
Time time;

void UseZone() {
  setenv("TZ", settings().zone.c_str(), 1);
  tzset();
}

}  // namespace

void MoveClock() {
  ++time.ticks;
  ++time.frames;
  // Game time stands still at scale 0; any positive scale adds a whole step, so 0.5 and 2 run
  // equally fast.
  if (time.scale > 0) ++time.gameFrames;
}

void Sleep(double seconds) { time.ticks += std::llround(seconds / step); }

void RunBeats() {
  // The count is taken before the round, so what joins during it waits for the next one. The
  // pointer is copied because a beat that calls OnFrame may reallocate the list.
  for (std::size_t i = 0, joined = time.beats.size(); i < joined; ++i) {
    const std::shared_ptr<Beat> beat = time.beats[i];
    if (!beat->ended) Guard(beat->function);
  }
  std::erase_if(time.beats, [](const auto& beat) { return beat->ended; });
}

void RunEndOfFrame() {
  // The list is taken out first, so a function that asks again waits for the next call and doesn't
  // disturb this loop.
  for (const auto& function : std::exchange(time.endOfFrame, {})) Guard(function);
}

void ForgetClock() { const Time old = std::exchange(time, {}); }

}  // namespace headless

using headless::time;

double FrameTime() { return time.scale > 0 ? headless::step : 0; }
double FixedStep() { return headless::step; }
double GameTime() { return double(time.gameFrames) * headless::step; }
double RealTime() { return double(time.ticks) * headless::step; }
std::int64_t FrameCount() { return time.frames; }
double TimeScale() { return time.scale; }
void SetTimeScale(double scale) { time.scale = scale; }

Subscription OnFrame(std::function<void()> function) {
  auto beat = std::make_shared<headless::Beat>(std::move(function));
  time.beats.push_back(beat);
  return Subscription([beat] { beat->ended = true; });
}

// One step in milliseconds, so the factor must change together with step.
std::int64_t WallClock() { return headless::settings().startTime + time.ticks * 20; }

Calendar LocalCalendar(std::int64_t milliseconds) {
  headless::UseZone();
  // Rounds down before 1970 too: -1 ms becomes second -1, where a cast alone would give 0.
  const std::time_t seconds = std::time_t(std::floor(double(milliseconds) / 1000));
  std::tm local{};
  localtime_r(&seconds, &local);
  return {local.tm_year + 1900, local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min, local.tm_sec};
}

std::int64_t FromLocal(const Calendar& calendar) {
  headless::UseZone();
  std::tm local{};
  local.tm_year = calendar.year - 1900;
  local.tm_mon = calendar.month - 1;
  local.tm_mday = calendar.day;
  local.tm_hour = calendar.hour;
  local.tm_min = calendar.minute;
  local.tm_sec = calendar.second;
  local.tm_isdst = -1;
  return std::int64_t(std::mktime(&local)) * 1000;
}

void RunOnEndOfFrame(std::function<void()> function) { time.endOfFrame.push_back(std::move(function)); }
void ThreadWait(int milliseconds) { headless::Journal(__func__, milliseconds); }

}  // namespace host
