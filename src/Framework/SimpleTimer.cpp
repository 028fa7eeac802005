#include "Framework/SimpleTimer.h"

#include "host/Clock.h"

namespace game {

// Taking frames away again and again leaves a rest; less than this counts as none.
constexpr double nothingLeft = 1e-6;

SimpleTimer::SimpleTimer(std::function<void()> function, double seconds, int times, TimeKind kind) {
  Reset(std::move(function), seconds, times, kind);
}

void SimpleTimer::Reset(std::function<void()> function, double seconds, int times, TimeKind kind) {
  Stop();
  function_ = std::make_shared<std::function<void()>>(std::move(function));
  duration_ = left_ = seconds;
  times_ = times;
  kind_ = kind;
  notBefore_ = host::FrameCount() + 1;
}

void SimpleTimer::Start() {
  if (!IsRunning()) beat_ = host::OnFrame([this] { Step(); });
}

void SimpleTimer::Stop() { beat_.End(); }

void SimpleTimer::Step() {
  left_ -= kind_ == TimeKind::Scaled ? host::FrameTime() : host::UnscaledFrameTime();
  if (left_ > nothingLeft || host::FrameCount() <= notBefore_) return;
  if (times_ > 0) {
    --times_;
    left_ += duration_;
  }
  if (times_ <= 0) {
    Stop();
    left_ = 0;
  }
  if (times_ < 0) return;
  // It may set or end this very timer.
  if (const auto function = function_) (*function)();
}

}  // namespace game
