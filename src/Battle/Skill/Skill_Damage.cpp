/*
 * Turns one hit of a skill into lost or gained health, a floating number and, where health runs
 * out, a death. Skill_Damage chooses by damage type: shots, flames and explosions go through
 * Strike, while a cure is passed on as negative damage. Health changes first and the death check
 * comes last, so that the check sees the health left by this hit. The skill carries the attack and
 * critical values with it, while buffs are read from both units at the moment of the hit.
 */
#include "Battle/Skill/Skill_Damage.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/Actor/DamageTextEffectPlayer.h"
#include "Battle/Actor/EmoTypes.h"
#include "Battle/BattleScene.h"
#include "Battle/Rules/Damage.h"
#include "Battle/Skill/Skill_HitLogic.h"
#include "Data/ConfigData/DamagebonusConfigData.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

namespace game {

namespace {

// What the target's armour takes off.
double ResistanceOf(const BattleUnitActor& target, DAMAGETYPE type) {
  const BuffSums& sums = target.buffManager.Sums();
  const double burn = target.burnResist, explosion = target.explosionResist;
  switch (type) {
    case DAMAGETYPE::BURN: return burn + sums.Of(buffType::addBurn_res).Of(burn);
    case DAMAGETYPE::BOOM: return explosion + sums.Of(buffType::addExplode_res).Of(explosion);
    default: return 0;
  }
}

// Shots, flames and explosions. Only explosions are weakened by resistance; flames have to overcome it to set
// the target on fire. The attacker may have died since then, and how long his body lies depends on the
// device.
void Strike(const ActorSkill& skill, BattleUnitActor& target) {
  const DAMAGETYPE type = skill.skillData->damageType;
  BattleUnitActor* attacker = target.battle.actors.GetUnit(skill.user);
  // Without an attacker default sums stand in for his buffs, and the hit still lands with the
  // attack stored in the skill.
  const BuffSums own = attacker ? attacker->buffManager.Sums() : BuffSums();
  const BuffSums& others = target.buffManager.Sums();
  const DamageConstants& constants = target.battle.damageConstants;
  const double resistance = ResistanceOf(target, type);

  double damage = RawDamage(*skill.skillData, skill.attack, own.Of(buffType::addAtack));
  if (type == DAMAGETYPE::BOOM) damage = AfterResistance(damage, resistance, constants.min_explode_damage);
  const double chance = skill.critical + own.Of(buffType::addCriticalstrikes).hurtpercent;
  const bool isCritical = target.battle.BattleRandom.Fraction() <= chance;
  damage = CalculateUltimateDamage(damage, {.kindBonus = The<DamagebonusConfigData>().GetBonus(
                                                skill.kind, target.soliderModelData.secondType),
                                            .critical = isCritical ? constants.cri_damage_rate : 1,
                                            .addDamage = others.Of(buffType::addDamage).hurtpercent,
                                            .subDamage = others.Of(buffType::subDamage).hurtpercent});
  if (isCritical && attacker) attacker->hud.ShowEmo(E_EMO_TYPE::E_EMO_DOUBLEDAMAGE);
  // The final damage counts here, critical hits and bonuses included. With a resistance of 30, a
  // damage of 30 sets nothing on fire and 31 does.
  if (type == DAMAGETYPE::BURN && resistance < damage) Skill_AddBuff(target.battle, skill, target.actorId);
  const bool isSpecial = skill.skillType == E_SKILLTYPE::PARTICULAR;
  // Critical goes before special: a PARTICULAR skill that hits critically shows its number as
  // CRIT.
  Skill_Damage_SetCurrHealth(target, damage,
                             isCritical  ? DAMAGE_TYPE::CRIT
                             : isSpecial ? DAMAGE_TYPE::SPSKILL
                                         : DAMAGE_TYPE::NORMAL);
}

// Health decides here, not IsDead: the hit has already lowered the health, but the death has yet
// to be reported.
void Damage_SetPlayerDeath(const ActorSkill& skill, BattleUnitActor& target) {
  if (target.currhealth > 0) return;
  if (skill.skillData->damageType != DAMAGETYPE::BOOM) return Dead_Nomal(target);
  Dead_Bomb(target, skill.rigidbodyForcePoint, skill.skillData->reach);
}

}  // namespace

// A missing cri_damage_rate counts as 100 and gives 1, the same factor as for a hit that is not
// critical.
DamageConstants::DamageConstants()
    : cri_damage_rate(The<PublicConstVariable>().Find("cri_damage_rate").value_or(100) / 100),
      min_explode_damage(getPublicVariable("min_explode_damage")) {}

void Skill_Damage(const ActorSkill& skill, BattleUnitActor& target) {
  switch (skill.skillData->damageType) {
    case DAMAGETYPE::PHYSIC: Strike(skill, target); break;
    case DAMAGETYPE::BURN:
    case DAMAGETYPE::BOOM:
      if (!target.IsDead()) Strike(skill, target);
      break;
    case DAMAGETYPE::CURE:
      if (target.IsDead()) break;
      Skill_Damage_SetCurrHealth(target, -Cure(*skill.skillData, skill.attack), DAMAGE_TYPE::MEDIC);
      Skill_AddBuff(target.battle, skill, target.actorId);
      break;
    default: break;
  }
  Damage_SetPlayerDeath(skill, target);
}

// An amount of 0 still reaches ApplyHpDamage but shows no number.
void Skill_Damage_SetCurrHealth(BattleUnitActor& unit, double amount, DAMAGE_TYPE kind) {
  unit.ApplyHpDamage(amount);
  if (amount != 0) DamageTextEffectPlayer_Play(unit, ShownNumber(amount), kind);
}

// Someone already dead gets no second death event, so several fatal hits may call this one after
// another.
void Dead_Nomal(BattleActor& actor) {
  if (!actor.IsDead()) actor.battle.events.SetActorDeath(actor, E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL);
}

// Without a place from which to be thrown it dies like others.
void Dead_Bomb(BattleActor& actor, const std::optional<host::Vec3>& position, double radius) {
  if (!position) return Dead_Nomal(actor);
  if (!actor.IsDead())
    actor.battle.events.SetActorDeath(actor, E_SOILDER_STRATEGY_DEATH_TYPE::BOMB, *position, radius);
}

}  // namespace game
