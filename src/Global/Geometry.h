#pragma once

#include <string>
#include <string_view>

#include "host/Types.h"

namespace game {

host::Vec2 ToPoint(std::string_view text);  // "x:y"; what is missing or no number is 0

// "x,y,z", as replays carry positions: each number as short as it can be to read back the same. A point of
// the ground (x, z) is written with the height 0.
std::string GlobalFunction_Vector3ToString(const host::Vec3& vector);
std::string GlobalFunction_Vector3ToString(const host::Vec2& ground);
host::Vec3 GlobalFunction_StringToVector3(std::string_view text);  // zero unless it is three numbers

// All of these look from above: heights don't count, and an edge belongs to its area.
double GetCross(const host::Vec3& a, const host::Vec3& b, const host::Vec3& c);  // how a, b, c turn
bool IsPointInMatrix(const host::Vec3& point, const host::Vec3& p1, const host::Vec3& p2,
                     const host::Vec3& p3, const host::Vec3& p4);
// The rectangle starts at the origin, which lies in the middle of its near side.
bool IsPointInMatrix(const host::Vec3& origin, const host::Vec3& direction, double width, double length,
                     const host::Vec3& point);

}  // namespace game
