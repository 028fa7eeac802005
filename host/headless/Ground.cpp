/*
 * Keeps the scene's floors, the mesh to walk on and the obstacles that it leaves out, and answers
 * from them where a point or a ray meets the ground. MakeGround builds all this in one walk
 * through the scene. Later changes to obstacles only mark it as old, and RenewGround then rebuilds
 * it once for all of them.
 */
#include "host/Ground.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "host/headless/Components.h"
#include "host/headless/Ground.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

struct Ground {
  std::vector<Plate> floors;
  std::vector<Object> obstacles;  // those that the mesh leaves out
  NavMesh mesh;
  int number = 0;
  bool isOld = false;  // an obstacle has changed since
};
Ground ground;

Plate PlateOf(const Node& node, const Vec3& center, double width, double depth) {
  const Object object = HandleOf(&node);
  const Vec3 middle = object.ToWorld(center);
  return Plate(middle, object.ToWorld(center + Vec3(width / 2, 0, 0)) - middle,
               object.ToWorld(center + Vec3(0, 0, depth / 2)) - middle);
}

Plate BoxOf(const Node& node) {
  const BoxData* known = FindData<BoxData>(node);
  const BoxData box = known ? *known : BoxData();
  return PlateOf(node, box.center, box.size.x, box.size.z);
}

void Collect(const Node& node, std::vector<Plate>& blocks) {
  // Stops for all below it too: the children of an inactive node are not visited.
  if (!node.active) return;
  if (const auto* floor = FindData<FloorData>(node))
    ground.floors.push_back(PlateOf(node, Vec3(0), floor->width, floor->depth));
  if (FindData<BlockData>(node)) blocks.push_back(BoxOf(node));
  if (const auto* obstacle = FindData<ObstacleData>(node); obstacle && obstacle->IsInTheWay()) {
    blocks.push_back(BoxOf(node));
    ground.obstacles.push_back(HandleOf(&node));
  }
  for (const Node* child : node.children) Collect(*child, blocks);
}

void Change(const NavMeshObstacle& obstacle, bool ObstacleData::*state, bool on) {
  // Without a change there is no need for a new mesh.
  if (Get(obstacle, state) == on) return;
  Set(obstacle, state, on);
  ground.isOld = true;
}

}  // namespace

void ObstacleData::OnAppear(Node&) { ground.isOld |= IsInTheWay(); }

void MakeGround() {
  // Emptied before Collect, which adds to these lists; only the number lives on, one higher, and
  // the mark of age is gone.
  ground = {.number = ground.number + 1};
  std::vector<Plate> blocks;
  Collect(Scene(), blocks);
  ground.mesh = NavMesh(ground.floors, blocks);
}

void RenewGround() {
  // An obstacle that was hidden or destroyed sets no mark, so it is noticed here by no longer
  // being shown.
  if (ground.isOld || !std::ranges::all_of(ground.obstacles, IsShown)) MakeGround();
}

void ForgetGround() { ground = {}; }

const NavMesh& Mesh() { return ground.mesh; }
int MeshNumber() { return ground.number; }

// With floors at heights 0 and 3 above each other it gives 3; without a floor the point keeps its
// height.
Vec3 OnFloor(const Vec3& point) {
  std::optional<double> highest;
  for (const Plate& floor : ground.floors)
    if (const auto height = floor.HeightAt(point.x, point.z))
      highest = std::max(highest.value_or(*height), *height);
  return {point.x, highest.value_or(point.y), point.z};
}

}  // namespace headless

using namespace headless;

std::optional<Vec3> GetRayCastHitbyRay_dm(const Ray& ray, std::string_view layer) {
  if (layer != "terrainLayer") return std::nullopt;  // rays meet nothing but floors
  std::optional<double> nearest;
  for (const Plate& floor : ground.floors)
    if (const auto distance = floor.DistanceAlong(ray))
      nearest = std::min(nearest.value_or(*distance), *distance);
  return nearest ? std::optional(ray.origin + ray.direction * *nearest) : std::nullopt;
}

std::optional<Vec3> SamplePosition(const Vec3& point, double distance) {
  const auto onMesh = ground.mesh.Nearest(point);
  if (!onMesh) return std::nullopt;
  // The height of the floor counts in the distance: a point 4 above the floor is not found within
  // 3.
  const Vec3 nearest = OnFloor(*onMesh);
  return glm::distance(point, nearest) <= distance ? std::optional(nearest) : std::nullopt;
}

Vec3 RandomPointOnNavMesh(const Vec3& point, double distance) {
  // The nearest point within the distance, or -1000 on each axis when there is none.
  return SamplePosition(point, distance).value_or(Vec3(-1000));
}

const ComponentKind& NavMeshObstacle::kind = kindOf<ObstacleData>;
void NavMeshObstacle::SetCarving(bool on) const { Change(*this, &ObstacleData::carving, on); }
void NavMeshObstacle::SetEnabled(bool on) const { Change(*this, &ObstacleData::enabled, on); }
bool NavMeshObstacle::Carving() const { return Get(*this, &ObstacleData::carving); }
bool NavMeshObstacle::Enabled() const { return Get(*this, &ObstacleData::enabled); }

}  // namespace host
