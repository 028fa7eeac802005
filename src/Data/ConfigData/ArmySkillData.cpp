/*
 * Turns a row of the skill table into an ArmSkill once, so that battle code works with typed
 * values instead of cells. The helpers handle the columns that hold lists or special values such
 * as "-1"; the constructor reads the others directly.
 */
#include "Data/ConfigData/ArmySkillData.h"

namespace game {

namespace {

// Keeps the order of the column, and duplicates too.
std::vector<E_SKILL_TARGETTYPE> Targets(const Row& row) {
  std::vector<E_SKILL_TARGETTYPE> targets;
  for (const std::string& kind : lua_string_split(row.Text("target_ArmType"), ',')) {
    targets.push_back(E_SKILL_TARGETTYPE(ToWhole(kind)));
  }
  return targets;
}

// The first number counts. Without any the error is 1.
std::optional<double> AimError(const Row& row) {
  const std::vector<std::string> numbers = row.List("error_coefficient");
  const double error = numbers.empty() ? 1 : ToNumber(numbers[0]).value_or(1);
  // -1 is the mark for a sure aim and becomes none: "-1" gives no error at all, "0.5" gives 0.5,
  // and a first entry that is no number gives 1.
  return error == -1 ? std::nullopt : std::optional(error);
}

// Only physical damage can be evaded, and not when the column is "-1" or has the character 2
// anywhere: "1" leaves evasion possible, "1,2" rules it out.
bool CanBeEvaded(const Row& row) {
  const std::string ignores = row.Text("damage_ReduceType");
  return row.Kind<DAMAGETYPE>("damage_Type") == DAMAGETYPE::PHYSIC && ignores != "-1" &&
         ignores.find('2') == ignores.npos;
}

std::vector<ArmSkill::Buff> Buffs(const Row& row) {
  std::vector<ArmSkill::Buff> buffs;
  // Entries are pairs of buff id and target, where "0" means the soldier itself and anything else
  // the enemy.
  for (const auto& part : row.Entries("buffID", 2)) {
    buffs.push_back({part[0], part[1] == "0" ? SoldierBuffEffectType::SELF : SoldierBuffEffectType::ENEMY});
  }
  return buffs;
}

}  // namespace

// Members depend on the row alone, not on each other. action_Play is compared as text, so only
// exactly "-1" means no animation.
ArmSkill::ArmSkill(const Row& row)
    : id(row.Key()),
      name(row.Text("Name")),
      description(row.Text("des")),
      icon(row.Icon("Icon")),
      playType(row.Kind<SKILLPLAYTYPE>("skill_PlayType")),
      camp(row.Kind<SKILL_TARGETTYPE>("target_CampType")),
      targets(Targets(row)),
      cooldown(row.Number("skill_CD")),
      range(row.Number("dis_Max")),
      rangeWhileFiring(row.Number("discrepancy")),
      aimError(AimError(row)),
      hasAnimation(row.Text("action_Play") != "-1"),
      animationTime(row.Number("playAnimationTime")),
      firstEffectTime(row.Number("playPreEffectTime")),
      firstEffect(row.Id("effect_Pre")),
      magazine(row.Whole("bullet")),
      missiles(row.Whole("combo_Bullet")),
      missileTime(row.Number("createMissileTime")),
      missileInterval(row.Number("combo_CD")),
      missileEffect(row.Id("effect_Fly")),
      trail(row.Kind<E_TRAIL_TYPE>("missilePath")),
      shape(row.Kind<HITRAGETYPE>("hit_Rage")),
      reach(row.Number("hit_Rage_X")),
      width(row.Number("hit_Rage_Y")),
      hitEffects{row.Id("hit_infantry_effects"), row.Id("hit_carrier_effects"), row.Id("hit_tank_effects")},
      damageType(row.Kind<DAMAGETYPE>("damage_Type")),
      canBeEvaded(CanBeEvaded(row)),
      damageRatio(row.Number("damage_Ratio")),
      damageExtra(row.Number("damage_Extra")),
      buffs(Buffs(row)),
      combinedSkill(row.Id("skill_CombineID")) {}

}  // namespace game
