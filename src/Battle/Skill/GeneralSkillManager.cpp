/*
 * Starts a release and walks its tree of nodes: ReleaseSkill makes a run from the skill's row and
 * plays the root's children, and nodes call PlaySubNode again when theirs are due. The run holds
 * what its nodes share: the present row of missiles and the nodes already begun.
 */
#include "Battle/Skill/GeneralSkillManager.h"

#include "Battle/BattleScene.h"
#include "Battle/Skill/GeneralSkillList.h"
#include "Data/ConfigData/GeneralTables.h"
#include "Framework/Fault.h"
#include "Framework/Find.h"

namespace game {

GeneralSkillRun::GeneralSkillRun(BattleScene& battle, E_CAMP camp, const Row& skillData,
                                 const host::Vec3& targetPos)
    : battle(battle),
      camp(camp),
      skillData(skillData),
      targetPos(targetPos),
      tempMissileTargetPos(targetPos) {}

void GeneralSkillRun::PlaySubNode(const SkillNode& node, const host::Vec3& pos, BattleUnitActor* unit) {
  for (const SkillNode& child : node.childNode) {
    if (Contains(begun_, &child)) continue;
    if (child.interval == 0) {
      child.execute({*this, child, pos, unit});
    } else {
      // A delayed child gets the place but not the unit, which may be gone by then.
      const auto begin = [this, &child, pos] { child.execute({*this, child, pos}); };
      battle.scope.After(child.interval, begin, TimeKind::Scaled);
    }
  }
  SetBegun(node);
}

host::Vec3 GetCirclePosition(BattleScene& battle, const host::Vec3& middle, double radius) {
  const double x = battle.BattleRandom.Between(-radius, radius);
  const double z = battle.BattleRandom.Between(-radius, radius);
  return middle + host::Vec3(x, 0, z);
}

void GeneralSkillManager::ReleaseSkill(E_CAMP camp, const std::string& id, const host::Vec3& targetPos) {
  const Row row = The<GeneralSkillConfigData>().Get(id);
  if (!row) throw Fault("General Skill   ID " + id + "Config is null");
  const GeneralSkillData* skill = The<GeneralSkillList>().Find(id);
  if (!skill) return LogWarning("general skill " + id + " does nothing: GeneralSkill.json lacks it");
  // Timers and callbacks keep references to the run, so its container must leave elements in place
  // when more are added, as a deque does.
  runs_.emplace_back(battle_, camp, row, targetPos).PlaySubNode(skill->rootNode, targetPos);
}

}  // namespace game
