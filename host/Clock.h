#pragma once

#include <cstdint>
#include <functional>

#include "Types.h"

namespace host {

// Seconds. While the phone sleeps or shows something else there may be no frames: RealTime and WallClock go
// on, the others stand. So what waits for a time asks RealTime.
//
// A frame may take any time, but a battle counts its frames, not their length, or a replay would go another
// way on another device: each is one FixedStep. There the host runs whole frames, as many as are due for a
// picture: none or one every 8 ms, one or two every 33 ms, 15 every 300 ms. A sleep it leaves out.
double FrameTime();         // 0 while the time scale is 0
double FixedStep();         // 0.02 on every device
double GameTime();          // a FixedStep for each LuaMainFixedUpdate so far
double RealTime();          // since the start
std::int64_t FrameCount();  // no timer fires while it stands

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
