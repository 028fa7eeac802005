#pragma once

#include <optional>
#include <string_view>

#include "Objects.h"

// The ground of a battle, and the mesh of all places on it where somebody can walk.
namespace host {

// Where a ray first meets an object of that layer. The ground itself lies on "terrainLayer": without it
// nobody can aim a general's skill.
std::optional<Vec3> GetRayCastHitbyRay_dm(const Ray& ray, std::string_view layer);

// The nearest point of the mesh, no farther away than that and as high as a unit would stand there. A point
// of the mesh comes back as it was.
std::optional<Vec3> SamplePosition(const Vec3& point, double distance);
// The same; (-1000, -1000, -1000) when there is none. Not called by the game.
Vec3 RandomPointOnNavMesh(const Vec3& point, double distance);

// While both are on, no way leads through the object's box, 1 wide, high and long without one.
struct NavMeshObstacle : Object {
  static const ComponentKind& kind;
  void SetCarving(bool on) const;
  void SetEnabled(bool on) const;

  // Not called by the game.
  bool Carving() const;
  bool Enabled() const;
};

}  // namespace host
