/*
 * Tests an actor against one use of a skill, by camp and kind, and works out the aim and the
 * dodge. Both of these draw from the battle's shared random sequence, so an added or reordered
 * call changes later draws.
 */
#include "Battle/Skill/ActorSkill.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/TargetLayers.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Framework/Find.h"

namespace game {

bool ActorSkill::FitsCamp(const BattleActor& actor) const {
  switch (skillData->camp) {
    case SKILL_TARGETTYPE::FRIEND:
    case SKILL_TARGETTYPE::SELF: return actor.camp == camp;
    case SKILL_TARGETTYPE::ENEMY: return actor.camp != camp;
    case SKILL_TARGETTYPE::ALL: return true;
    default: return false;
  }
}

int ActorSkill::GetTargetLayerMask() const { return game::GetTargetLayerMask(camp, skillData->camp); }

host::Vec3 ActorSkill::GetSkillEndPos(const BattleActor& actor) const {
  host::Vec3 point = actor.Position();
  if (const BattleUnitActor* unit = actor.AsUnit()) point += unit->capsuleColliderOffset;
  const auto& error = skillData->aimError;
  if (!error) return point;
  // Two statements fix the order of the draws; as arguments of one call they could come in either
  // order. With an aimError of 2, each lies between -2 and 2.
  const double x = actor.battle.BattleRandom.Between(-*error, *error);
  const double z = actor.battle.BattleRandom.Between(-*error, *error);
  return point + host::Vec3(x, 1, z);
}

bool ActorSkill::CheckEvade(const BattleUnitActor& unit) const {
  const BuffSums& sums = unit.buffManager.Sums();
  if (!skillData->canBeEvaded || !sums.Has(buffType::addEvade)) return false;
  return sums.Of(buffType::addEvade).hurtpercent > unit.battle.BattleRandom.Fraction();
}

bool IsSkillArmyType(const ArmSkill& skill, const BattleActor& actor) {
  const BattleUnitActor* unit = actor.AsUnit();
  // The cast needs both enums to give a kind the same number.
  const auto type = unit ? E_SKILL_TARGETTYPE(int(unit->avatarData.type)) : E_SKILL_TARGETTYPE::BUILDING;
  return Contains(skill.targets, type);
}

}  // namespace game
