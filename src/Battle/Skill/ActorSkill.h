#pragma once

#include <optional>

#include "Data/ConfigData/ArmySkillData.h"
#include "Global/Enums.h"
#include "host/Types.h"

namespace game {

class BattleActor;
class BattleUnitActor;

enum class E_SKILLTYPE { None, COMMON, PARTICULAR };

// One use of a skill. Plain values: a missile takes a copy along and may outlive its shooter.
struct ActorSkill {
  const ArmSkill* skillData;
  E_SKILLTYPE skillType = E_SKILLTYPE::None;

  int user;  // the caster
  E_CAMP camp;
  double attack;
  double critical;  // a chance from 0 to 1
  E_SOLDIERSECONDTYPE kind;

  int target = -1;
  host::Vec3 startPos{0}, endPos{0};  // the muzzle, and the point that was aimed at
  host::Quat startRot{1, 0, 0, 0};
  std::optional<host::Vec3> rigidbodyForcePoint;  // from where an explosion throws its victims

  bool FitsCamp(const BattleActor& actor) const;
  int GetTargetLayerMask() const;  // where it looks for targets

  double HarmToBuildings() const { return skillData->damageType == DAMAGETYPE::CURE ? 0 : attack; }

  // Where to aim at somebody. The error is drawn anew each time: x, then z.
  host::Vec3 GetSkillEndPos(const BattleActor& actor) const;
  bool CheckEvade(const BattleUnitActor& unit) const;  // draws only for who can evade
};

bool IsSkillArmyType(const ArmSkill& skill, const BattleActor& actor);  // whether it is meant for its kind

}  // namespace game
