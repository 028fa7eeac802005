#pragma once

#include <map>
#include <string>
#include <vector>

#include "Global/Enums.h"
#include "host/Types.h"

namespace game {

// The way of a squad across the map, from its first point to its last.
struct WayLine {
  std::vector<host::Vec3> points;
};

// Infantry of the player's side gets points every 3 units; vehicles, tanks and enemies go by the map's own.
class WayPointManager {
 public:
  // Its points are the children of the object with this name.
  void AddWayLine(const std::string& name, E_CAMP camp);
  const WayLine* GetLine(const std::string& name, E_SOLDIERTYPE type) const;  // null when there is none

 private:
  std::map<std::string, WayLine> lineList_;  // that for vehicles and tanks ends in "Tank"
};

// Passes all points that a unit at x has left behind: enemies march towards falling x, all others towards
// rising x.
int GetNextWayPoint(const WayLine& line, int point, double x, E_CAMP camp);

}  // namespace game
