#pragma once

#include <cstdint>
#include <functional>

#include "Types.h"

namespace host {

// Seconds. The scaled frame time is 0 while the time scale is 0, and GameTime stands still then.
double FrameTime();  // of a battle as long as a step, or its replay goes another way
double UnscaledFrameTime();
double FixedStep();  // 0.02 on every device: a replay fights the battle again
double GameTime();
double RealTime();
std::int64_t FrameCount();  // one more in each frame: no timer fires while it stands

// 0 or 1. At 0 there are no fixed steps, and detection, agents, turrets, missiles, animation clips and damage
// numbers stand still; tweens, windows, loads and the network go on.
void SetTimeScale(double scale);
double TimeScale();  // not called by the game

// Calls once in every frame, in the order of joining. Who joins during the beat starts with the next one, who
// leaves during it is skipped.
[[nodiscard]] Subscription OnFrame(std::function<void()> function);
void RunOnEndOfFrame(std::function<void()> function);  // once
void ThreadWait(int milliseconds);                     // may return at once

struct Calendar {
  int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0;
  bool operator==(const Calendar&) const = default;
};

std::int64_t WallClock();  // milliseconds since 1970, UTC
// The device's zone with its daylight saving.
Calendar LocalCalendar(std::int64_t milliseconds);
std::int64_t FromLocal(const Calendar& calendar);

}  // namespace host
