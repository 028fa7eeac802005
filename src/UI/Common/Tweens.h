#pragma once

namespace game {

// Plays a tween of any kind from its beginning.
void Restart(const auto& tween) {
  tween.ResetToBeginning();
  tween.PlayForward();
}

void Restart(const auto& tween, const auto& from, const auto& to, double seconds) {
  tween.SetFrom(from);
  tween.SetTo(to);
  tween.SetDuration(seconds);
  Restart(tween);
}

}  // namespace game
