#pragma once

#include <array>
#include <optional>

#include "Data/ConfigData/RecordTable.h"
#include "Global/Enums.h"

namespace game {

enum class SKILLPLAYTYPE { DIRECT = 1, FLY, SUMMON, RELIFE, TRAP, BOOM, ADDBUFF };
enum class HITRAGETYPE { POINT = 1, CIRCLE, SECTOR, RECTANGLE };
enum class DAMAGETYPE { PHYSIC = 1, BURN, BOOM, CURE, VAMPIRE };
enum class E_TRAIL_TYPE { STRAIGHT = 1, PARABOLA };
enum class SoldierBuffEffectType { SELF, ENEMY };  // who gets the buff of a skill

// What a soldier can do. Times are in seconds, those of the release count from its beginning.
struct ArmSkill {
  explicit ArmSkill(const Row& row);

  std::string id, name, description;  // the last two are text ids
  IconPair icon;

  SKILLPLAYTYPE playType;
  SKILL_TARGETTYPE camp;
  std::vector<E_SKILL_TARGETTYPE> targets;
  double cooldown;
  double range, rangeWhileFiring;  // the second is added to the first
  std::optional<double> aimError;  // to each side; none hits the spot

  bool hasAnimation;
  double animationTime, firstEffectTime;
  std::optional<std::string> firstEffect;  // at the muzzle

  int magazine;  // missiles until the next reload
  int missiles;
  double missileTime, missileInterval;
  std::optional<std::string> missileEffect;  // of an explosion, where there is no missile
  E_TRAIL_TYPE trail;

  HITRAGETYPE shape;
  double reach;  // the radius of a circle, what a sector or rectangle adds to the range
  double width;  // an angle for a sector
  std::array<std::optional<std::string>, 3> hitEffects;  // on infantry, vehicles, tanks

  DAMAGETYPE damageType;
  bool canBeEvaded;
  double damageRatio;  // percent of the attack
  double damageExtra;

  struct Buff {
    std::string id;
    SoldierBuffEffectType target;
  };
  std::vector<Buff> buffs;
  std::optional<std::string> combinedSkill;
};

using ArmySkillData = RecordTable<ArmSkill, "ArmSkill">;

}  // namespace game
