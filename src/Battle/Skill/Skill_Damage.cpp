#include "Battle/Skill/Skill_Damage.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"

namespace game {

void Skill_Damage(const ActorSkill& skill, BattleUnitActor& target) {
  Skill_Damage_SetCurrHealth(target, skill.attack, DAMAGE_TYPE::NORMAL);
  if (target.currhealth <= 0) Dead_Nomal(target);
}

void Skill_Damage_SetCurrHealth(BattleUnitActor& unit, double amount, DAMAGE_TYPE) {
  unit.ApplyHpDamage(amount);
}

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
