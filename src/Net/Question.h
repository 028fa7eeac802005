#pragma once

#include <functional>
#include <optional>

namespace game {

class Scope;

// What the server is asked once at a time. Until it has answered nobody asks again, unless it takes too long:
// then it may never do so. While it is silent no time passes, for what was asked is still under way.
class Question {
 public:
  static constexpr double patience = 10;  // seconds

  bool Ask();  // false while the answer is on its way
  void End() { askedAt_.reset(); }

  bool IsOpen() const { return askedAt_.has_value(); }  // a late answer is one, too
  bool IsAwaited() const;

 private:
  std::optional<double> askedAt_;
};

// For what is asked just now and has to be asked again: calls this once the answer takes too long, unless the
// scope has ended.
void WhenOverdue(Scope& scope, std::function<void()> function);

}  // namespace game
