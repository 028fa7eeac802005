#include <host/Clock.h>
#include <map>

#include "Host.h"

namespace host {

namespace {

std::map<int, std::function<void()>> beats;  // in the order in which they came
int lastBeat = 0;

}  // namespace

void RunBeats() {
  const int last = lastBeat;
  for (auto beat = beats.begin(); beat != beats.end() && beat->first <= last;) {
    const int number = beat->first;
    Call(std::function(beat->second));
    beat = beats.upper_bound(number);
  }
}

double FrameTime() { return 0.02; }
double UnscaledFrameTime() { return 0.02; }
double FixedStep() { return 0.02; }
double GameTime() { return 0; }
double RealTime() { return 0; }
std::int64_t FrameCount() { return 0; }
void SetTimeScale(double scale) {}
Subscription OnFrame(std::function<void()> function) {
  beats.emplace(++lastBeat, std::move(function));
  return Subscription([beat = lastBeat] { beats.erase(beat); });
}
void RunOnEndOfFrame(std::function<void()> function) { Later(function); }
void ThreadWait(int milliseconds) {}
std::int64_t WallClock() { return 0; }
Calendar LocalCalendar(std::int64_t milliseconds) { return {}; }
std::int64_t FromLocal(const Calendar& calendar) { return 0; }

}  // namespace host
