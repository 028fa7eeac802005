/*
 * Gives each medic a patient, sends him there and lets him heal until the patient is whole, dead
 * or out of reach. What binds them is the patient's id in medic.target, -1 for none:
 * AI_Node_Medical_IsFoundHurtSoilder sets it, and the later leaves read it through Patient, which
 * clears it when it no longer holds. Other leaves see to the medic's own wounds and to the walk
 * behind another squad.
 */
#include <glm/geometric.hpp>

#include "Battle/AI/AI_Node_Debug.h"
#include "Battle/AI/AI_Nodes.h"

namespace game {

using enum BTreeNodeStatus;
using enum E_SOILDER_STRATEGY;

namespace {

bool IsHurt(const BattleUnitActor& unit) { return !unit.IsDead() && unit.currhealth < unit.health; }

// Nobody once he is dead or whole; then the medic is free for the next one.
BattleUnitActor* Patient(BattleUnitActor& medic) {
  BattleUnitActor* patient = medic.battle.actors.GetUnit(medic.target);
  if (patient && IsHurt(*patient)) return patient;
  medic.target = -1;
  return nullptr;
}

bool IsInReach(const BattleUnitActor& medic, const BattleUnitActor& patient) {
  return medic.IsWithinRangePoint(patient.Position(), medic.attackRange);
}

// Others can be in the squad, too. What strikes an area passes by whom it isn't meant for.
bool CanHeal(const BattleUnitActor& medic, const BattleUnitActor& patient) {
  const ArmSkill& skill = medic.skillManager.CommonSkill();
  if (skill.camp == SKILL_TARGETTYPE::ENEMY) return false;
  return skill.shape == HITRAGETYPE::POINT || IsSkillArmyType(skill, patient);
}

// Only medics of the same squad are asked, so two squads may choose the same patient.
bool IsPatient(const BattleUnitActor& unit, const BattleCardData& squad) {
  return std::ranges::any_of(squad.soldierList, [&](int id) {
    const BattleUnitActor* medic = unit.battle.actors.GetUnit(id);
    return medic && medic->target == unit.actorId;
  });
}

// The nearest one who has no medic yet, -1 for none.
int FindPatient(const BattleUnitActor& medic) {
  int nearest = -1;
  double way = 0;
  for (const int id : medic.squad.alertTargetList) {
    const BattleUnitActor* unit = medic.battle.actors.GetUnit(id);
    if (!unit || unit == &medic || !IsHurt(*unit) || !CanHeal(medic, *unit)) continue;
    if (IsPatient(*unit, medic.squad)) continue;
    const double distance = glm::distance(unit->Position(), medic.Position());
    // At equal distance the earlier one in the list stays: 7, 4, 4 gives the second.
    if (nearest >= 0 && distance >= way) continue;
    nearest = id;
    way = distance;
  }
  return nearest;
}

// The value of afterwards counts only on the tick that orders the healing. In cooldown the answer
// is BTree_Running, so the medic waits for his skill instead of leaving.
BTreeNodeStatus Heal(BattleUnitActor& medic, const BattleActor& patient, BTreeNodeStatus afterwards) {
  medic.battle.events.ActorStopMove(medic);
  const bool hasToWait = medic.skillManager.IsCD();
  if (!hasToWait) {
    medic.battle.events.ActorReleaseSkill(medic, patient);
  } else if (medic.IsMoving()) {
    medic.SetState(E_BATTLE_ACTOR_STATE::IDLE);
  }
  return Get_AI_Node_ReturnParam(medic, hasToWait ? BTree_Running : afterwards, "[Target:{}]", patient);
}

}  // namespace

// One medic shares out the patients of them all.
BTreeNodeStatus AI_Node_Medical_IsFoundHurtSoilder(BattleUnitActor& medic) {
  for (const int id : medic.squad.soldierList) {
    BattleUnitActor* member = medic.battle.actors.GetUnit(id);
    // Who has a target keeps it. A new one is stored before the next member looks, so FindPatient
    // doesn't give the same patient to two of them.
    if (member && member->target < 0) member->target = FindPatient(*member);
  }
  return If(medic.target >= 0);
}

BTreeNodeStatus AI_Node_Medical_MoveToTarget(BattleUnitActor& medic) {
  const BattleUnitActor* patient = Patient(medic);
  // {0, 0} leads to the patient himself, but AI_Node_Medical_IsArrivedTargetPosition stops the
  // walk as soon as he is within attackRange.
  if (patient && !IsInReach(medic, *patient)) medic.battle.events.MoveToFollowTarget(medic, *patient, {0, 0});
  return If(patient);
}

// A stun ends his walk, so he is sent again and again.
BTreeNodeStatus AI_Node_Medical_IsArrivedTargetPosition(BattleUnitActor& medic) {
  const BattleUnitActor* patient = Patient(medic);
  if (!patient) return BTree_Failed;
  if (!IsInReach(medic, *patient)) {
    medic.battle.events.MoveToFollowTarget(medic, *patient, {0, 0});
    return BTree_Running;
  }
  medic.SetStrategy(Fire);
  medic.battle.events.ActorStopMove(medic);
  medic.SetState(E_BATTLE_ACTOR_STATE::IDLE);
  return BTree_Success;
}

BTreeNodeStatus AI_Node_Medical_HealTarget(BattleUnitActor& medic) {
  const BattleUnitActor* patient = Patient(medic);
  if (!patient) return BTree_Failed;
  // BTree_Running keeps him here for one healing after another, until the patient is gone or out
  // of reach.
  if (IsInReach(medic, *patient)) return Heal(medic, *patient, BTree_Running);
  medic.SetStrategy(Begin);
  medic.target = -1;
  return Get_AI_Node_ReturnParam(medic, BTree_Success, "Target Not InFireTargetList");
}

BTreeNodeStatus AI_Node_Medical_IsSelfHurt(BattleUnitActor& medic) {
  return If(IsHurt(medic) && CanHeal(medic, medic));
}

BTreeNodeStatus AI_Node_Medical_HealSelf(BattleUnitActor& medic) {
  // One order is enough here: success lets the walk go on, so he isn't held until he is whole.
  return IsHurt(medic) ? Heal(medic, medic, BTree_Success) : BTree_Success;
}

BTreeNodeStatus AI_Node_Medical_IsFoundOthers(BattleUnitActor& medic) {
  return If(medic.squad.GetOtherGroupAlertTarget());
}

// Where the other squad rests or fights, they rest. Who fights turns round, and they don't run about him.
BTreeNodeStatus AI_Node_Medical_FollowTeam(BattleUnitActor& medic) {
  if (!medic.IsCaptain()) return AI_Node_Move_AutoNav(medic);
  const BattleUnitActor* leader = medic.squad.GetOtherGroupAlertTarget();
  if (!leader) return BTree_Failed;
  // 5.1 is the 5 of the place behind the leader plus the tolerance of 0.1. If the leader turns
  // round, that place jumps to his other side, up to 10 away, but a medic who stands 5 from him
  // still counts as near.
  const bool isNear = medic.IsWithinRangePoint(leader->Position(), 5.1) ||
                      medic.IsMoveToFollowTargetPosition(leader, {0, -5}, 0.1);
  if (!leader->IsMoving() && isNear) return AI_Node_Idle(medic);
  medic.battle.events.MoveToTargetPos(medic, leader->GetPositionAtBackOfTarget());
  return BTree_Success;
}

}  // namespace game
