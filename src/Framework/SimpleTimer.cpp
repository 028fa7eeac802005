/*
 * Polls a clock once a frame. Reset stores the function and its due time, Start subscribes Step to
 * the frames, and Step calls the function when the time has come.
 */
#include "Framework/SimpleTimer.h"

#include <algorithm>

#include "host/Clock.h"

namespace game {

namespace {

// Sums of seconds are not exact; less than this counts as none.
constexpr double nothingLeft = 1e-6;

double Now(TimeKind kind) { return kind == TimeKind::Scaled ? host::GameTime() : host::RealTime(); }

}  // namespace

SimpleTimer::SimpleTimer(std::function<void()> function, double seconds, int times, TimeKind kind) {
  Reset(std::move(function), seconds, times, kind);
}

void SimpleTimer::Reset(std::function<void()> function, double seconds, int times, TimeKind kind) {
  Stop();
  function_ = std::make_shared<std::function<void()>>(std::move(function));
  duration_ = seconds;
  times_ = times;
  kind_ = kind;
  due_ = Now(kind) + seconds;
  // Step wants a frame count above this: set in frame 10 it is 11, so the earliest call comes in
  // frame 12.
  notBefore_ = host::FrameCount() + 1;
}

void SimpleTimer::Start() {
  if (!IsRunning()) beat_ = host::OnFrame([this] { Step(); });
}

void SimpleTimer::Stop() { beat_.End(); }

double SimpleTimer::TimeLeft() const { return std::max(0.0, due_ - Now(kind_)); }

void SimpleTimer::Step() {
  if (TimeLeft() > nothingLeft || host::FrameCount() <= notBefore_) return;
  if (times_ > 1) {
    --times_;
    // Counted from the old due time, not from now, so a late frame doesn't push back the later
    // calls.
    due_ += duration_;
  } else {
    Stop();
  }
  if (times_ < 0) return;
  // It may set or end this very timer.
  if (const auto function = function_) (*function)();
}

}  // namespace game
