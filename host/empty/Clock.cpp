#include "host/Clock.h"

#include "Host.h"

namespace host {

double FrameTime() { return 0.02; }
double UnscaledFrameTime() { return 0.02; }
double FixedStep() { return 0.02; }
double GameTime() { return 0; }
double RealTime() { return 0; }
std::int64_t FrameCount() { return 0; }
void SetTimeScale(double scale) {}
Subscription OnFrame(std::function<void()> function) { return {}; }
void RunOnEndOfFrame(std::function<void()> function) { Later(function); }
void ThreadWait(int milliseconds) {}
std::int64_t WallClock() { return 0; }
Calendar LocalCalendar(std::int64_t milliseconds) { return {}; }
std::int64_t FromLocal(const Calendar& calendar) { return 0; }

}  // namespace host
