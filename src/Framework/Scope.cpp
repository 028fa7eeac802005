/*
 * Keeps one-shot timers and ends them together with the listeners and late answers.
 */
#include "Framework/Scope.h"

namespace game {

void Scope::After(double seconds, std::function<void()> function, TimeKind kind) {
  timers_.remove_if([](const SimpleTimer& timer) { return !timer.IsRunning(); });
  timers_.emplace_back(std::move(function), seconds, 1, kind).Start();
}

void Scope::End() {
  // Replacing the token expires the weak pointers that Late's answers hold.
  alive_ = std::make_shared<int>();
  timers_.clear();
  listeners_.clear();
}

}  // namespace game
