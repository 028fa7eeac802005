#include <algorithm>
#include <glm/geometric.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

// Whom a unit sees, and how a tank covers a squad.
namespace game {

void BattleUnitActor::SetColliderBoxEnabled(bool on) {
  if (on) {
    actorComponent_.EnableAlertAttackIdentifyRange();
  } else {
    actorComponent_.DisableAlertAttackIdentifyRange();
  }
}

void BattleUnitActor::AddToFireTargetList(int id) {
  if (!Sighted(id)) return;
  squad.AddToFireTargetList(id);
  if (squad.isStayFire) AddToAlertList(id);
}

void BattleUnitActor::RemoveFromFireTargetList(int id) {
  if (squad.isStayFire) RemoveFromAlertList(id);
  if (IsCaptain()) squad.RemoveFromFireTargetList(id);
}

void BattleUnitActor::AddToAlertList(int id) {
  const BattleActor* actor = Sighted(id);
  if (!actor || (actor->AsUnit() && !IsSkillArmyType(skillManager.CommonSkill(), *actor))) return;
  squad.AddToAlertList(id);
}

// Who has seen a base goes there, even if his way round a wall leads out of its sight.
void BattleUnitActor::RemoveFromAlertList(int id) {
  const BattleActor* actor = battle.actors.GetActor(id);
  const bool isBase = actor && actor->battleActorType == E_BATTLE_ACTOR_TYPE::BASE_BUILDING;
  if (IsCaptain() && !isBase) squad.RemoveFromAlertList(id);
}

// Null for whoever doesn't matter to its squad.
const BattleActor* BattleUnitActor::Sighted(int id) const {
  const BattleActor* actor = IsCaptain() && !IsDead() ? battle.actors.GetActor(id) : nullptr;
  return actor && !actor->IsDead() && FilterTarget(*actor) ? actor : nullptr;
}

// Medics look for their own camp, all others for enemies of their side. What belongs to nobody is the
// player's target alone.
bool BattleUnitActor::FilterTarget(const BattleActor& actor) const {
  if (squad.aiData.AIType == AITYPE::MEDIC) return actor.camp == camp;
  if (!actor.camp) return camp == E_CAMP::PLAYER;
  return (actor.camp == E_CAMP::ENEMY) != (camp == E_CAMP::ENEMY);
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

// A tank takes the first squad of infantry near it that follows tanks and has none yet. One whose own squad
// follows others covers nobody, or they could follow each other.
void BattleUnitActor::UpdateSoldierSharedTank() {
  if (avatarData.type != E_SOLDIERTYPE::TANK || !avatarData.coversInfantry || IsDead()) return;
  if (squad.FollowsTanks() || squad.aiData.AIType == AITYPE::MEDIC) return RemoveShieldTargetGroup();
  const BattleCardData* covered = battle.battleCardDataMgr.GetBattleCardData(shieldTargetCardGroup_);
  if (covered && covered->FollowsTanks()) return;
  RemoveShieldTargetGroup();
  for (const auto& unit : battle.actors.Units()) {
    if (unit->camp != camp || !unit->IsInfantry() || unit->IsDead() || !unit->squad.FollowsTanks()) continue;
    if (unit->squad.TankShield() || glm::distance(unit->Position(), Position()) > alertRage) continue;
    unit->squad.SetSharedTank(this);
    shieldTargetCardGroup_ = unit->squad.itemId;
    return;
  }
}

void BattleUnitActor::RemoveShieldTargetGroup() {
  const int group = std::exchange(shieldTargetCardGroup_, -1);
  if (BattleCardData* covered = battle.battleCardDataMgr.GetBattleCardData(group))
    covered->SetSharedTank(nullptr);
}

}  // namespace game
