#include <algorithm>
#include <glm/geometric.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

// Whom a unit sees, and how a tank covers a squad.
namespace game {

namespace {

bool Has(const std::vector<int>& actors, int actor) {
  return std::ranges::find(actors, actor) != actors.end();
}

}  // namespace

void BattleUnitActor::SetColliderBoxEnabled(bool on) {
  if (on) {
    actorComponent_.EnableAlertAttackIdentifyRange();
  } else {
    actorComponent_.DisableAlertAttackIdentifyRange();
  }
}

void BattleUnitActor::AddToFireTargetList(int id) {
  const BattleActor* actor = IsDead() ? nullptr : battle.actors.GetActor(id);
  if (!actor || actor->IsDead() || !FilterTarget(*actor) || Has(targetList_, id)) return;
  targetList_.push_back(id);
  squad.AddToFireTargetList(id);
  if (squad.isStayFire) AddToAlertList(id);
}

void BattleUnitActor::RemoveFromFireTargetList(int id) {
  if (squad.isStayFire) RemoveFromAlertList(id);
  if (std::erase(targetList_, id)) squad.RemoveFromFireTargetList(id);
}

void BattleUnitActor::AddToAlertList(int id) {
  const BattleActor* actor = IsDead() ? nullptr : battle.actors.GetActor(id);
  if (!actor || actor->IsDead() || !FilterTarget(*actor) || Has(alertList_, id)) return;
  if (actor->IsUnit() && !IsSkillArmyType(skillManager.CommonSkill(), *actor)) return;
  squad.AddToAlertList(id);
  alertList_.push_back(id);
}

void BattleUnitActor::RemoveFromAlertList(int id) {
  if (std::erase(alertList_, id)) squad.RemoveFromAlertList(id);
}

void BattleUnitActor::RemoveSelfTargetAndAlertList() {
  for (const int id : std::exchange(targetList_, {})) squad.RemoveFromFireTargetList(id);
  for (const int id : std::exchange(alertList_, {})) squad.RemoveFromAlertList(id);
}

// Medics look for their own camp, all others for enemies of their side.
bool BattleUnitActor::FilterTarget(const BattleActor& actor) const {
  if (squad.aiData.AIType == AITYPE::MEDIC) return actor.camp == camp;
  return !actor.camp || (actor.camp == E_CAMP::ENEMY) != (camp == E_CAMP::ENEMY);
}

int BattleUnitActor::AddToAttackSelfList(const BattleCardData& attacker) {
  const auto isWipedOut = [this](int id) {
    const BattleCardData* known = battle.battleCardDataMgr.GetBattleCardData(id);
    return !known || !known->HasLiveSolider();
  };
  const auto free = std::ranges::find_if(attackSelfList_, isWipedOut);
  const int place = int(free - attackSelfList_.begin()) + 1;
  if (free == attackSelfList_.end()) {
    attackSelfList_.push_back(attacker.itemId);
  } else {
    *free = attacker.itemId;
  }
  return place;
}

BattleActor* BattleUnitActor::GetNearestActor(const std::vector<BattleActor*>& actors) const {
  const auto distance = [this](const BattleActor* actor) {
    return glm::distance(actor->Position(), Position());
  };
  const auto nearest = std::ranges::min_element(actors, {}, distance);
  return nearest != actors.end() ? *nearest : nullptr;
}

// A tank takes the first squad of infantry near it that has no tank yet.
void BattleUnitActor::UpdateSoldierSharedTank() {
  if (avatarData.type != E_SOLDIERTYPE::TANK || !avatarData.coversInfantry || IsDead()) return;
  const BattleCardData* covered = battle.battleCardDataMgr.GetBattleCardData(shieldTargetCardGroup_);
  if (covered && covered->HasLiveSolider()) return;
  for (const auto& unit : battle.actors.Units()) {
    if (unit->camp != camp || !unit->IsInfantry() || unit->IsDead() || unit->squad.isStayFire) continue;
    if (unit->squad.TankShield() || glm::distance(unit->Position(), Position()) > alertRage) continue;
    unit->squad.SetSharedTank(this);
    shieldTargetCardGroup_ = unit->squad.itemId;
    return;
  }
}

void BattleUnitActor::RemoveShieldTargetGroup() {
  if (BattleCardData* covered = battle.battleCardDataMgr.GetBattleCardData(shieldTargetCardGroup_))
    covered->SetSharedTank(nullptr);
}

}  // namespace game
