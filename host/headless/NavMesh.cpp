/*
 * Turns floors and blocks into a grid of walkable cells, and builds a Detour polygon mesh from
 * that same grid. The grid tells whether a point is walkable and whether a straight line is free;
 * the polygons give the nearest place and the way around blocks. Painting must come before
 * MakePolygons, which reads the finished grid. Without floors or polygons `query_` stays null, and
 * Nearest and FindPath check for that.
 */
#include "host/headless/NavMesh.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/Recast.h>
#include <stdexcept>

namespace host::headless {

namespace {

constexpr double cellSize = 0.25;
constexpr float cellHeight = 0.1f;
constexpr double floatError = 1e-3;                   // the polygons alone use floats
constexpr int mostPolygons = 512, mostCorners = 256;  // of one path

// The default filter passes polygons that have some flag set, which is why MakePolygons gives each
// of them one.
const dtQueryFilter everywhere;

Vec3 ToPoint(const float* point) { return {point[0], 0, point[2]}; }

void Check(bool isDone) {
  if (!isDone) throw std::runtime_error("the ground of the scene can't be made into a mesh");
}

}  // namespace

// A point on a polygon.
struct NavMesh::Place {
  dtPolyRef polygon = 0;  // 0 for none
  float point[3] = {};
};

// Defined here, where the Detour classes are complete, as the unique_ptr members need for deleting
// them.
NavMesh::NavMesh() = default;
NavMesh::~NavMesh() = default;
NavMesh::NavMesh(NavMesh&&) noexcept = default;
NavMesh& NavMesh::operator=(NavMesh&&) noexcept = default;

NavMesh::NavMesh(const std::vector<Plate>& floors, const std::vector<Plate>& blocks) {
  if (floors.empty()) return;
  Vec3 low = floors.front().Low(), high = floors.front().High();
  for (const Plate& floor : floors) {
    low = glm::min(low, floor.Low());
    high = glm::max(high, floor.High());
  }
  // One spare cell on each side makes the unwalkable rim. A floor from 0 to 10 gives left_ = -0.25
  // and 40 + 2 = 42 cells, of which 0 and 41 lie outside it.
  left_ = low.x - cellSize;
  near_ = low.z - cellSize;
  width_ = int(std::ceil((high.x - low.x) / cellSize)) + 2;
  depth_ = int(std::ceil((high.z - low.z) / cellSize)) + 2;
  walkable_.assign(std::size_t(width_) * depth_, false);
  for (const Plate& floor : floors) Paint(floor, true);
  // Blocks come after all floors, so that a block wins wherever they overlap.
  for (const Plate& block : blocks) Paint(block, false);
  MakePolygons();
}

// A cell belongs to a plate that lies under its middle.
void NavMesh::Paint(const Plate& plate, bool walkable) {
  const Vec3 low = plate.Low(), high = plate.High();
  // CellX and CellZ keep the indices within the grid, even for a block that reaches beyond the
  // floors.
  for (int z = int(CellZ(low.z)); z <= int(CellZ(high.z)); ++z)
    for (int x = int(CellX(low.x)); x <= int(CellX(high.x)); ++x)
      if (plate.HeightAt(left_ + (x + 0.5) * cellSize, near_ + (z + 0.5) * cellSize))
        Walkable(x, z) = walkable;
}

void NavMesh::MakePolygons() {
  rcContext context(false);
  // The same origin, size and cell size as the grid, so that column x, z of the field is cell x,
  // z.
  const float low[] = {float(left_), 0, float(near_)};
  const float high[] = {float(left_ + width_ * cellSize), 1, float(near_ + depth_ * cellSize)};
  rcHeightfield field;
  Check(rcCreateHeightfield(&context, field, width_, depth_, low, high, cellSize, cellHeight));
  // Each walkable cell gets the same flat span, so no step in height can part neighbours.
  for (int z = 0; z < depth_; ++z)
    for (int x = 0; x < width_; ++x)
      if (Walkable(x, z)) Check(rcAddSpan(&context, field, x, z, 0, 1, RC_WALKABLE_AREA, 0));

  rcCompactHeightfield cells;
  rcContourSet outlines;
  rcPolyMesh polygons;
  // The zeros for regions keep even the smallest islands. Nothing is taken off the edges for the
  // width of a walker.
  Check(rcBuildCompactHeightfield(&context, 3, 0, field, cells) && rcBuildDistanceField(&context, cells) &&
        rcBuildRegions(&context, cells, 0, 0, 0) && rcBuildContours(&context, cells, 0.9f, 0, outlines) &&
        rcBuildPolyMesh(&context, outlines, DT_VERTS_PER_POLYGON, polygons));
  if (polygons.npolys == 0) return;
  std::fill_n(polygons.flags, polygons.npolys, 1);

  dtNavMeshCreateParams made{};
  made.verts = polygons.verts;
  made.vertCount = polygons.nverts;
  made.polys = polygons.polys;
  made.polyFlags = polygons.flags;
  made.polyAreas = polygons.areas;
  made.polyCount = polygons.npolys;
  made.nvp = polygons.nvp;
  std::copy_n(polygons.bmin, 3, made.bmin);
  std::copy_n(polygons.bmax, 3, made.bmax);
  made.cs = polygons.cs;
  made.ch = polygons.ch;
  made.buildBvTree = true;
  // Detour allocates this; DT_TILE_FREE_DATA below hands it to the mesh, which then frees it.
  unsigned char* data = nullptr;
  int size = 0;
  Check(dtCreateNavMeshData(&made, &data, &size));

  // One tile that is wider than any search: the library looks at each tile within reach.
  dtNavMeshParams params{{low[0], 0, low[2]}, 1'000'000, 1'000'000, 1, polygons.npolys};
  polygons_ = std::make_unique<dtNavMesh>();
  // The query keeps a plain pointer to the mesh. It stays valid when a NavMesh is moved, since the
  // mesh itself lies on the heap.
  query_ = std::make_unique<dtNavMeshQuery>();
  Check(dtStatusSucceed(polygons_->init(&params)) &&
        dtStatusSucceed(polygons_->addTile(data, size, DT_TILE_FREE_DATA, 0, nullptr)) &&
        dtStatusSucceed(query_->init(polygons_.get(), 2048)));
}

NavMesh::Place NavMesh::FindPlace(const Vec3& point) const {
  Place place;
  const float center[] = {float(point.x), 0, float(point.z)};
  // A wide search looks at every polygon. A narrow one may miss a nearer polygon beside its box.
  for (const float reach : {1.0f, 100'000.0f}) {
    const float box[] = {reach, 1, reach};
    query_->findNearestPoly(center, box, &everywhere, &place.polygon, place.point);
    // The box reaches farther at its corners than at its sides. A hit 1.2 away in a corner could
    // hide a polygon 1.1 away beside the box, so only hits within 1 are final.
    if (place.polygon && LengthOnGround(ToPoint(place.point) - point) <= reach) break;
  }
  return place;
}

std::optional<Vec3> NavMesh::Nearest(const Vec3& point) const {
  // Points outside the grid fall into its rim, which is never walkable, and so go on to the
  // search.
  if (Walkable(int(CellX(point.x)), int(CellZ(point.z)))) return point;
  if (!query_) return std::nullopt;
  const Place place = FindPlace(point);
  if (!place.polygon) return std::nullopt;
  const Vec3 nearest = ToPoint(place.point);
  // A point on the edge of a polygon may differ by rounding alone; giving it back unchanged keeps
  // repeated calls from shifting it. A point that did move has y = 0.
  return LengthOnGround(nearest - point) < floatError ? point : nearest;
}

bool NavMesh::IsFree(const Vec3& from, const Vec3& to) const {
  const double fromX = CellX(from.x), fromZ = CellZ(from.z), toX = CellX(to.x), toZ = CellZ(to.z);
  int x = int(fromX), z = int(fromZ);
  const int endX = int(toX), endZ = int(toZ), stepX = endX > x ? 1 : -1, stepZ = endZ > z ? 1 : -1;
  // Counting the steps ends the loop without comparing fractions. From (2.5, 2.5) to (5.5, 3.5),
  // in cells, it is 3 + 1 - 1 = 3: the line visits (3, 2), (3, 3) and (4, 3).
  int left = std::abs(endX - x) + std::abs(endZ - z) - 1;  // cells between the two
  if (left <= 0) return true;
  // As parts of the whole line: from one border between cells to the next, and up to the coming one.
  const double partX = 1 / std::abs(toX - fromX), partZ = 1 / std::abs(toZ - fromZ);
  double nextX = (stepX > 0 ? x + 1 - fromX : fromX - x) * partX;
  double nextZ = (stepZ > 0 ? z + 1 - fromZ : fromZ - z) * partZ;
  for (; left > 0; --left) {
    // The border that comes first on the line is crossed first; on a tie it is the one in z. Once
    // an axis has arrived, its `next` isn't consulted, so a division by zero above does no harm.
    if (z == endZ || (x != endX && nextX < nextZ)) {
      x += stepX;
      nextX += partX;
    } else {
      z += stepZ;
      nextZ += partZ;
    }
    if (!Walkable(x, z)) return false;
  }
  return true;
}

Vec3 NavMesh::FindPath(const Vec3& from, const Vec3& to, std::vector<Vec3>& corners) const {
  corners.clear();
  if (!query_) return from;
  const Place start = FindPlace(from), end = FindPlace(to);
  dtPolyRef path[mostPolygons];
  int length = 0;
  query_->findPath(start.polygon, end.polygon, start.point, end.point, &everywhere, path, &length,
                   mostPolygons);
  float points[mostCorners * 3];
  int count = 0;
  query_->findStraightPath(start.point, end.point, path, length, points, nullptr, nullptr, &count,
                           mostCorners);
  // Also guards `path[length - 1]` below, since no points come from an empty path.
  if (count == 0) return from;
  // Leaves out the start and the end. The points S, A, B, E give the corners B, A, so the walker
  // can take the next one off the back.
  for (int i = count - 2; i > 0; --i) corners.push_back(ToPoint(points + 3 * i));
  // If the goal can't be reached, the path stops at another polygon, and its last point is the
  // end. The same goes for a way with too many corners.
  return path[length - 1] == end.polygon && count < mostCorners ? to : ToPoint(points + 3 * (count - 1));
}

double NavMesh::CellX(double x) const {
  // The upper limit is the start of the last cell, so the whole part is always a valid index. With
  // 42 cells, anything farther right gives 41.
  return std::min(std::max(0.0, (x - left_) / cellSize), width_ - 1.0);
}
double NavMesh::CellZ(double z) const {
  return std::min(std::max(0.0, (z - near_) / cellSize), depth_ - 1.0);
}

}  // namespace host::headless
