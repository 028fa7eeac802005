#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "host/Types.h"

namespace game {

// Scaled time stands still while a battle is paused.
enum class TimeKind { Scaled, Unscaled };

// Calls a function after some seconds, a number of times. It never fires before the second frame after
// it was set, and at most once in a frame.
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
  double TimeLeft() const { return left_ > 0 ? left_ : 0; }  // seconds until it fires next

 private:
  void Step();

  std::shared_ptr<std::function<void()>> function_;
  double duration_ = 1, left_ = 0;
  int times_ = 1;
  TimeKind kind_ = TimeKind::Unscaled;
  std::int64_t notBefore_ = 0;  // frame after which it may fire
  host::Subscription beat_;
};

}  // namespace game
