#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/FocusFire.h"
#include "Battle/Skill/GeneralSkillManager.h"
#include "Battle/Skill/GeneralSkillNode.h"
#include "Battle/Skill/TargetLayers.h"

// Nodes that act on units: what they get, whom they fire at, who joins them.
namespace game {

void GeneralSkillAddBuffAction(const SkillFields& fields, SkillNode& node) {
  const std::string buffID = fields.Text("buffID");
  node.execute = [buffID](const SkillStep& step) {
    if (step.unit) step.unit->buffManager.AddAreaBuff(buffID);
  };
  node.unExecute = [buffID](BattleUnitActor& unit) { unit.buffManager.RemoveBuff(buffID); };
}

// A soldier drops from the sky. The enemies behind him wake up.
void GeneralSkillBornSoldierByPointAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [soldierId = fields.Text("soldierId")](const SkillStep& step) {
    BattleBornManager& points = step.run.battle.bornPoints;
    if (!points.BornSoldierByPoint(soldierId, step.pos)) return;
    step.run.PlaySubNode(step.node, step.pos);
    points.ActivateEnemyPointsBefore(step.pos.x);
  };
}

// All who stand near the target fire at it until it is dead.
void GeneralSkillFoucsFireAction(const SkillFields&, SkillNode& node) {
  node.execute = [](const SkillStep& step) {
    const Row skill = step.run.skillData;
    const int layers = GetTargetLayerMask(step.run.camp, skill.Kind<SKILL_TARGETTYPE>("hurtType"));
    FocusFire(step.run.battle, skill, step.pos, layers);
  };
}

}  // namespace game
