/*
 * Owns the actors of a battle in two lists and finds them by id through a table of plain pointers.
 * Update serves units first, then buildings. Removal has two steps: RemoveActor empties the table
 * entry, and the end of Update destroys the units to which their id no longer leads. Until then a
 * removed unit is in the list but can't be looked up.
 */
#include "Battle/Actor/ActorManager.h"

#include <algorithm>

#include "Battle/Actor/BattleUnitActor.h"
#include "Framework/Guarded.h"

namespace game {

namespace {

constexpr int rangeSize = 10000, rangeCount = 10;
constexpr std::size_t travelStep = 4;  // units a frame

}  // namespace

ActorManager::ActorManager() : ranges_(rangeCount) {}
ActorManager::~ActorManager() = default;

BattleUnitActor& ActorManager::AddActor(std::unique_ptr<BattleUnitActor> unit) {
  Register(*unit);
  return *actorList_.emplace_back(std::move(unit));
}

BattleActor& ActorManager::AddActor(std::unique_ptr<BattleActor> building) {
  Register(*building);
  return *buildingList_.emplace_back(std::move(building));
}

void ActorManager::Register(BattleActor& actor) {
  // Id 20003 goes to range 2, place 3. An id of 100000 or more makes at() throw.
  auto& range = ranges_.at(std::size_t(actor.actorId / rangeSize));
  const auto place = std::size_t(actor.actorId % rangeSize);
  if (range.size() <= place) range.resize(place + 1);
  range[place] = &actor;
}

void ActorManager::RemoveActor(BattleUnitActor& unit) {
  ranges_[std::size_t(unit.actorId / rangeSize)][std::size_t(unit.actorId % rangeSize)] = nullptr;
  // The unit may be in the middle of its own update, so destroying it has to wait.
  hasRemoved_ = true;
}

BattleActor* ActorManager::GetActor(int id) const {
  // Ids that stand for nobody, such as -1, end here with null.
  if (id < 0 || id >= rangeSize * rangeCount) return nullptr;
  const auto& range = ranges_[std::size_t(id / rangeSize)];
  const auto place = std::size_t(id % rangeSize);
  return place < range.size() ? range[place] : nullptr;
}

BattleUnitActor* ActorManager::GetUnit(int id) const {
  BattleActor* actor = GetActor(id);
  return actor ? actor->AsUnit() : nullptr;
}

BattleUnitActor* ActorManager::GetEnemyActor() const {
  const auto first =
      std::ranges::find(actorList_, E_CAMP::ENEMY, [](const auto& unit) { return unit->camp; });
  return first != actorList_.end() ? first->get() : nullptr;
}

void ActorManager::Update() {
  // New units join behind the present ones and have to wait for the next frame.
  const std::size_t count = actorList_.size();
  // Bodies stay on some devices only, so they don't count for whose turn it is.
  const auto living =
      std::size_t(std::ranges::count_if(actorList_, [](const auto& unit) { return !unit->IsDead(); }));
  // With ten living units the turns go 0 to 3, 4 to 7, 8 to 9, and then start again at 0.
  if (living <= travelIndex_) travelIndex_ = 0;
  const std::size_t lastServed = std::min(living, travelIndex_ + travelStep);
  std::size_t turn = 0;
  for (std::size_t i = 0; i < count; ++i) {
    // Taken by index, because a unit added during an update can move the list's storage.
    BattleUnitActor& unit = *actorList_[i];
    Guarded([&] { unit.Update(); });
    // Asked after the update: who has just died uses up no turn.
    if (unit.IsDead()) continue;
    if (turn >= travelIndex_ && turn < lastServed) Guarded([&] { unit.IntervalUpdate(); });
    ++turn;
  }
  travelIndex_ = lastServed;
  for (const auto& building : buildingList_) Guarded([&] { building->Update(); });
  if (std::exchange(hasRemoved_, false))
    std::erase_if(actorList_, [this](const auto& unit) { return GetActor(unit->actorId) != unit.get(); });
}

void ActorManager::ClearAndDestoryAll() {
  // Everybody is disposed of before the first one is destroyed.
  for (const auto& unit : actorList_) Guarded([&] { unit->Dispose(); });
  for (const auto& building : buildingList_) Guarded([&] { building->Dispose(); });
  ranges_.assign(rangeCount, {});
  actorList_.clear();
  buildingList_.clear();
}

}  // namespace game
