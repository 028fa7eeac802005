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
  bool IsRunning() const { return bool(_beat); }

 private:
  void Step();

  std::shared_ptr<std::function<void()>> _function;
  double _duration = 1, _left = 0;
  int _times = 1;
  TimeKind _kind = TimeKind::Unscaled;
  std::int64_t _notBefore = 0;  // frame after which it may fire
  host::Subscription _beat;
};

}  // namespace game
