/*
 * Builds the ways that squads follow from the children of a map object, and finds the next point
 * on them. AddWayLine stores two lines for a name, one for infantry and one for the rest, and
 * GetLine picks by type.
 */
#include "Battle/Stage/WayPointManager.h"

#include <glm/geometric.hpp>

#include "Framework/Find.h"
#include "host/Ground.h"
#include "host/Objects.h"

namespace game {

namespace {

constexpr double step = 3;

// Points between two of the map's, where somebody can walk.
void Fill(std::vector<host::Vec3>& points, const host::Vec3& next) {
  // The last point is copied, since push_back below may move the vector's storage. Over a length
  // of 10, points are tried at 3, 6 and 9; a length of zero skips the loop and so the division.
  const host::Vec3 from = points.back(), way = next - from;
  const double length = glm::length(way);
  for (double walked = step; walked <= length; walked += step)
    if (const auto point = host::SamplePosition(from + way * (walked / length), 0.5))
      points.push_back(*point);
}

WayLine MakeLine(const host::Object& object, bool isDense) {
  WayLine line;
  for (const host::Object& child : object.GetChildList()) {
    child.SetLayer(int(E_GAMEOBJECT_LAYER::WAYPOINT));
    if (isDense && !line.points.empty()) Fill(line.points, child.Position());
    line.points.push_back(child.Position());
  }
  return line;
}

}  // namespace

void WayPointManager::AddWayLine(const std::string& name, E_CAMP camp) {
  if (name.empty()) return;
  const host::Object object = host::FindObject(name);
  lineList_[name] = MakeLine(object, camp == E_CAMP::PLAYER);
  lineList_[name + "Tank"] = MakeLine(object, false);
}

const WayLine* WayPointManager::GetLine(const std::string& name, E_SOLDIERTYPE type) const {
  return FindIn(lineList_, type == E_SOLDIERTYPE::INFANTRY ? name : name + "Tank");
}

// Never goes beyond the last point. With x values 0, 10 and 20, a player's unit at 12 goes from
// point 0 to point 2.
int GetNextWayPoint(const WayLine& line, int point, double x, E_CAMP camp) {
  const auto hasPassed = [&] {
    const double there = line.points[std::size_t(point)].x;
    return camp == E_CAMP::ENEMY ? x <= there : x >= there;
  };
  while (point + 1 < int(line.points.size()) && hasPassed()) ++point;
  return point;
}

}  // namespace game
