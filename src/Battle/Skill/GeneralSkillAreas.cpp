#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "Battle/Skill/GeneralSkillManager.h"
#include "Battle/Skill/GeneralSkillNode.h"
#include "Battle/Skill/TargetLayers.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "host/Assets.h"

// Nodes that lay out an area and wait for units.
namespace game {

namespace {

struct Area {
  explicit Area(const SkillFields& fields)
      : effectID(fields.Id("effectID")),
        triggerRadius(fields.NumberOrZero("triggerRadius")),
        triggerActorType(fields.Target("triggerActorType")),
        lifeTime(fields.Number("lifeTime")) {}

  std::optional<std::string> effectID;
  double triggerRadius;  // counts only where no picture of the effect can be loaded
  SKILL_TARGETTYPE triggerActorType;
  double lifeTime;
};

host::Object BuffBox(const BattleEffectActor& effect) { return effect.sprite().FindChild("buff_box"); }

// The one that the effect has on devices that show it. Where none has a picture, the node tells its size.
void AddBuffBox(const BattleEffectActor& effect, double radius) {
  const host::Object sprite = effect.sprite();
  BuffBox(effect).Destroy();  // an earlier area's
  for (const std::string& asset : effect.effectCfg->assets) {
    const host::Object picture = asset.empty() ? host::Object() : host::LoadResource(asset).Clone();
    if (!picture) continue;
    picture.SetPosition(sprite.Position());
    picture.SetRotation(sprite.Rotation());
    picture.FindChild("buff_box").SetParent(sprite);
    return picture.Destroy();
  }
  const host::Object box = host::NewObject("buff_box");
  box.SetParent(sprite);
  box.IdentityTransform();
  box.AddComponent<host::BoxCollider>().SetSize({2 * radius, 1, 2 * radius});
}

// The effect that shows the area and has a box as wide. Null, and mostly logged, when there is none.
BattleEffectActor* ShowArea(const SkillStep& step, const Area& area) {
  if (!area.effectID) return nullptr;
  BattleEffectActor* effect = step.run.battle.battleEffects.InitById(*area.effectID, step.pos);
  if (!effect) {
    LogError("GeneralSkill:" + step.run.skillData.Key() +
             "Init Trigger Effect error: EffectID:" + *area.effectID);
    return nullptr;
  }
  effect->SetLifeTime(area.lifeTime);
  if (!effect->IsSeen()) AddBuffBox(*effect, area.triggerRadius);
  if (BuffBox(*effect)) return effect;
  LogError("没有buff_box");
  return nullptr;
}

void UnExecute(const SkillNode& area, BattleUnitActor& unit) {
  for (const SkillNode& child : area.childNode)
    if (child.unExecute && child.interval == 0) child.unExecute(unit);
}

}  // namespace

// What follows begins for everybody who enters. What it gives him, he has while he is there.
void GeneralSkillCreateAreaTriggerAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [area = Area(fields)](const SkillStep& step) {
    BattleEffectActor* effect = ShowArea(step, area);
    if (!effect) return;
    const auto inside = std::make_shared<std::vector<int>>();
    const auto onEnter = [&run = step.run, &node = step.node, inside](BattleUnitActor& unit) {
      run.PlaySubNode(node, run.targetPos, &unit);
      inside->push_back(unit.actorId);
    };
    const auto onExit = [&node = step.node, inside](BattleUnitActor& unit) {
      UnExecute(node, unit);
      std::erase(*inside, unit.actorId);
    };
    BattleScene& battle = step.run.battle;
    const int layers = GetTargetLayerMask(step.run.camp, area.triggerActorType);
    const int trigger = battle.triggers.CreaterBuffTrigger(BuffBox(*effect), layers, onEnter, onExit);
    effect->onEnd = [&battle, &node = step.node, inside, trigger] {
      battle.triggers.RemoveRound2D(trigger);
      for (const int id : std::exchange(*inside, {}))
        if (BattleUnitActor* unit = battle.actors.GetUnit(id)) UnExecute(node, *unit);
    };
  };
}

// What follows begins once, under the first one who enters.
void GeneralSkillCreateTrapTriggerAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [area = Area(fields)](const SkillStep& step) {
    BattleEffectActor* effect = ShowArea(step, area);
    if (!effect) return;
    BattleScene& battle = step.run.battle;
    const auto onEnter = [step, id = effect->id](BattleUnitActor&) {
      if (BattleEffectActor* shown = step.run.battle.battleEffects.GetEffect(id)) shown->Complete();
      step.run.PlaySubNode(step.node, step.pos);
    };
    const int layers = GetTargetLayerMask(step.run.camp, area.triggerActorType);
    const int trigger = battle.triggers.CreaterTrapTrigger(BuffBox(*effect), layers, onEnter);
    effect->onEnd = [&battle, trigger] { battle.triggers.RemoveRound2D(trigger); };
  };
}

}  // namespace game
