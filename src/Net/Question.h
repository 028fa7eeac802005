#pragma once

#include <optional>

#include "host/Clock.h"

namespace game {

// What the server is asked once at a time. Until it has answered nobody asks again, unless it takes too long:
// then it may never do so.
class Question {
 public:
  static constexpr double patience = 10;  // seconds

  bool Ask() {  // false while the answer is on its way
    if (IsAwaited()) return false;
    askedAt_ = host::RealTime();
    return true;
  }
  void End() { askedAt_.reset(); }

  bool IsOpen() const { return askedAt_.has_value(); }  // a late answer is one, too
  bool IsAwaited() const { return askedAt_ && host::RealTime() - *askedAt_ < patience; }

 private:
  std::optional<double> askedAt_;
};

}  // namespace game
