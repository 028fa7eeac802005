/*
 * Keeps what the soldiers of a squad share: who leads, whom they have seen, whom they attack, and
 * where each one stands. Others fill the alert and fire lists with ids, and the target methods
 * pick from them in a fixed order of preference. Members, targets and the shielding tank are held
 * as ids and looked up at each use, so an actor that is gone turns up as null and not as a
 * dangling pointer. The manager at the end owns the squads by their itemId.
 */
#include "Battle/Actor/BattleCardData.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <numbers>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Framework/Find.h"
#include "host/Clock.h"
#include "host/Ground.h"
#include "host/Numbers.h"

namespace game {

namespace {

bool IsEgg(const BattleActor& actor) { return actor.battleActorType == E_BATTLE_ACTOR_TYPE::EGG_BUILDING; }
bool IsBase(const BattleActor& actor) { return actor.battleActorType == E_BATTLE_ACTOR_TYPE::BASE_BUILDING; }
bool IsUnit(const BattleActor& actor) { return actor.AsUnit(); }
bool IsAny(const BattleActor&) { return true; }

}  // namespace

BattleCardData::BattleCardData(BattleScene& battle, const Made& made, const AIInfo& ai)
    : itemId(made.itemId),
      CardUID(made.CardUID),
      aiData(ai),
      isStayFire(made.isStayFire),
      camp(made.camp),
      battle_(battle),
      formationInterval_(getPublicVariable("Formation_Interval")) {}

// ---- Members ----

void BattleCardData::AddSoilder(BattleUnitActor& unit) {
  soldierList.push_back(unit.actorId);
  // The first one added leads. This has to be settled before IsCaptain is asked below.
  if (captainName < 0) captainName = unit.actorId;
  unit.SetColliderBoxEnabled(unit.IsCaptain());
}

// When the captain falls, the first living member in the order of joining succeeds him. The fallen
// one is taken off the list first so that he can't be chosen again. With nobody left, captainName
// stays -1 and Captain gives null.
void BattleCardData::RemoveDeadSoilder(int actor) {
  std::erase(soldierList, actor);
  formationData_.erase(actor);
  if (captainName != actor) return;
  captainName = -1;
  // The new captain starts without the targets seen so far.
  alertTargetList.clear();
  fireTargetList.clear();
  for (const int id : soldierList) {
    BattleUnitActor* member = battle_.actors.GetUnit(id);
    if (!member || member->IsDead()) continue;
    if (captainName < 0) {
      captainName = id;
      // A captain holds no slot, so his old one becomes free for another.
      formationData_.erase(id);
    }
    member->SetColliderBoxEnabled(member->IsCaptain());
  }
}

BattleUnitActor* BattleCardData::Captain() const { return battle_.actors.GetUnit(captainName); }

bool BattleCardData::FollowsTanks() const {
  const BattleUnitActor* captain = Captain();
  return captain && captain->avatarData.followsTanks && aiData.AIType == AITYPE::FOOTMAN_ALL && !isStayFire;
}

BattleUnitActor* BattleCardData::GetCallAttackSoldier() const {
  BattleUnitActor* captain = Captain();
  // A dead captain can still be found until he is removed, hence the second test.
  if (!captain || captain->IsDead()) return nullptr;
  const E_SOILDER_STRATEGY strategy = captain->curStrategy();
  return strategy == E_SOILDER_STRATEGY::Fire || strategy == E_SOILDER_STRATEGY::ENTERFIRE ? captain
                                                                                           : nullptr;
}

// ---- Targets ----

void BattleCardData::AddToAlertList(int actor) {
  if (!Contains(alertTargetList, actor)) alertTargetList.push_back(actor);
}

void BattleCardData::AddToFireTargetList(int actor) {
  if (!Contains(fireTargetList, actor)) fireTargetList.push_back(actor);
}

bool BattleCardData::IsInFireTargetList(int actor) const { return Contains(fireTargetList, actor); }

// The gate for targets: null for an id that leads nowhere and for an actor that is no longer a
// target. The lists may therefore keep outdated ids.
BattleActor* BattleCardData::Attackable(int id) const {
  BattleActor* actor = battle_.actors.GetActor(id);
  return actor && actor->IsTarget() ? actor : nullptr;
}

BattleActor* BattleCardData::GetFixedTarget() {
  BattleActor* fixed = Attackable(fixedTarget);
  // A fixed target that is lost is forgotten for good, and the squad chooses for itself again.
  if (!fixed) fixedTarget = -1;
  return fixed;
}

// Only reads the present choice and drops it when it is lost. Unlike GetAndSetLockedTarget it
// doesn't ask whether the target is still on the alert list.
BattleActor* BattleCardData::GetLockedTarget() {
  if (BattleActor* fixed = GetFixedTarget()) return fixed;
  BattleActor* locked = Attackable(lockedTarget_);
  if (!locked) lockedTarget_ = -1;
  return locked;
}

BattleActor* BattleCardData::GetAlertTarget() {
  BattleActor* locked = GetLockedTarget();
  return locked ? locked : First(alertTargetList, IsAny);
}

// A fixed target overrules everything. Otherwise the locked one counts only while it is on the
// alert list, and ChooseTarget may keep it or prefer another.
BattleActor* BattleCardData::GetAndSetLockedTarget() {
  if (BattleActor* fixed = GetFixedTarget()) return fixed;
  BattleActor* locked = Contains(alertTargetList, lockedTarget_) ? Attackable(lockedTarget_) : nullptr;
  BattleActor* target = ChooseTarget(locked);
  if (!target) {
    lockedTarget_ = -1;
  } else if (target != locked) {
    // Only for a new target, so that a squad that keeps its target also keeps its attackIndex_,
    // and with it its side of approach.
    SetLockedTarget(*target);
  }
  return target;
}

// The order is: an egg, the locked target, the nearest of the first priority group, a unit within
// reach, a unit that is merely seen. A base comes up here only through the priority groups or as
// the locked target.
BattleActor* BattleCardData::ChooseTarget(BattleActor* locked) const {
  if (BattleActor* egg = First(alertTargetList, IsEgg)) return egg;
  BattleActor* inReach = First(fireTargetList, IsUnit);
  if (locked) {
    // Behind a tank that halts they don't go to him, so whom they can hit comes first.
    const BattleUnitActor* captain = Captain();
    const bool rests = captain && captain->curStrategy() == E_SOILDER_STRATEGY::IDLE;
    // The lock gives way only if the captain idles, the locked target is out of reach and another
    // unit is within it.
    return rests && inReach && !IsInFireTargetList(locked->actorId) ? inReach : locked;
  }
  if (BattleActor* preferred = FirstByPriority()) return preferred;
  return inReach ? inReach : First(alertTargetList, IsUnit);
}

BattleActor* BattleCardData::GetBuildingOrBaseTargetActor() const { return First(fireTargetList, IsBase); }

BattleActor* BattleCardData::GetTargetActor() {
  // A fixed target out of reach gives null, even if others could be hit.
  if (BattleActor* fixed = GetFixedTarget()) return IsInFireTargetList(fixed->actorId) ? fixed : nullptr;
  BattleActor* locked = GetAndSetLockedTarget();
  // Bases in reach are the last resort, when nothing else was chosen.
  return locked ? locked : GetBuildingOrBaseTargetActor();
}

// The list's order decides: the earliest entry that can be attacked and is wanted, not the
// nearest.
BattleActor* BattleCardData::First(const std::vector<int>& seen, bool (*isWanted)(const BattleActor&)) const {
  for (const int id : seen) {
    BattleActor* actor = Attackable(id);
    if (actor && isWanted(*actor)) return actor;
  }
  return nullptr;
}

// The nearest one of the first group of which somebody is seen.
BattleActor* BattleCardData::FirstByPriority() const {
  const BattleUnitActor* captain = Captain();
  // Groups are tried in order. A far target of the first group beats a near one of the second, as
  // distance counts only within a group.
  for (const auto& group : AttackPriorityList) {
    std::vector<BattleActor*> candidates;
    for (const int id : alertTargetList) {
      BattleActor* actor = Attackable(id);
      if (actor && IsInPriorityList(*actor, group)) candidates.push_back(actor);
    }
    // Nearness is measured from the captain; without him there is no preference.
    if (captain && !candidates.empty()) return captain->GetNearestActor(candidates);
  }
  return nullptr;
}

bool BattleCardData::IsInPriorityList(const BattleActor& actor,
                                      const std::vector<E_SOLDIERSECONDTYPE>& group) {
  // The zero value in a group stands for a base. Eggs and breakable buildings match no group.
  constexpr E_SOLDIERSECONDTYPE aBase{};
  const BattleUnitActor* unit = actor.AsUnit();
  if (!unit && !IsBase(actor)) return false;
  return Contains(group, unit ? unit->soliderModelData.secondType : aBase);
}

void BattleCardData::SetLockedTarget(BattleActor& target) {
  lockedTarget_ = target.actorId;
  // The target's list gives the squad its index, from which GetMoveAlertPosition takes the side to
  // come from. For a building the old index stays.
  if (BattleUnitActor* unit = target.AsUnit()) attackIndex_ = unit->AddToAttackSelfList(*this);
}

BattleUnitActor* BattleCardData::GetOtherGroupAlertTarget() const {
  for (const int id : alertTargetList) {
    BattleUnitActor* unit = battle_.actors.GetUnit(id);
    // Passes over units of this same squad; squads of medics are left out below.
    if (!unit || unit->IsDead() || unit->squad.itemId == itemId) continue;
    if (unit->squad.aiData.AIType != AITYPE::MEDIC) return unit;
  }
  return nullptr;
}

// ---- Formation and way ----

const std::vector<host::Vec2>& BattleCardData::GetMoveFormation() const {
  return attackFormationExpiryTime_ > host::GameTime() ? aiData.teamPos2 : aiData.teamPos1;
}

void BattleCardData::UpdateAttackformationRemainTime() {
  // Each call starts the interval anew. Until it runs out the squad uses teamPos2, afterwards
  // teamPos1 again.
  attackFormationExpiryTime_ = host::GameTime() + formationInterval_;
}

// Places turn with the captain, and count from the next one when he falls, but who fires stays where he is.
// Whoever finds him in his place leaves it to him and takes the other's. Beside a wall both may have the same
// ground: who stands in his own place is in nobody's way.
host::Vec2 BattleCardData::TakeFormationPlace(const BattleUnitActor& unit,
                                              const std::vector<host::Vec2>& formation) {
  constexpr double near = 0.4;
  if (formation.empty()) return host::Vec2(0);
  // A reference into formationData_, so the swap below changes the stored slot itself.
  int& own = GetSoilderFormationIndex(unit);
  const host::Vec2 place = PlaceOf(own, formation);
  const BattleUnitActor* captain = Captain();
  if (!captain) return place;
  // A formation's y is the captain's forward axis z.
  const host::Vec3 point = captain->sprite.ToWorld({place.x, 0, place.y});
  for (auto& [id, slot] : formationData_) {
    const BattleUnitActor* other = battle_.actors.GetUnit(id);
    // Who is moving will leave the spot anyway and is no reason to swap.
    if (!other || other == &unit || other->IsMoving()) continue;
    const host::Vec3 way = other->Position() - point;
    // Height is left out, so a slope doesn't make a place look free.
    if (way.x * way.x + way.z * way.z > near * near) continue;
    if (other->IsMoveToFollowTargetPosition(captain, PlaceOf(slot, formation), near)) continue;
    // If this soldier has slot 2 and one with slot 5 stands there, this one goes to 5 and the
    // other now owns 2 without a step.
    std::swap(own, slot);
    return PlaceOf(own, formation);
  }
  return place;
}

// Who finds none free stands in a second formation behind the first, and so on.
host::Vec2 BattleCardData::PlaceOf(int slot, const std::vector<host::Vec2>& formation) {
  constexpr double gap = 2;
  // Slots count from 1. In a formation of four, slot 6 is place 5: position 1 of the second block.
  // With y from -3 to 1 that block stands 4 + 2 = 6 further back. The formation must not be empty.
  const auto place = std::size_t(slot) - 1, size = formation.size();
  const auto [rear, front] = std::ranges::minmax(formation, {}, &host::Vec2::y);
  return formation[place % size] - host::Vec2(0, double(place / size) * (front.y - rear.y + gap));
}

// A slot is held while its soldier lives and doesn't lead.
int& BattleCardData::GetSoilderFormationIndex(const BattleUnitActor& unit) {
  const auto held = formationData_.find(unit.actorId);
  if (held != formationData_.end()) return held->second;
  // Takes the lowest free number: with 1, 2 and 4 held it is 3, so gaps left by the fallen are
  // filled first.
  int slot = 1;
  const auto isTaken = [&] {
    return std::ranges::any_of(formationData_, [&](const auto& known) { return known.second == slot; });
  };
  while (isTaken()) ++slot;
  return formationData_[unit.actorId] = slot;
}

// Squads come at a target from different sides. Who is on his way to a point within range keeps to it: past
// an obstacle the next one could lead him back.
host::Vec3 BattleCardData::GetMoveAlertPosition(const BattleUnitActor& unit,
                                                const BattleActor& target) const {
  constexpr double degree = std::numbers::pi / 180;
  const host::Vec3 from = unit.Position(), goal = target.Position(), way = goal - from;
  const double distance = glm::length(way), range = unit.attackRange;
  // Vehicles, and whoever is within range, get the target's own position. Past this line distance
  // exceeds range, which the square root below needs.
  if (!unit.IsInfantry() || distance <= range) return goal;
  const auto& known = unit.Destination();
  if (known && !unit.IsArrivingDestination() && glm::distance(*known, goal) <= range) return *known;
  // The angle at which a line from the unit just touches the circle of its range around the
  // target, less one degree. At distance 20 and range 10 that is 30 - 1 = 29.
  const double half = Atan2(range, std::sqrt(distance * distance - range * range)) / degree - 1;
  // With 29 the indexes 0, 1 and 2 turn the way by -29, about -9.7 and about 9.7 degrees; index 3
  // is like 0 again.
  const double angle = (attackIndex_ % 3 * half * 2 / 3 - half) * degree;
  const double sine = Sin(angle), cosine = Cos(angle);
  const host::Vec3 aside(way.x * cosine + way.z * sine, way.y, way.z * cosine - way.x * sine);
  const auto point = host::SamplePosition(from + aside, 1);
  // Turning keeps the length of the way, so the point can miss the range or have no ground near
  // it. Then the target itself is the goal.
  return point && glm::distance(*point, goal) <= range ? *point : goal;
}

void BattleCardData::SetSharedTank(const BattleUnitActor* tank) {
  // Null or a dead tank clears the shield. One that dies later is still returned by TankShield
  // until it is removed.
  tankShield_ = tank && !tank->IsDead() ? tank->actorId : -1;
}

BattleUnitActor* BattleCardData::TankShield() const { return battle_.actors.GetUnit(tankShield_); }

BattleCardData* BattleCardDataMgr::CreateBattleCardData(const BattleCardData::Made& made) {
  const AIInfo* ai = The<AIListInfo>().Get(made.aiId);
  if (!ai) {
    LogError("AI data not found AI_Id：cardId=" + made.CardUID + " AIId=" + made.aiId);
    return nullptr;
  }
  auto& squad = battleCardDataList_[made.itemId];
  // A second squad with the same itemId replaces and destroys the first, so pointers to that one
  // end here. With an unknown AI the old squad stays untouched.
  squad = std::make_unique<BattleCardData>(battle_, made, *ai);
  return squad.get();
}

BattleCardData* BattleCardDataMgr::GetBattleCardData(int itemId) const {
  // Looked up with find, because operator[] would leave an empty entry for an unknown id.
  const auto found = battleCardDataList_.find(itemId);
  return found != battleCardDataList_.end() ? found->second.get() : nullptr;
}

}  // namespace game
