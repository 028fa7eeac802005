/*
 * Prepares a plate so that a height needs just a few multiplications, and finds where a ray meets
 * it.
 */
#include "host/headless/Plate.h"

#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>

namespace host::headless {

Plate::Plate(const Vec3& center, const Vec3& right, const Vec3& ahead)
    : center_(center), right_(right), ahead_(ahead), reach_(glm::abs(right) + glm::abs(ahead)) {
  // Seen from above. With right (2, 0, 0) and ahead (0, 0, 3) it is 6, and partOfRight_ is (0.5,
  // 0): a way of 2 along x counts as 1, the side.
  const double area = right.x * ahead.z - right.z * ahead.x;
  partOfRight_ = Vec2(ahead.z, -ahead.x) / area;
  partOfAhead_ = Vec2(-right.z, right.x) / area;
}

std::optional<double> Plate::DistanceAlong(const Ray& ray) const {
  const Vec3 up = glm::cross(ahead_, right_);
  const double distance = glm::dot(up, center_ - ray.origin) / glm::dot(up, ray.direction);
  const Vec3 hit = ray.origin + ray.direction * distance;
  // A ray parallel to the plate divides by zero; the infinite or undefined result fails one of
  // these tests.
  return distance >= 0 && HeightAt(hit.x, hit.z) ? std::optional(distance) : std::nullopt;
}

}  // namespace host::headless
