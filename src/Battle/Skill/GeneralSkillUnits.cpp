#include <algorithm>
#include <glm/geometric.hpp>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/GeneralSkillManager.h"
#include "Battle/Skill/GeneralSkillNode.h"
#include "Battle/Skill/TargetLayers.h"
#include "Data/ConfigData/EffectConfigData.h"

// Nodes that act on units: what they get, whom they fire at, who joins them.
namespace game {

namespace {

std::vector<BattleUnitActor*> LivingUnits(BattleScene& battle, const host::Vec3& center, double radius,
                                          int layers) {
  std::vector<BattleUnitActor*> units;
  for (const int id : host::ActorIdentifyMgr::GetActorListBySphere(center, radius, layers))
    if (BattleUnitActor* unit = battle.actors.GetUnit(id); unit && !unit->IsDead()) units.push_back(unit);
  return units;
}

BattleUnitActor* GetFocusFireTarget(const SkillStep& step) {
  constexpr double aim = 3;
  const auto hurtType = step.run.skillData.Kind<SKILL_TARGETTYPE>("hurtType");
  const auto units = LivingUnits(step.run.battle, step.pos, aim, GetTargetLayerMask(step.run.camp, hurtType));
  const auto nearest = std::ranges::min_element(
      units, {}, [&](const BattleUnitActor* unit) { return glm::distance(unit->Position(), step.pos); });
  return nearest != units.end() ? *nearest : nullptr;
}

// The target bears it until its death.
void SetFocusTargetEffect(BattleScene& battle, const BattleUnitActor& target, const std::string& effect) {
  const LuaGameObjectPoolItemRef marker = battle.pool.GetItem(The<EffectConfigData>().GeteffectName(effect));
  if (!marker) return;
  marker.obj.SetParent(target.sprite);
  marker.obj.SetLocalPosition(host::Vec3(0));
  battle.scope.On(GLOBAL_EVENT_BATTLE::SOLDIER_DEATH,
                  [&battle, marker, owner = target.actorId](E_CAMP, BattleUnitActor& unit) {
                    if (unit.actorId == owner) battle.pool.ReturnItem(marker);
                  });
}

}  // namespace

void GeneralSkillAddBuffAction(const SkillFields& fields, SkillNode& node) {
  const std::string buffID = fields.Text("buffID");
  node.execute = [buffID](const SkillStep& step) {
    if (step.unit) step.unit->buffManager.AddBuff(buffID);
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
    BattleScene& battle = step.run.battle;
    const BattleUnitActor* target = GetFocusFireTarget(step);
    if (!target) return;
    const int ownLayer = host::GetLayerMask({int(E_GAMEOBJECT_LAYER::SELFBASE)});
    const auto soldiers =
        LivingUnits(battle, target->Position(), step.run.skillData.Number("Radius"), ownLayer);
    if (soldiers.empty()) return;
    for (const BattleUnitActor* soldier : soldiers) soldier->squad.fixedTarget = target->actorId;
    SetFocusTargetEffect(battle, *target, step.run.skillData.Text("Effect3"));
  };
}

}  // namespace game
