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
  _function = std::make_shared<std::function<void()>>(std::move(function));
  _duration = _left = seconds;
  _times = times;
  _kind = kind;
  _notBefore = host::FrameCount() + 1;
}

void SimpleTimer::Start() {
  if (!IsRunning()) _beat = host::OnFrame([this] { Step(); });
}

void SimpleTimer::Stop() { _beat.End(); }

void SimpleTimer::Step() {
  _left -= _kind == TimeKind::Scaled ? host::FrameTime() : host::UnscaledFrameTime();
  if (_left > nothingLeft || host::FrameCount() <= _notBefore) return;
  if (_times > 0) {
    --_times;
    _left += _duration;
  }
  if (_times <= 0) {
    Stop();
    _left = 0;
  }
  if (_times < 0) return;
  // It may set or end this very timer.
  if (const auto function = _function) (*function)();
}

}  // namespace game
