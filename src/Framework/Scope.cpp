#include "Framework/Scope.h"

namespace game {

void Scope::Repeat(double seconds, int times, std::function<void()> function, TimeKind kind) {
  _timers.remove_if([](const SimpleTimer& timer) { return !timer.IsRunning(); });
  _timers.emplace_back(std::move(function), seconds, times, kind).Start();
}

void Scope::End() {
  _alive = std::make_shared<int>();
  _timers.clear();
  _listeners.clear();
}

}  // namespace game
