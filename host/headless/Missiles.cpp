#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <memory>
#include <numeric>
#include <span>

#include "host/Battlefield.h"
#include "host/Clock.h"
#include "host/headless/Components.h"
#include "host/headless/Field.h"
#include "host/headless/Headless.h"
#include "host/headless/Steps.h"

// Shots on their way.
namespace host {

namespace headless {

namespace {

struct Flight {
  Object object;
  int missile;
  MissileData data;
  std::function<void(int, int)> onHit;
  std::function<void(int)> onArrive;
  std::int64_t startFrame;
  Vec3 place;
  int frames = 0;  // flown so far
  std::vector<int> hit;
  bool ended = false;

  bool HitsSomebody() const { return onHit && data.mask != 0; }
};
// Those on their way come first, in order of starting. The others wait to be used again.
std::vector<std::unique_ptr<Flight>> flights;
std::size_t onTheirWay = 0;

auto Flying() { return std::span(flights).first(onTheirWay); }

void Start(Flight flight) {
  if (onTheirWay == flights.size()) flights.push_back(std::make_unique<Flight>());
  Flight& next = *flights[onTheirWay++];
  flight.hit.swap(next.hit);  // for its memory
  flight.hit.clear();
  next = std::move(flight);
}

void ForgetEnded() {
  std::size_t kept = 0;
  for (auto& flight : Flying())
    if (!flight->ended) std::swap(flights[kept++], flight);
  onTheirWay = kept;
}

// The actors of the field from left to right.
std::vector<int> byX;
double widest = 0;  // radius of them all

// From 0 to 1, which is the end.
double PartOfWay(const Flight& flight) {
  constexpr double rest = 1e-9;  // of adding up frames
  const double way = glm::distance(flight.data.start, flight.data.end);
  const double flown = flight.frames * FixedStep() * flight.data.speed;
  return flown > 0 && flown < way - rest ? flown / way : 1;
}

Vec3 PlaceAt(const MissileData& data, double part) {
  if (part == 1) return data.end;
  Vec3 place = data.start + (data.end - data.start) * part;
  if (data.trail == MissileData::Arc) place.y += 4 * data.elevation * part * (1 - part);
  return place;
}

void SortByX() {
  const Field& field = TheField();
  if (byX.size() != field.x.size()) {
    byX.resize(field.x.size());
    std::iota(byX.begin(), byX.end(), 0);
  }
  // From the last time they are nearly in order.
  for (std::size_t i = 1; i < byX.size(); ++i)
    for (std::size_t j = i; j > 0 && field.x[byX[j]] < field.x[byX[j - 1]]; --j)
      std::swap(byX[j], byX[j - 1]);
  widest = byX.empty() ? 0 : std::ranges::max(field.radius);
}

// A piece of a straight way that runs from 0 to 1.
struct Piece {
  double begin = 0, end = 1;
  bool IsThere() const { return begin <= end; }
  void Cut(double from, double to) {
    begin = std::max(begin, from);
    end = std::min(end, to);
  }
  void Drop() { Cut(1, 0); }
  // To where a value that goes evenly from one number to another lies between two limits.
  void Keep(double from, double to, double low, double high) {
    if (from == to && (from < low || from > high)) Drop();
    if (from == to) return;
    const double first = (low - from) / (to - from), last = (high - from) / (to - from);
    Cut(std::min(first, last), std::max(first, last));
  }
};

void KeepWithinCircle(Piece& piece, const Vec2& from, const Vec2& way, double radius) {
  const double a = glm::dot(way, way), b = glm::dot(from, way), c = glm::dot(from, from) - radius * radius;
  const double square = b * b - a * c;
  if (a == 0 ? c > 0 : square < 0) return piece.Drop();
  if (a == 0) return;
  const double root = std::sqrt(square);
  piece.Cut((-b - root) / a, (-b + root) / a);
}

Piece WithinBody(const Body& body, const Vec3& from, const Vec3& to) {
  const Vec2 first = FromMiddle(body, OnGround(from)), last = FromMiddle(body, OnGround(to));
  Piece piece;
  piece.Keep(from.y, to.y, body.bottom, body.top);
  if (body.isBox) {
    piece.Keep(first.x, last.x, -body.half.x, body.half.x);
    piece.Keep(first.y, last.y, -body.half.y, body.half.y);
  } else {
    KeepWithinCircle(piece, first, last - first, body.radius);
  }
  return piece;
}

using Touch = std::pair<double, int>;  // where on the way, and whom
std::vector<Touch> touched;            // by the present flight; kept, so that none allocates

// The field shows where everybody stood at the beginning of the frame, and so who is near.
void FindTouched(const Flight& flight, const Vec3& from, const Vec3& to) {
  constexpr double walked = 0.5;  // the farthest that anybody has gone since then
  const Field& field = TheField();
  const auto xOf = [&](int i) { return field.x[i]; };
  const double reach = widest + walked;
  touched.clear();
  for (auto next = std::ranges::lower_bound(byX, std::min(from.x, to.x) - reach, {}, xOf);
       next != byX.end() && field.x[*next] <= std::max(from.x, to.x) + reach; ++next) {
    const double side = std::abs(field.z[*next] - (from.z + to.z) / 2) - std::abs(to.z - from.z) / 2;
    if (!(field.layers[*next] & flight.data.mask) || side > field.radius[*next] + walked) continue;
    const int actor = field.actors[*next];
    const Node* node = NodeOf(field.objects[*next]);
    if (!node || std::ranges::count(flight.hit, actor)) continue;
    const Piece piece = WithinBody(BodyOf(*node), from, to);
    if (piece.IsThere()) touched.emplace_back(piece.begin, actor);
  }
  std::ranges::sort(touched);
}

// Each report may end the flight.
bool IsOver(Flight& flight) {
  if (!IsInScene(flight.object)) flight.ended = true;
  return flight.ended;
}

void Hit(Flight& flight, int actor) {
  if (IsOver(flight) || !IsOnField(actor)) return;
  flight.hit.push_back(actor);
  Guard([&] { flight.onHit(flight.missile, actor); });
}

void Fly(Flight& flight) {
  if (IsOver(flight) || flight.startFrame == FrameCount()) return;
  ++flight.frames;
  const double part = PartOfWay(flight);
  const Vec3 from = std::exchange(flight.place, PlaceAt(flight.data, part));
  flight.object.SetPosition(flight.place);
  if (flight.HitsSomebody()) {
    FindTouched(flight, from, flight.place);
    for (const auto& [where, actor] : touched) Hit(flight, actor);
  }
  if (part < 1 || IsOver(flight)) return;
  flight.ended = true;
  if (flight.onArrive) Guard([&] { flight.onArrive(flight.missile); });
}

}  // namespace

void FlyMissiles() {
  if (TimeScale() == 0) return;
  if (std::ranges::any_of(Flying(), [](const auto& flight) { return flight->HitsSomebody(); })) SortByX();
  for (std::size_t i = 0, present = onTheirWay; i < present; ++i) Fly(*flights[i]);
  ForgetEnded();
}

void ForgetMissiles() {
  flights.clear();
  onTheirWay = 0;
}

}  // namespace headless

using namespace headless;

const ComponentKind& BattleMissileActorComponent::kind = kindOf<Bare<BattleMissileActorComponent>>;

void BattleMissileActorComponent::SetMissileData(int missile, const MissileData& data,
                                                 std::function<void(int, int)> onHit,
                                                 std::function<void(int)> onArrive) const {
  for (const auto& flight : Flying())
    if (flight->object == *this) flight->ended = true;
  Start({*this, missile, data, std::move(onHit), std::move(onArrive), FrameCount(), data.start});
}

}  // namespace host
