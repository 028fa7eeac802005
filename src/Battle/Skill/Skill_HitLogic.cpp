/*
 * Carries out what a skill does when it starts or strikes. HitLogic is the centre: it settles the
 * place, hits whoever the shape covers, adds buffs and then starts the combined skill, which comes
 * back through RunTypeLogic and may bring along another. A Chain remembers the skills passed on
 * the way and stops them from running in a circle. Explosions must be shown before their hits,
 * since BoomEffectByPos notes the point from which Skill_Damage later throws the dead.
 * SetBoomExplosionEx stands apart: it deals a given damage around a place without any skill.
 */
#include "Battle/Skill/Skill_HitLogic.h"

#include <algorithm>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/Skill_Damage.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "host/Ground.h"
#include "host/Presentation.h"

namespace game {

namespace {

// A skill with those that brought it along.
struct Chain {
  // Each link lies on the stack of a HitLogic call that is still running, so the pointers stay
  // valid without ownership. If A brings B and B brings A, the chain at B holds B and A, and Has
  // finds A.
  const ArmSkill* skill;
  const Chain* before;

  bool Has(const std::string& id) const { return skill->id == id || (before && before->Has(id)); }
};

void RunTypeLogic(BattleScene& battle, ActorSkill skill, const Chain* before);

// ---- Whom it reaches ----

void AddHitEffect(const ActorSkill& skill, const BattleUnitActor& unit) {
  const auto& effects = skill.skillData->hitEffects;
  // Types count from 1. A type of 0 wraps round to a huge index and fails the size test like one
  // beyond the end.
  const std::size_t type = std::size_t(unit.avatarData.type) - 1;
  if (type >= effects.size() || !effects[type]) return;
  Random& random = unit.battle.BattleRandom;
  // Drawn one after the other, x before z. As arguments of a single call their order would be
  // open, and the same random numbers could give another place.
  const double x = random.Between(-1, 1), z = random.Between(-1, 1);
  unit.battle.battleEffects.InitById(*effects[type], unit.hitPosTransform.Position() + host::Vec3(x, 0, z),
                                     skill.startRot, E_SKILL_EFFECT_TYPE::HIT_EFFECT);
}

// A rectangle shows no sparks.
void Hit(const ActorSkill& skill, BattleActor& actor) {
  BattleUnitActor* unit = actor.AsUnit();
  if (!unit) return actor.SetHealthAfterTrigger(skill.HarmToBuildings());
  Skill_Damage(skill, *unit);
  if (skill.skillData->shape != HITRAGETYPE::RECTANGLE) AddHitEffect(skill, *unit);
}

std::vector<int> ActorsInCircle(const BattleScene& battle, const ActorSkill& skill,
                                const host::Vec3& center) {
  const double radius = std::max(0., skill.skillData->reach);
  if (battle.DEBUG_ON) host::GameDebug::DrawCircle(center, radius);
  return host::ActorIdentifyMgr::GetActorListBySphere(center, radius, skill.GetTargetLayerMask());
}

// These two lie before the caster, wherever the skill has struck.
std::vector<int> ActorsInSector(const BattleUnitActor& caster, const ActorSkill& skill) {
  const host::Vec3 origin = caster.Position(), forward = caster.sprite.Forward();
  const double radius = caster.attackRange + caster.attackDeviation + skill.skillData->reach;
  const double angle = skill.skillData->width;
  if (caster.battle.DEBUG_ON) host::GameDebug::DrawSector(origin, forward, radius, 0, 2 * angle);
  return host::ActorIdentifyMgr::GetActorListBySector(origin, forward, angle, radius,
                                                      skill.GetTargetLayerMask());
}

std::vector<int> ActorsInRect(const BattleUnitActor& caster, const ActorSkill& skill) {
  const host::Vec3 origin = caster.Position(), forward = caster.Turret().Forward();
  const double length = caster.attackRange + caster.attackDeviation + skill.skillData->reach;
  const double width = skill.skillData->width;
  if (caster.battle.DEBUG_ON) host::GameDebug::DrawRect(origin, width, length, forward);
  return host::ActorIdentifyMgr::GetActorListByRect(origin, forward, width, length,
                                                    skill.GetTargetLayerMask());
}

std::vector<int> ActorsInReach(const BattleScene& battle, const ActorSkill& skill,
                               const host::Vec3& position) {
  const HITRAGETYPE shape = skill.skillData->shape;
  if (shape == HITRAGETYPE::CIRCLE) return ActorsInCircle(battle, skill, position);
  const BattleUnitActor* caster = battle.actors.GetUnit(skill.user);
  // Sector and rectangle start at the caster, so without a living one they reach nobody. A circle
  // needs no caster and still strikes after his death.
  if (!caster || caster->IsDead()) return {};
  if (shape == HITRAGETYPE::SECTOR) return ActorsInSector(*caster, skill);
  if (shape == HITRAGETYPE::RECTANGLE) return ActorsInRect(*caster, skill);
  return {};
}

void HitByShape(BattleScene& battle, const ActorSkill& skill, BattleActor* target,
                const host::Vec3& position) {
  if (skill.skillData->shape == HITRAGETYPE::POINT) {
    if (target && skill.FitsCamp(*target)) Hit(skill, *target);
    return;
  }
  for (const int id : ActorsInReach(battle, skill, position)) {
    BattleActor* actor = battle.actors.GetActor(id);
    if (actor && !actor->IsDead() && IsSkillArmyType(*skill.skillData, *actor)) Hit(skill, *actor);
  }
}

// ---- What it brings along ----

const ArmSkill* CombinedSkill(const ArmSkill& skill) {
  return skill.combinedSkill ? The<ArmySkillData>().Get(*skill.combinedSkill) : nullptr;
}

// The copy keeps the caster and his attack values. The old throwing point is dropped, or someone
// killed by a combined skill without an explosion effect could be thrown from the place of the
// skill before.
ActorSkill SetCombineSkillData(const ActorSkill& skill, const ArmSkill& combined, int target,
                               const host::Vec3& position) {
  ActorSkill next = skill;
  next.skillData = &combined;
  next.skillType = E_SKILLTYPE::None;
  next.target = target;
  next.startPos = next.endPos = position;
  next.rigidbodyForcePoint.reset();
  return next;
}

void Skill_CombineLogic(BattleScene& battle, const ActorSkill& skill, int target, const host::Vec3& position,
                        const Chain& chain) {
  const ArmSkill* combined = CombinedSkill(*skill.skillData);
  if (!combined) return;
  if (chain.Has(combined->id)) return LogWarning("skill " + combined->id + " combines with itself");
  RunTypeLogic(battle, SetCombineSkillData(skill, *combined, target, position), &chain);
}

void BoomEffectByPos(BattleScene& battle, ActorSkill& skill, const host::Vec3& position) {
  const ArmSkill& row = *skill.skillData;
  if (!row.missileEffect) throw Fault("skill effect is nil,skillID:" + row.id);
  // Set first to the aimed place, so that there is a throwing point even when no effect can be
  // made; with an effect, its own position replaces it.
  skill.rigidbodyForcePoint = skill.endPos;
  BattleEffectActor* effect = battle.battleEffects.InitById(*row.missileEffect, position, skill.startRot);
  if (!effect) return;
  skill.rigidbodyForcePoint = position;
  effect->PlaySound();
  effect->InstanceBoomMark(skill.endPos);
}

// On the ground.
void BoomEffect(BattleScene& battle, ActorSkill& skill) {
  constexpr double anywhere = 1000;
  host::Vec3 position = skill.startPos;
  if (const auto ground = host::SamplePosition(position, anywhere)) position.y = ground->y;
  BoomEffectByPos(battle, skill, position);
}

void HitLogic(BattleScene& battle, const ActorSkill& skill, int targetId, host::Vec3 position,
              const Chain* before) {
  BattleActor* target = battle.actors.GetActor(targetId);
  if (target) position = target->Position();
  // A damageRatio of 0 skips the hits, yet buffs and the combined skill still follow.
  if (skill.skillData->damageRatio != 0) HitByShape(battle, skill, target, position);
  Skill_AddBuff(battle, skill, targetId);
  Skill_CombineLogic(battle, skill, targetId, position, {skill.skillData, before});
}

// The skill comes by value because BoomEffect writes the throwing point into it for the hits that
// follow. DIRECT strikes where the skill ends, BOOM where it starts.
void RunTypeLogic(BattleScene& battle, ActorSkill skill, const Chain* before) {
  if (skill.skillData->playType == SKILLPLAYTYPE::DIRECT)
    return HitLogic(battle, skill, skill.target, skill.endPos, before);
  if (skill.skillData->playType != SKILLPLAYTYPE::BOOM) return;
  BoomEffect(battle, skill);
  HitLogic(battle, skill, skill.target, skill.startPos, before);
}

}  // namespace

void RunTypeLogic(BattleScene& battle, const ActorSkill& skill) { RunTypeLogic(battle, skill, nullptr); }

void Skill_HitLogic(BattleScene& battle, const ActorSkill& skill, int target, const host::Vec3& position) {
  HitLogic(battle, skill, target, position, nullptr);
}

void Skill_HitLogic4Building(BattleScene& battle, const ActorSkill& skill, BattleActor& building) {
  const ArmSkill* combined = CombinedSkill(*skill.skillData);
  if (!combined || combined->playType != SKILLPLAYTYPE::BOOM) return;
  // HitLogic is left out, so nobody is hurt and the chain goes no further. The effect appears at
  // the building's own height, not at one sampled from the ground.
  ActorSkill explosion = SetCombineSkillData(skill, *combined, building.actorId, building.Position());
  BoomEffectByPos(battle, explosion, building.Position());
}

void Skill_AddBuff(BattleScene& battle, const ActorSkill& skill, int target) {
  // The target must still be there even for buffs meant for the caster. A building passes this
  // test, so a SELF buff reaches the caster while one for the target finds no unit and is left
  // out.
  if (!battle.actors.GetActor(target)) return;
  for (const ArmSkill::Buff& buff : skill.skillData->buffs) {
    const int holder = buff.target == SoldierBuffEffectType::SELF ? skill.user : target;
    if (BattleUnitActor* unit = battle.actors.GetUnit(holder)) unit->buffManager.AddBuff(buff.id);
  }
}

std::vector<BattleUnitActor*> LivingUnitsAround(const BattleScene& battle, const host::Vec3& place,
                                                double radius, int layerMask) {
  std::vector<BattleUnitActor*> units;
  for (const int id : host::ActorIdentifyMgr::GetActorListBySphere(place, radius, layerMask)) {
    BattleUnitActor* unit = battle.actors.GetUnit(id);
    if (unit && !unit->IsDead()) units.push_back(unit);
  }
  return units;
}

void SetBoomExplosionEx(BattleScene& battle, const host::Vec3& center, double radius, int layerMask,
                        double damage) {
  if (battle.DEBUG_ON) host::GameDebug::DrawCircle(center, radius);
  // The list is complete before the first damage falls, and distance does not matter: with a
  // damage of 50, a unit at the edge is dealt as much as one at the centre.
  for (BattleUnitActor* unit : LivingUnitsAround(battle, center, radius, layerMask)) {
    Skill_Damage_SetCurrHealth(*unit, damage);
    if (unit->currhealth <= 0) Dead_Bomb(*unit, center, radius);
  }
}

}  // namespace game
