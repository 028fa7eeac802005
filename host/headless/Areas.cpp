/*
 * Answers who stands in a circle, a sector or a rectangle, and keeps a list of areas tied to
 * objects whose comings and goings are told to callbacks. The three searches hand a test to
 * FindActors and leave no state behind. The list is worked through by WatchAreas: Watch compares
 * each area with its last view and collects changes in reports, which are then sorted and passed
 * to Deliver. No callback runs before the last area has been compared.
 */
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>
#include <tuple>

#include "host/Battlefield.h"
#include "host/Numbers.h"
#include "host/headless/Field.h"
#include "host/headless/Headless.h"
#include "host/headless/Steps.h"

// Who stands where: asked once, or watched.
namespace host {

namespace headless {

namespace {

// The key is id together with isRound, so a rectangle and a circle may share one id.
struct Area {
  int id;
  bool isRound;
  Object object;
  int mask;
  ActorIdentifyMgr::Passage onEnter, onExit;
  View view;  // who was inside in the last tick
};
std::vector<Area> areas;

struct Report {
  bool enters;
  int area, actor;
  bool isRound;
  // False sorts before true, so exits are told before entries: leaving area 5 comes before
  // entering area 2. The remaining members settle the order by area, then actor, then shape.
  auto Order() const { return std::tuple(enters, area, actor, isRound); }
};
std::vector<Report> reports;  // of one pass; kept, so that none allocates

// The distance rules out far points before the costlier turn into the box's own axes. A circle is
// settled by that alone; a rectangle must also pass both half sides.
bool IsInside(const Area& area, const Body& box, double radius, const Vec2& point) {
  const Vec2 way = point - box.middle;
  if (glm::dot(way, way) > radius * radius) return false;
  const Vec2 turned = glm::abs(FromMiddle(box, point));
  return area.isRound || (turned.x <= box.half.x && turned.y <= box.half.y);
}

void Watch(Area& area) {
  const Field& field = TheField();
  const Body box = BoxOf(*NodeOf(area.object));
  // A circle takes the longer half side: halves of 2 and 3 give a radius of 3.
  const double radius = area.isRound ? std::max(box.half.x, box.half.y) : box.radius;
  Follow(area.view);
  for (std::size_t i = 0; i < field.actors.size(); ++i) {
    // An actor whose layers share no bit with the mask counts as outside, so a change of layer
    // alone can cause an exit.
    const bool isInside = (area.mask & field.layers[i]) && IsInside(area, box, radius, field.middles[i]);
    // The exchange stores the new state and yields the old one, so an actor who stays inside is
    // reported once.
    if (std::exchange(area.view[i], isInside) != std::uint32_t(isInside))
      reports.push_back({isInside, area.id, field.actors[i], area.isRound});
  }
}

auto Find(int id, bool isRound) {
  return std::ranges::find_if(areas,
                              [&](const Area& area) { return area.id == id && area.isRound == isRound; });
}

void Remove(int id, bool isRound) {
  if (const auto area = Find(id, isRound); area != areas.end()) areas.erase(area);
}

// An earlier report may have ended the area, or the actor.
void Deliver(const Report& report) {
  const auto area = Find(report.area, report.isRound);
  // An empty view means that a callback has put a new area under this key during the delivery. The
  // report belongs to the old one and is dropped.
  if (area == areas.end() || area->view.empty()) return;
  if (!IsInScene(area->object) || !IsOnField(report.actor)) return;
  Tell(report.enters ? area->onEnter : area->onExit, report.area, report.actor);
}

void Add(Area area) {
  // Mask 0 stands for no filter: -1 has all bits set and matches any layer but 0.
  if (area.mask == 0) area.mask = -1;
  Remove(area.id, area.isRound);
  areas.push_back(std::move(area));
}

Vec2 DirectionOf(const Vec3& way) {
  const Vec2 level = OnGround(way);
  // A zero vector has no direction, and normalizing it would divide by zero.
  return level == Vec2(0) ? Vec2(0, 1) : glm::normalize(level);
}

}  // namespace

void WatchAreas() {
  std::erase_if(areas, [](const Area& area) { return !IsInScene(area.object); });
  // Watch holds a reference into areas, which a callback that adds or removes an area would
  // invalidate; hence the deliveries wait for a loop of their own.
  for (Area& area : areas) Watch(area);
  std::ranges::sort(reports, {}, &Report::Order);
  for (const Report& report : reports) Deliver(report);
  reports.clear();
}

void ForgetAreas() { areas.clear(); }

}  // namespace headless

using namespace headless;

std::vector<int> ActorIdentifyMgr::GetActorListBySphere(const Vec3& center, double radius, int mask) {
  return FindActors(mask, [&](const Body& body) { return DistanceToEdge(body, OnGround(center)) <= radius; });
}

std::vector<int> ActorIdentifyMgr::GetActorListBySector(const Vec3& origin, const Vec3& forward, double angle,
                                                        double radius, int mask) {
  const Vec2 from = OnGround(origin), ahead = DirectionOf(forward);
  constexpr double rest = 1e-9;  // whoever stands at the edge is inside
  // The angle counts to either side of ahead, so 60 covers 120 degrees in all. From 180 on
  // everything around is inside, but the cosine would rise again; -2 lies below any cosine and
  // lets all pass.
  const double narrowest = angle < 180 ? game::Cos(angle * std::numbers::pi / 180) : -2;
  return FindActors(mask, [&](const Body& body) {
    const Vec2 way = body.middle - from;
    return DistanceToEdge(body, from) <= radius &&
           glm::dot(way, ahead) >= narrowest * glm::length(way) - rest;
  });
}

std::vector<int> ActorIdentifyMgr::GetActorListByRect(const Vec3& origin, const Vec3& forward, double width,
                                                      double length, int mask) {
  const Vec2 from = OnGround(origin), ahead = DirectionOf(forward);
  return FindActors(mask, [&](const Body& body) {
    const Vec2 way = body.middle - from;
    // Since ahead has length 1, these are plain distances. With ahead (0, 1) and way (2, 5), along
    // is 5 and aside is -2, which a width of 4 just admits.
    const double along = glm::dot(way, ahead), aside = ahead.x * way.y - ahead.y * way.x;
    return along >= 0 && along <= length && std::abs(aside) <= width / 2;
  });
}

void ActorIdentifyMgr::AddRect2D(Object object, int area, int mask, Passage onEnter) {
  Add({area, false, object, mask, std::move(onEnter)});
}
void ActorIdentifyMgr::AddRound2D(Object object, int area, int mask, Passage onEnter, Passage onExit) {
  Add({area, true, object, mask, std::move(onEnter), std::move(onExit)});
}
void ActorIdentifyMgr::RemoveRect2D(int area) { Remove(area, false); }
void ActorIdentifyMgr::RemoveRound2D(int area) { Remove(area, true); }

void ActorIdentifyMgr::Clear() {
  ForgetAreas();
  ForgetWatching();
  ForgetField();
}

}  // namespace host
