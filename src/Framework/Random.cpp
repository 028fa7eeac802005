#include "Framework/Random.h"

namespace game {

int Random::Whole(int low, int high) {
  if (high < low) return low;
  const std::uint64_t count = std::int64_t(high) - low + 1;
  // What is left over after the last full round would favour the low numbers: draw again.
  const std::uint64_t surplus = -count % count;
  std::uint64_t draw = Next();
  while (draw < surplus) draw = Next();
  return int(low + std::int64_t(draw % count));
}

double Random::Fraction() { return double(Next() >> 11) * 0x1p-53; }

std::uint64_t Random::Next() {
  std::uint64_t draw = state_ += 0x9e3779b97f4a7c15;
  draw = (draw ^ (draw >> 30)) * 0xbf58476d1ce4e5b9;
  draw = (draw ^ (draw >> 27)) * 0x94d049bb133111eb;
  return draw ^ (draw >> 31);
}

}  // namespace game
