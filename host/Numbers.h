#pragma once

namespace game {

// The same bits on every processor and with every compiler, which the C library does not promise. Game and
// host take all angles of a battle from here, in radians, and are both built with -ffp-contract=off and
// without -ffast-math; square roots are exact everywhere.
double Sin(double angle);
double Cos(double angle);
double Atan2(double y, double x);  // -pi to pi, 0 for the point (0, 0)

}  // namespace game
