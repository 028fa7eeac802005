/*
 * Applies one skill at once: a buff for the caster, a hit on the target alone, or a search in a
 * sphere around the target whose finds are filtered by camp and kind. Hits take their size from
 * GetDamage; healing goes through the same ApplyHpDamage with a negative amount.
 */
#include "Spare/SoldierSkillLogic.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/TargetLayers.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "host/Numbers.h"

namespace game {

namespace {

double GetDamage(const BattleUnitActor& caster, const BattleActor& target, const SoldierSkillInfo& skill) {
  const double ratio = skill.DamageRatio / 100;
  // The ratio can count twice: an attack of 100 with 50 percent becomes 150 when increased, and a
  // burn then does 150 * 0.5 = 75.
  const double attack = caster.attack * (skill.attackIncreased ? ratio + 1 : 1);
  switch (skill.Hurt_type) {
    case SoldierSkillInfo::Normal:
      return attack * ratio *
             getPublicVariable(target.defense < attack ? "cri_damage_rate" : "damage_reduction_rate") / 100;
    case SoldierSkillInfo::Burn: return attack * ratio;
    case SoldierSkillInfo::Explosion:
      // The resistance comes off before the ratio, which scales the minimum as well.
      return std::max(attack - target.explosionResist, getPublicVariable("min_explode_damage")) * ratio;
    default: return 0;
  }
}

// A cone 30 degrees wide.
bool IsBefore(const BattleUnitActor& caster, const BattleActor& actor) {
  const host::Vec3 way = actor.Position() - caster.Position();
  // 15 degrees to each side, as long as Forward has length 1. Multiplying by the length instead of
  // dividing lets an actor on the caster's own spot pass.
  return glm::dot(caster.sprite.Forward(), way) >= Cos(glm::radians(15.)) * glm::length(way);
}

bool Heals(const SoldierSkillInfo& skill, const BattleActor& actor) {
  const BattleUnitActor* unit = actor.AsUnit();
  // One heal is for infantry and the other for the remaining units; an actor that is no unit gets
  // neither.
  return unit && unit->IsInfantry() == (skill.damageType == SoldierSkillInfo::E_TEAMHEAL_SOLDIER);
}

}  // namespace

void SoldierSkillLogic_SetSoldierSkillDamage(BattleUnitActor& caster, BattleActor& target,
                                             const SoldierSkillInfo& skill) {
  using enum SoldierSkillInfo::Type;
  if (skill.damageType == E_NONE) return;
  if (skill.damageType == E_SELFBUFF) return caster.buffManager.AddBuff(skill.buffID);
  if (skill.damageType == E_DIRECT) return target.ApplyHpDamage(GetDamage(caster, target, skill));

  const bool isHeal = skill.damageType == E_TEAMHEAL_SOLDIER || skill.damageType == E_TEAMHEAL_VECHILE;
  for (const int id : host::ActorIdentifyMgr::GetActorListBySphere(target.Position(), skill.damageRadius,
                                                                   ownLayer | enemyLayer)) {
    BattleActor* actor = caster.battle.actors.GetActor(id);
    // The search covers both sides, so the camp decides here: a heal keeps the caster's own, a hit
    // the others.
    if (!actor || isHeal != (actor->camp == caster.camp)) continue;
    if (isHeal) {
      if (Heals(skill, *actor)) actor->ApplyHpDamage(-caster.attack);
    } else if (skill.damageType != E_SECTOR || IsBefore(caster, *actor)) {
      actor->ApplyHpDamage(GetDamage(caster, *actor, skill));
    }
  }
}

}  // namespace game
