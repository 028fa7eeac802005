/*
 * Reads and writes points as text and tests whether a point lies in a four-sided area seen from
 * above. The rectangle given by origin and direction is turned into its four corners and goes
 * through the same test as any other area.
 */
#include "Global/Geometry.h"

#include <fmt/format.h>
#include <glm/geometric.hpp>

#include "Global/Texts.h"

namespace game {

using host::Vec2, host::Vec3;

Vec2 ToPoint(std::string_view text) {
  // Without a colon the whole text is x and y is empty: "5" gives (5, 0).
  const std::size_t colon = std::min(text.find(':'), text.size());
  const std::string_view y = text.substr(std::min(colon + 1, text.size()));
  return {ToNumber(text.substr(0, colon)).value_or(0), ToNumber(y).value_or(0)};
}

std::string GlobalFunction_Vector3ToString(const Vec3& vector) {
  return fmt::format("{},{},{}", vector.x, vector.y, vector.z);
}

std::string GlobalFunction_Vector3ToString(const Vec2& ground) {
  return GlobalFunction_Vector3ToString(Vec3(ground.x, 0, ground.y));
}

Vec3 GlobalFunction_StringToVector3(std::string_view text) {
  const std::vector<std::string> fields = GlobalFunction_String_split(text, ",");
  if (fields.size() != 3) return Vec3(0);
  const auto x = ToNumber(fields[0]), y = ToNumber(fields[1]), z = ToNumber(fields[2]);
  return x && y && z ? Vec3(*x, *y, *z) : Vec3(0);
}

double GetCross(const Vec3& a, const Vec3& b, const Vec3& c) {
  // 0 when the three lie on one line; the sign tells to which side of the line from a to b the
  // point c lies.
  return (b.x - a.x) * (c.z - a.z) - (c.x - a.x) * (b.z - a.z);
}

bool IsPointInMatrix(const Vec3& point, const Vec3& p1, const Vec3& p2, const Vec3& p3, const Vec3& p4) {
  // The corners must follow each other around the area, in either direction. Opposite sides then
  // run opposite ways, and a point between them has the same sign for both, so neither product is
  // negative.
  return GetCross(p1, p2, point) * GetCross(p3, p4, point) >= 0 &&
         GetCross(p2, p3, point) * GetCross(p4, p1, point) >= 0;
}

bool IsPointInMatrix(const Vec3& origin, const Vec3& direction, double width, double length,
                     const Vec3& point) {
  // Seen from above such a direction has no right-hand side, and normalizing a zero vector would
  // give NaN.
  const bool upright = direction.x == 0 && direction.z == 0;
  const Vec3 right = upright ? Vec3(1, 0, 0) : glm::normalize(Vec3(direction.z, 0, -direction.x));
  const Vec3 side = right * (width / 2);
  const Vec3 ahead = (direction == Vec3(0) ? Vec3(0, 0, 1) : glm::normalize(direction)) * length;
  return IsPointInMatrix(point, origin - side, origin - side + ahead, origin + side + ahead, origin + side);
}

}  // namespace game
