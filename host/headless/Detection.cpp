/*
 * Measures in each pass how far the actors on the field are from every watching unit and reports
 * what has changed. DetectActors refreshes the field's lists, then each unit fills the shared
 * buffer seen with two bits per actor and compares them with its own view from the last pass. The
 * differences are delivered only after all units have looked, as the receivers may change the
 * field and the list of watching units. AddIdentifyRange puts a unit on the field and starts its
 * watch; RemoveIdentifyRange undoes both.
 */
#include <algorithm>
#include <tuple>

#include "host/headless/Components.h"
#include "host/headless/Field.h"
#include "host/headless/Headless.h"
#include "host/headless/Steps.h"

// Who has come into or left the ranges of a unit.
namespace host {

namespace headless {

namespace {

struct BuildingData : DataOf<BuildingData> {
  struct Actor {
    int id = 0;
  };
  Own<Actor> own;
};

struct BaseBuildingData : DataOf<BaseBuildingData> {
  using Brings = BuildingData;
};

struct EggData : DataOf<EggData> {
  using Brings = BuildingData;
};

using Sight = UnitData::Sight;

// In a view.
constexpr std::uint32_t inAlert = 1, inAttack = 2;

struct Report {
  Sight sight;
  int owner, other;
  Object unit;
  // Sorts by kind before unit: an AlertExit of owner 2 goes out before an AttackEnter of owner 1,
  // whatever the order in watching.
  auto Order() const { return std::tuple(sight, owner, other); }
};

std::vector<Object> watching;  // whose ranges are on

// Of one pass; kept, so that none allocates.
View seen;
std::vector<Report> reports;

UnitData::Actor* ActorOf(const Object& unit) {
  UnitData* data = FindData<UnitData>(unit);
  return data ? &data->own : nullptr;
}

// Most of a pass is spent here.
void LookAtCircles(const UnitData::Actor& owner, const Vec3& place, Field::Part part) {
  const Field& field = TheField();
  const float *x = field.x.data(), *z = field.z.data(), *radius = field.radius.data();
  const float ownX = float(place.x), ownZ = float(place.z);
  const float alert = float(owner.alertRadius), attack = float(owner.attackRadius);
  std::uint32_t* bits = seen.data();
  // Comparing squares saves the root: at distance 5.4 an alert radius of 5 reaches an actor of
  // radius 0.5, as 29.16 <= 30.25. Only this part of seen is written; the rest is left over from
  // other units and must not be read.
  for (int i = part.begin; i < part.end; ++i) {
    const float dx = x[i] - ownX, dz = z[i] - ownZ, way = dx * dx + dz * dz;
    const float alertReach = alert + radius[i], attackReach = attack + radius[i];
    bits[i] =
        (way <= alertReach * alertReach ? inAlert : 0) | (way <= attackReach * attackReach ? inAttack : 0);
  }
}

// LookAtCircles took a box for the circle around its corners, so a box without bits is out of
// reach. The others are measured to the edge: half sizes 3 and 4 give a circle of radius 5, so a
// unit 6 from the middle along the first axis with alert radius 2 passes there (6 <= 7), but the
// edge is 3 away and the bit goes.
void LookAtBoxes(const UnitData::Actor& owner, const Vec3& place, Field::Part part) {
  for (const auto& [i, box] : TheField().boxes) {
    if (i < part.begin || i >= part.end || !seen[i]) continue;
    const double way = DistanceToEdge(box, OnGround(place));
    seen[i] = (way <= owner.alertRadius ? inAlert : 0) | (way <= owner.attackRadius ? inAttack : 0);
  }
}

void Compare(const UnitData::Actor& owner, const Object& unit, int i) {
  // Leaves the bits that differ: 1 before and 3 now give 2, an AttackEnter alone.
  const std::uint32_t changed = seen[i] ^ owner.view[i];
  const int other = TheField().actors[i];
  if (other == owner.id) return;
  if (changed & inAlert)
    reports.push_back({seen[i] & inAlert ? Sight::AlertEnter : Sight::AlertExit, owner.id, other, unit});
  if (changed & inAttack)
    reports.push_back({seen[i] & inAttack ? Sight::AttackEnter : Sight::AttackExit, owner.id, other, unit});
}

void Look(const Object& unit) {
  UnitData::Actor& owner = *ActorOf(unit);
  // The field's lists may have shifted since the last pass; without this, places in the view would
  // mean other actors.
  Follow(owner.view);
  const Vec3 place = unit.Position();
  const Field::Part part = TheField().SeenFrom(owner.rangeLayer);
  LookAtCircles(owner, place, part);
  LookAtBoxes(owner, place, part);
  const auto begin = seen.begin() + part.begin, end = seen.begin() + part.end;
  if (std::equal(begin, end, owner.view.begin() + part.begin)) return;
  for (int i = part.begin; i < part.end; ++i) Compare(owner, unit, i);
  std::copy(begin, end, owner.view.begin() + part.begin);
}

// An earlier report may have ended the ranges, or the other one.
void Deliver(const Report& report) {
  const UnitData::Actor* owner = ActorOf(report.unit);
  // An empty view means that the watch has ended, or begun anew, since the units looked.
  if (!IsInScene(report.unit) || owner->view.empty() || !IsOnField(report.other)) return;
  Tell(owner->onSight[report.sight], report.owner, report.other);
}

// Reports no exits. With the view gone, a new watch reports everyone in range as entering again.
void StopWatching(const Object& unit) {
  std::erase(watching, unit);
  if (UnitData::Actor* owner = ActorOf(unit)) owner->view.clear();
}

void SetOnSight(const Object& unit, Sight sight, BattleUnitActorComponent::Sighting report) {
  if (UnitData::Actor* owner = ActorOf(unit)) owner->onSight[sight] = std::move(report);
}

}  // namespace

void DetectActors() {
  LookAtField();
  std::erase_if(watching, [](const Object& unit) { return !IsInScene(unit); });
  seen.resize(TheField().actors.size());
  for (const Object& unit : watching) Look(unit);
  std::ranges::sort(reports, {}, &Report::Order);
  for (const Report& report : reports) Deliver(report);
  reports.clear();
}

void ForgetWatching() {
  // Goes through a copy, since StopWatching erases from the list.
  for (const Object& unit : std::vector(watching)) StopWatching(unit);
}

}  // namespace headless

using namespace headless;

void BattleUnitActorComponent::SetActorID(int id) const {
  UnitData::Actor* actor = ActorOf(*this);
  if (!actor || actor->id == id) return;
  // The field holds a copy of the old id, so the unit leaves it and returns only with the next
  // AddIdentifyRange.
  RemoveIdentifyRange();
  actor->id = id;
}

void BattleUnitActorComponent::AddIdentifyRange(int layer, double alertRadius, double attackRadius) const {
  UnitData::Actor* actor = ActorOf(*this);
  if (!actor) return;
  RemoveIdentifyRange();
  actor->rangeLayer = layer;
  actor->alertRadius = alertRadius;
  actor->attackRadius = attackRadius;
  // Has to come first: the watch starts only for an actor who is on the field.
  EnterField(*this, actor->id);
  EnableAlertAttackIdentifyRange();
}

void BattleUnitActorComponent::RemoveIdentifyRange() const {
  LeaveField(*this);
  StopWatching(*this);
}

void BattleUnitActorComponent::SetAttackRadius(double radius) const {
  // The view stays, so the next pass reports whoever the new radius takes in or drops.
  if (UnitData::Actor* actor = ActorOf(*this)) actor->attackRadius = radius;
}

void BattleUnitActorComponent::EnableAlertAttackIdentifyRange() const {
  const UnitData::Actor* actor = ActorOf(*this);
  const bool isOn = std::ranges::find(watching, *this) != watching.end();
  if (actor && !isOn && IsOnField(actor->id)) watching.push_back(*this);
}
void BattleUnitActorComponent::DisableAlertAttackIdentifyRange() const { StopWatching(*this); }

void BattleUnitActorComponent::SetAlertCollisionEnterEventDelegate(Sighting report) const {
  SetOnSight(*this, Sight::AlertEnter, std::move(report));
}
void BattleUnitActorComponent::SetAlertCollisionExitEventDelegate(Sighting report) const {
  SetOnSight(*this, Sight::AlertExit, std::move(report));
}
void BattleUnitActorComponent::SetAttackCollisionEnterEventDelegate(Sighting report) const {
  SetOnSight(*this, Sight::AttackEnter, std::move(report));
}
void BattleUnitActorComponent::SetAttackCollisionExitEventDelegate(Sighting report) const {
  SetOnSight(*this, Sight::AttackExit, std::move(report));
}

void BattleBuildingActorComponent::SetActorID(int id) const {
  if (auto* data = FindData<BuildingData>(*this)) data->own.id = id;
}
void BattleBuildingActorComponent::AddIdentifyRange() const {
  // Buildings are seen but don't watch. The id is copied here, so a later SetActorID shows only
  // after the next call.
  if (const auto* data = FindData<BuildingData>(*this)) EnterField(*this, data->own.id);
}
void BattleBuildingActorComponent::RemoveIdentifyRange() const { LeaveField(*this); }
const ComponentKind& BattleBaseBuildingActorComponet::kind = kindOf<BaseBuildingData>;
const ComponentKind& BattleEggActorComponet::kind = kindOf<EggData>;

}  // namespace host
