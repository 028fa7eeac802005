#pragma once

#include <cmath>
#include <optional>

#include "host/Types.h"

namespace host::headless {

// A flat piece of the ground: a floor, or what a box covers.
class Plate {
 public:
  // From the middle of the plate to the middles of two of its sides.
  Plate(const Vec3& center, const Vec3& right, const Vec3& ahead);

  // None beside the plate. In the header, since everybody who walks asks for it in every frame.
  std::optional<double> HeightAt(double x, double z) const {
    constexpr double end = 1 + 1e-9;  // the sides belong to the plate
    const double toRight = x - center_.x, toAhead = z - center_.z;
    const double right = toRight * partOfRight_.x + toAhead * partOfRight_.y;
    const double ahead = toRight * partOfAhead_.x + toAhead * partOfAhead_.y;
    if (!(std::abs(right) <= end && std::abs(ahead) <= end)) return std::nullopt;
    return center_.y + right * right_.y + ahead * ahead_.y;
  }
  // In lengths of the ray's direction; none if it misses.
  std::optional<double> DistanceAlong(const Ray& ray) const;
  Vec3 Low() const { return center_ - reach_; }
  Vec3 High() const { return center_ + reach_; }

 private:
  Vec3 center_, right_, ahead_, reach_;
  Vec2 partOfRight_, partOfAhead_;  // scalar products with a way from the middle tell how far it goes
};

}  // namespace host::headless
