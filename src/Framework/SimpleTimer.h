#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "host/Types.h"

namespace game {

// Scaled time is that of a battle: it stands still in a pause, and while the phone sleeps.
enum class TimeKind { Scaled, Unscaled };

// Calls a function after some seconds, a number of times. It never fires before the second frame after
// it was set, and at most once in a frame. It asks the clock: one whose time ends while the phone sleeps
// fires when that wakes.
class SimpleTimer {
 public:
  SimpleTimer() = default;
  SimpleTimer(std::function<void()> function, double seconds, int times = 1,
              TimeKind kind = TimeKind::Unscaled);
  SimpleTimer(const SimpleTimer&) = delete;
  SimpleTimer& operator=(const SimpleTimer&) = delete;

  void Start();
  void Stop();
  // Stops, too.
  void Reset(std::function<void()> function, double seconds, int times = 1,
             TimeKind kind = TimeKind::Unscaled);
  bool IsRunning() const { return bool(beat_); }
  double TimeLeft() const;  // seconds until it fires next

 private:
  void Step();

  std::shared_ptr<std::function<void()>> function_;
  double duration_ = 1, due_ = 0;  // seconds
  int times_ = 1;
  TimeKind kind_ = TimeKind::Unscaled;
  std::int64_t notBefore_ = 0;  // frame after which it may fire
  host::Subscription beat_;
};

}  // namespace game
