/*
 * Keeps a clock that moves only with EndFrame: each frame adds 0.02 seconds, so 50 frames make one
 * second, in real time too. RunBeats calls the functions of OnFrame, EndFrame those that wait for
 * the end of the frame, each of them once.
 */
#include <host/Clock.h>
#include <map>
#include <utility>
#include <vector>

#include "Host.h"

namespace host {

namespace {

std::map<int, std::function<void()>> beats;  // in the order in which they came
int lastBeat = 0;
std::vector<std::function<void()>> atEnd;
std::int64_t frames = 0;

}  // namespace

void RunBeats() {
  // A beat added during the round gets a higher number and waits for the next round.
  const int last = lastBeat;
  for (auto beat = beats.begin(); beat != beats.end() && beat->first <= last;) {
    const int number = beat->first;
    // Calls a copy, because a beat may end its own subscription and so erase the stored function
    // while it runs.
    Call(std::function(beat->second));
    // Searched anew by number, since the erased entry would leave the iterator invalid.
    beat = beats.upper_bound(number);
  }
}

void EndFrame() {
  // The list is emptied first, so a function added by one of these runs at the next EndFrame.
  for (const auto& function : std::exchange(atEnd, {})) Call(function);
  ++frames;
}

double FrameTime() { return 0.02; }
double FixedStep() { return 0.02; }
double GameTime() { return double(frames) * FrameTime(); }
double RealTime() { return GameTime(); }
std::int64_t FrameCount() { return frames; }
void SetTimeScale(double scale) {}
Subscription OnFrame(std::function<void()> function) {
  beats.emplace(++lastBeat, std::move(function));
  return Subscription([beat = lastBeat] { beats.erase(beat); });
}
void RunOnEndOfFrame(std::function<void()> function) { atEnd.push_back(std::move(function)); }
void ThreadWait(int milliseconds) {}
std::int64_t WallClock() { return 0; }
Calendar LocalCalendar(std::int64_t milliseconds) { return {}; }
std::int64_t FromLocal(const Calendar& calendar) { return 0; }

}  // namespace host
