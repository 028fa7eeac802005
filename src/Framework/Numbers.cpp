#include "host/Numbers.h"

#include <cmath>
#include <limits>

// Only sums, products, quotients and exact functions stand here: they alone come out the same everywhere.
namespace game {

namespace {

constexpr double pi = 0x1.921fb54442d18p+1;

// first + x * (second + x * (third + ...))
template <class... Rest>
constexpr double Series(double x, double first, Rest... rest) {
  if constexpr (sizeof...(rest) == 0) {
    return first;
  } else {
    return first + x * Series(x, rest...);
  }
}

// Both for angles up to a quarter of pi.
double SmallSin(double x) {
  const double z = x * x;
  const double bend = Series(-z, 1. / 6, 1. / 120, 1. / 5040, 1. / 362880, 1. / 39916800, 1. / 6227020800,
                             1. / 1307674368000);
  return x - x * z * bend;
}

double SmallCos(double x) {
  const double z = x * x;
  return 1 - z * Series(-z, 1. / 2, 1. / 24, 1. / 720, 1. / 40320, 1. / 3628800, 1. / 479001600,
                        1. / 87178291200, 1. / 20922789888000);
}

// The sine of the angle and as many quarter turns.
double TurnedSin(double angle, int quarters) {
  if (!std::isfinite(angle)) return std::numeric_limits<double>::quiet_NaN();
  if (std::abs(angle) > 1e6) angle = std::fmod(angle, 2 * pi);
  const double turns = std::floor(angle * (2 / pi) + 0.5);
  // A quarter turn in three parts. The first two are short, so their products are exact.
  const double rest =
      angle - turns * 0x1.921fb544p+0 - turns * 0x1.0b4611a6p-34 - turns * 0x1.3198a2e037073p-69;
  quarters += int(turns);
  const double sine = quarters % 2 == 0 ? SmallSin(rest) : SmallCos(rest);
  return (quarters & 2) == 0 ? sine : -sine;
}

// For 0 to 1: the arc of the nearest eighth, and the small arc from there.
double Atan(double x) {
  constexpr double arcs[] = {0,
                             0.12435499454676144,
                             0.24497866312686414,
                             0.35877067027057225,
                             0.4636476090008061,
                             0.5585993153435624,
                             0.6435011087932844,
                             0.7188299996216245,
                             0.7853981633974483};
  const int eighths = int(x * 8 + 0.5);
  const double near = eighths / 8.;
  const double t = (x - near) / (1 + x * near), z = t * t;
  return arcs[eighths] + (t - t * z * Series(-z, 1. / 3, 1. / 5, 1. / 7, 1. / 9, 1. / 11, 1. / 13));
}

}  // namespace

double Sin(double angle) { return TurnedSin(angle, 0); }

double Cos(double angle) { return TurnedSin(angle, 1); }

double Atan2(double y, double x) {
  const double high = std::abs(y), wide = std::abs(x);
  if (high == 0 && wide == 0) return 0;
  double angle = high <= wide ? Atan(high / wide) : pi / 2 - Atan(wide / high);
  if (x < 0) angle = pi - angle;
  return std::copysign(angle, y);
}

}  // namespace game
