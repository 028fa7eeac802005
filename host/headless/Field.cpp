/*
 * Keeps who is on the field and where, for range checks and searches. Entries are sorted by side
 * and actor and change at once with EnterField and LeaveField, while the lists in field stay as
 * they are until LookAtField copies the entries into them. An actor has the same place in all the
 * parallel lists, and formerPlaces links it to his place in the pass before, by which Follow
 * carries views over. So a view that is kept must go through Follow after each LookAtField.
 */
#include "host/headless/Field.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <tuple>

#include "host/headless/Components.h"
#include "host/headless/Steps.h"

namespace host::headless {

namespace {

constexpr int eggsLayer = 12, enemyBaseLayer = 16, selfBaseLayer = 17;
constexpr int selfAtkCollider = 27, enemyAtkCollider = 28;

// The order counts: sorting by it puts Enemies first and Own next, and SeenFrom relies on that.
enum Side { Enemies, Own, Neither };

// Breakable buildings are on neither side, or squads would march up to walls that they never shoot.
Side SideOf(int layer) {
  if (layer == enemyBaseLayer || layer == eggsLayer) return Enemies;
  return layer == selfBaseLayer ? Own : Neither;
}

struct Entry {
  Object object;
  int actor;
  Side side;
  int place = -1;  // in the field's lists
  auto Order() const { return std::tuple(side, actor); }
};
std::vector<Entry> entries;  // in order
bool haveChanged = false;    // since the field was looked at

Field field;
// Where each actor stood in the lists of the last tick, -1 for a newcomer. Empty when all stand as before.
std::vector<int> formerPlaces;

// Whoever has no box stands upright on his object's place.
Body CylinderOf(const Node& node, double bottom, double radius, double height) {
  const Vec3 scale = WorldScaleOf(node), place = PointToWorld(node.parent, node.position);
  Body body;
  body.middle = OnGround(place);
  body.bottom = place.y + bottom * scale.y;
  body.top = body.bottom + height * scale.y;
  body.radius = radius * std::max(std::abs(scale.x), std::abs(scale.z));
  return body;
}

void SortEntries() {
  std::erase_if(entries, [](const Entry& entry) { return !IsInScene(entry.object); });
  for (Entry& entry : entries) {
    const Side side = SideOf(entry.object.GetLayer());
    if (std::exchange(entry.side, side) != side) entry.place = -1;  // to those who see him now he is new
  }
  std::ranges::sort(entries, {}, &Entry::Order);
  haveChanged = true;
}

// False when somebody has gone or changed sides.
bool CopyBodies() {
  const std::size_t size = entries.size();
  field.layers.resize(size);
  field.middles.resize(size);
  field.boxes.clear();
  field.x.resize(size);
  field.z.resize(size);
  field.radius.resize(size);
  for (std::size_t i = 0; i < size; ++i) {
    const Node* node = NodeOf(entries[i].object);
    // Leaves the lists half filled; LookAtField then sorts the entries and copies again from the
    // start.
    if (!node || !IsInScene(*node) || SideOf(node->layer) != entries[i].side) return false;
    const Body body = BodyOf(*node);
    field.layers[i] = 1 << node->layer;
    field.middles[i] = body.middle;
    if (body.isBox) field.boxes.emplace_back(int(i), body);
    field.x[i] = float(body.middle.x);
    field.z[i] = float(body.middle.y);
    field.radius[i] = float(body.radius);
  }
  return true;
}

void ListActors() {
  formerPlaces.clear();
  // With unchanged entries formerPlaces stays empty, which tells Follow that nothing has moved.
  if (!std::exchange(haveChanged, false)) return;
  field.objects.clear();
  field.actors.clear();
  for (Entry& entry : entries) {
    // If the second of three actors has left, the others' old places 0 and 2 are noted and their
    // new ones are 0 and 1.
    formerPlaces.push_back(std::exchange(entry.place, int(field.actors.size())));
    field.objects.push_back(entry.object);
    field.actors.push_back(entry.actor);
  }
  field.enemies = int(std::ranges::count(entries, Enemies, &Entry::side));
  field.own = int(std::ranges::count(entries, Own, &Entry::side));
}

}  // namespace

// A capsule goes before a box. Its center is halfway up, so center 1 and height 2 begin at 0.
// Without either, a cylinder of radius 0.5 and height 2 stands in.
Body BodyOf(const Node& node) {
  if (const auto* capsule = FindData<CapsuleData>(node))
    return CylinderOf(node, capsule->center.y - capsule->height / 2, capsule->radius, capsule->height);
  return FindData<BoxData>(node) ? BoxOf(node) : CylinderOf(node, 0, 0.5, 2);
}

Body BoxOf(const Node& node) {
  const BoxData* box = FindData<BoxData>(node);
  const Vec3 size = (box ? box->size : Vec3(1)) * WorldScaleOf(node);
  const Vec3 middle = PointToWorld(&node, box ? box->center : Vec3(0));
  const Vec2 right = OnGround(HandleOf(&node).Rotation() * Vec3(1, 0, 0));
  Body body;
  body.middle = OnGround(middle);
  body.bottom = middle.y - std::abs(size.y) / 2;
  body.top = middle.y + std::abs(size.y) / 2;
  body.isBox = true;
  body.half = glm::abs(OnGround(size)) / 2.0;
  // An x axis that points straight up has no direction on the ground and can't be normalized;
  // right then keeps its default.
  if (right != Vec2(0)) body.right = glm::normalize(right);
  // Reaches to the corners, so the circle encloses the whole box and can serve as a first, coarse
  // check.
  body.radius = glm::length(body.half);
  return body;
}

// Gives the point in the box's own axes: with right (0, 1), a way of (2, 3) becomes (3, -2).
Vec2 FromMiddle(const Body& body, const Vec2& point) {
  const Vec2 way = point - body.middle;
  return {glm::dot(way, body.right), body.right.x * way.y - body.right.y * way.x};
}

double DistanceToEdge(const Body& body, const Vec2& point) {
  if (!body.isBox) return std::max(0.0, glm::distance(point, body.middle) - body.radius);
  // Only what exceeds the half sizes counts: (6, 8) against (3, 4) leaves (3, 4), a distance of 5.
  // Inside the box it is 0.
  return glm::length(glm::max(glm::abs(FromMiddle(body, point)) - body.half, Vec2(0)));
}

void EnterField(const Object& object, int actor) {
  // Keeps one entry per object. The new one has no place yet, so to those who watch he is a
  // newcomer.
  LeaveField(object);
  const Entry entry{object, actor, SideOf(object.GetLayer())};
  entries.insert(std::ranges::upper_bound(entries, entry.Order(), {}, &Entry::Order), entry);
  haveChanged = true;
}

void LeaveField(const Object& object) {
  const auto left = std::erase_if(entries, [&](const Entry& entry) { return entry.object == object; });
  haveChanged = haveChanged || left != 0;
}

bool IsOnField(int actor) {
  const auto entry = std::ranges::find(entries, actor, &Entry::actor);
  return entry != entries.end() && IsInScene(entry->object);
}

std::vector<int> FindActors(int mask, const std::function<bool(const Body&)>& test) {
  std::vector<int> found;
  // Goes by the entries as they are now, not by the field's lists. The test must not let anyone
  // enter or leave, as that would change the vector under this loop.
  for (const Entry& entry : entries) {
    const Node* node = NodeOf(entry.object);
    if (node && (mask >> node->layer & 1) && IsInScene(*node) && test(BodyOf(*node)))
      found.push_back(entry.actor);
  }
  std::ranges::sort(found);
  return found;
}

Field::Part Field::SeenFrom(int layer) const {
  // With 3 enemies and 2 own, the parts are 0 to 3 and 3 to 5, the end excluded.
  if (layer == selfAtkCollider) return {0, enemies};
  return layer == enemyAtkCollider ? Part{enemies, enemies + own} : Part();
}

const Field& TheField() { return field; }

void LookAtField() {
  while (!CopyBodies()) SortEntries();
  ListActors();
}

void Follow(View& view) {
  const std::size_t size = field.actors.size();
  if (view.empty()) return view.resize(size);
  if (formerPlaces.empty()) return;
  static View moved;  // kept, so that none is allocated
  moved.assign(size, 0);
  // Whoever has left the field drops out of the view without an exit; a newcomer starts at 0, as
  // if not seen before.
  for (std::size_t i = 0; i < size; ++i)
    if (formerPlaces[i] >= 0) moved[i] = view[formerPlaces[i]];
  std::swap(view, moved);
}

// What was seen last stays in the lists for whoever is looking through them.
void ForgetField() {
  entries.clear();
  haveChanged = true;
}

}  // namespace host::headless
