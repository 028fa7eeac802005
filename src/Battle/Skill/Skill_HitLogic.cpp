#include "Battle/Skill/Skill_HitLogic.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/Skill_Damage.h"

namespace game {

void Skill_HitLogic(BattleScene& battle, ActorSkill& skill, int target, host::Vec3) {
  if (BattleUnitActor* unit = battle.actors.GetUnit(target)) Skill_Damage(skill, *unit);
}

void SetBoomExplosionEx(BattleScene& battle, const host::Vec3& center, double radius, int layerMask,
                        double damage) {
  for (const int id : host::ActorIdentifyMgr::GetActorListBySphere(center, radius, layerMask)) {
    BattleUnitActor* unit = battle.actors.GetUnit(id);
    if (!unit || unit->IsDead()) continue;
    Skill_Damage_SetCurrHealth(*unit, damage);
    if (unit->currhealth <= 0) Dead_Bomb(*unit, center, radius);
  }
}

}  // namespace game
