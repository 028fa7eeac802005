#pragma once

#include <cmath>
#include <memory>
#include <optional>
#include <vector>

#include "host/headless/Plate.h"

class dtNavMesh;
class dtNavMeshQuery;

namespace host::headless {

inline double LengthOnGround(const Vec3& way) { return std::sqrt(way.x * way.x + way.z * way.z); }

// Where somebody can walk, seen from above: heights are a matter of the floors, only x and z count here.
class NavMesh {
 public:
  NavMesh();  // nobody can walk anywhere
  NavMesh(const std::vector<Plate>& floors, const std::vector<Plate>& blocks);
  ~NavMesh();
  NavMesh(NavMesh&&) noexcept;
  NavMesh& operator=(NavMesh&&) noexcept;

  // A point on the mesh is given back as it came.
  std::optional<Vec3> Nearest(const Vec3& point) const;
  // Whether nothing stands between them. Both ends count as free.
  bool IsFree(const Vec3& from, const Vec3& to) const;
  // The end of the way, as near to the goal as the mesh goes, and the corners before it, the next one last.
  Vec3 FindPath(const Vec3& from, const Vec3& to, std::vector<Vec3>& corners) const;

 private:
  struct Place;

  void Paint(const Plate& plate, bool walkable);
  void MakePolygons();
  Place FindPlace(const Vec3& point) const;
  double CellX(double x) const;  // with the part of the cell that lies before the point
  double CellZ(double z) const;
  char& Walkable(int x, int z) { return walkable_[std::size_t(z) * width_ + x]; }
  char Walkable(int x, int z) const { return walkable_[std::size_t(z) * width_ + x]; }

  // The outermost cells stand for all that lies outside: nobody walks there.
  double left_ = 0, near_ = 0;
  int width_ = 1, depth_ = 1;
  std::vector<char> walkable_{false};
  std::unique_ptr<dtNavMesh> polygons_;
  std::unique_ptr<dtNavMeshQuery> query_;
};

}  // namespace host::headless
