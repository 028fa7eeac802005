#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/GeneralSkillManager.h"
#include "Battle/Skill/GeneralSkillNode.h"
#include "Battle/Skill/TargetLayers.h"
#include "host/Battlefield.h"

// Nodes that lay out an area and wait for units.
namespace game {

namespace {

struct Area {
  explicit Area(const SkillFields& fields)
      : effectID(fields.Id("effectID")),
        triggerActorType(fields.Target("triggerActorType")),
        lifeTime(fields.Number("lifeTime")) {}

  std::optional<std::string> effectID;
  SKILL_TARGETTYPE triggerActorType;
  double lifeTime;
};

// The effect that shows an area. Null when it shows none, which is logged.
BattleEffectActor* ShowArea(const SkillStep& step, const Area& area) {
  if (!area.effectID) return nullptr;
  BattleEffectActor* effect = step.run.battle.battleEffects.InitById(*area.effectID, step.pos, {1, 0, 0, 0});
  if (effect) {
    effect->SetLifeTime(area.lifeTime);
  } else {
    LogError("GeneralSkill:" + step.run.skillData.Key() +
             "Init Trigger Effect error: EffectID:" + *area.effectID);
  }
  return effect;
}

// The object as wide as the area.
host::Object BuffBox(const BattleEffectActor& effect) {
  const host::Object box = effect.sprite().FindChild("buff_box");
  if (!box) LogError("没有buff_box");
  return box;
}

void UnExecute(const SkillNode& area, BattleUnitActor& unit) {
  for (const SkillNode& child : area.childNode)
    if (child.unExecute) child.unExecute(unit);
}

int CreaterBuffTrigger(BattleScene& battle, host::Object box, int layers,
                       std::function<void(BattleUnitActor&)> onEnter,
                       std::function<void(BattleUnitActor&)> onExit) {
  const int id = battle.factory.GetActorId(E_BATTLE_ACTOR_TYPE::TRIGGER);
  const auto report = [&battle](std::function<void(BattleUnitActor&)> f) {
    return [&battle, f](int, int actor) {
      if (BattleUnitActor* unit = battle.actors.GetUnit(actor); unit && f) f(*unit);
    };
  };
  host::ActorIdentifyMgr::AddRound2D(box, id, layers, report(onEnter), report(onExit));
  return id;
}

}  // namespace

// What follows takes effect on everybody who enters; a buff among it lasts while he stays.
void GeneralSkillCreateAreaTriggerAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [area = Area(fields)](const SkillStep& step) {
    BattleEffectActor* effect = ShowArea(step, area);
    const host::Object box = effect ? BuffBox(*effect) : host::Object();
    if (!box) return;
    GeneralSkillRun& run = step.run;
    const SkillNode& node = step.node;
    const auto inside = std::make_shared<std::vector<int>>();
    const int trigger = CreaterBuffTrigger(
        run.battle, box, GetTargetLayerMask(run.camp, area.triggerActorType),
        [&run, &node, inside](BattleUnitActor& unit) {
          run.PlaySubNode(node, run.targetPos, &unit);
          inside->push_back(unit.actorId);
        },
        [&node, inside](BattleUnitActor& unit) {
          UnExecute(node, unit);
          std::erase(*inside, unit.actorId);
        });
    effect->onEnd = [&battle = run.battle, &node, inside, trigger] {
      host::ActorIdentifyMgr::RemoveRound2D(trigger);
      for (const int id : std::exchange(*inside, {}))
        if (BattleUnitActor* unit = battle.actors.GetUnit(id)) UnExecute(node, *unit);
    };
  };
}

// It goes off under the first one who enters.
void GeneralSkillCreateTrapTriggerAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [area = Area(fields)](const SkillStep& step) {
    BattleEffectActor* effect = ShowArea(step, area);
    const host::Object box = effect ? BuffBox(*effect) : host::Object();
    if (!box) return;
    BattleScene& battle = step.run.battle;
    const int trigger =
        CreaterBuffTrigger(battle, box, GetTargetLayerMask(step.run.camp, area.triggerActorType),
                           [step, id = effect->id](BattleUnitActor&) {
                             if (BattleEffectActor* shown = step.run.battle.battleEffects.GetEffect(id))
                               shown->Complete();
                             step.run.PlaySubNode(step.node, step.pos);
                           },
                           {});
    effect->onEnd = [&battle, trigger] { host::ActorIdentifyMgr::RemoveRound2D(trigger); };
  };
}

}  // namespace game
