/*
 * Gives skill nodes their execute functions for missiles, explosions, effects, sounds and shakes.
 * A node's fields are read once, while it is built, and captured by value; execute then runs with
 * the step of one release, which brings the side, the place and the shared run. Effect and missile
 * nodes mark themselves with SetBegun and start their children from onEnd. Explosion, plane
 * signal, sound and shake call no PlaySubNode, so nodes placed below them don't start.
 */
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Battle/ShakeManager.h"
#include "Battle/Skill/GeneralSkillManager.h"
#include "Battle/Skill/GeneralSkillNode.h"
#include "Battle/Skill/Skill_HitLogic.h"
#include "Battle/Skill/TargetLayers.h"
#include "Data/Table.h"
#include "UI/AudioManager.h"
#include "host/Ground.h"

// Nodes that act on places: what falls there, and what is seen and heard.
namespace game {

namespace {

// The data gives these by number from 0, so their order is fixed. A number outside them reaches
// the default in FallPoint and yields no point.
enum class MissileFallPointArrangement { FixedPoint, RadiusRandom, X_Axis, Y_Axis, RadiusRandomNavPoint };

struct Missile {
  explicit Missile(const SkillFields& fields)
      : fallPointArrangemenType(
            MissileFallPointArrangement(ToWhole(fields.Number("fallPointArrangemenType")))),
        radius(fields.Number("radius")),
        xOffset(fields.Number("xOffset")),
        yOffset(fields.Number("yOffset")),
        singRowMissileCount(std::max(1, ToWhole(fields.Number("singleMissilleNum")))),
        speed(fields.Number("speed")),
        startPosOffset(fields.Vector("startPosOffset")),
        pathType(E_TRAIL_TYPE(ToWhole(fields.Number("pathType")))),
        isLookAtTargetPos(fields.FlagOrTrue("isLookAtTargetPos")),
        soundId(fields.Sound()) {}

  MissileFallPointArrangement fallPointArrangemenType;
  double radius;
  double xOffset, yOffset;  // the second one along z
  int singRowMissileCount;
  double speed;
  host::Vec3 startPosOffset;
  E_TRAIL_TYPE pathType;
  bool isLookAtTargetPos;
  std::string soundId;
};

// The middle is the start of the present row, so missiles of the same release that have filled a
// row shift it. The point is lifted by 0.5 before ground is sought within 1; the result is empty
// where none is found.
std::optional<host::Vec3> GetCircleNavmeshPosition(GeneralSkillRun& run, double radius) {
  const host::Vec3 point = GetCirclePosition(run.battle, run.tempMissileTargetPos, radius);
  return host::SamplePosition(point + host::Vec3(0, 0.5, 0), 1);
}

// The missiles of a release, whatever node they come from, fall one after another along a row, and row after
// row.
host::Vec3 GetLinePosition(GeneralSkillRun& run, const Missile& missile, const host::Vec3& next,
                           const host::Vec3& nextRow) {
  // With singRowMissileCount 2, xOffset 4 and yOffset 3, X_Axis gives the (x, z) offsets (0, 0),
  // (0, 3), (4, 0), (4, 3): a row runs along z, and its last place moves the start along x. The
  // count is at least 1, so the remainder is defined.
  const int place = run.missileIndex++ % missile.singRowMissileCount;
  const host::Vec3 point = run.tempMissileTargetPos + double(place) * next;
  if (place + 1 == missile.singRowMissileCount) run.tempMissileTargetPos += nextRow;
  return point;
}

std::optional<host::Vec3> FallPoint(GeneralSkillRun& run, const Missile& missile) {
  const host::Vec3 alongX(missile.xOffset, 0, 0), alongZ(0, 0, missile.yOffset);
  switch (missile.fallPointArrangemenType) {
    using enum MissileFallPointArrangement;
    case FixedPoint: return run.targetPos;
    case RadiusRandom: return GetCirclePosition(run.battle, run.targetPos, missile.radius);
    case X_Axis: return GetLinePosition(run, missile, alongZ, alongX);
    case Y_Axis: return GetLinePosition(run, missile, alongX, alongZ);
    case RadiusRandomNavPoint: return GetCircleNavmeshPosition(run, missile.radius);
    default: return {};
  }
}

BattleEffectActor* PlayEffect(BattleScene& battle, const std::string& id, const host::Vec3& pos) {
  BattleEffectActor* effect = battle.battleEffects.InitById(id, pos);
  if (!effect) return nullptr;
  effect->PlaySound();
  effect->InstanceBoomMark(pos);
  return effect;
}

}  // namespace

void GeneralSkillPlayEffectAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [effectId = fields.Text("effectID")](const SkillStep& step) {
    // Marked before the effect plays, as PlaySubNode would mark it only at the effect's end; a
    // parent played again in between would start a second one.
    step.run.SetBegun(step.node);
    BattleEffectActor* effect = PlayEffect(step.run.battle, effectId, step.pos);
    // The step is copied, since the one passed in lives only for this call. Without an effect no
    // onEnd is set, and the children don't start.
    if (effect) effect->onEnd = [step] { step.run.PlaySubNode(step.node, step.pos); };
  };
}

void GeneralSkillCreateMissileAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [effectId = fields.Id("effectID"), missile = Missile(fields)](const SkillStep& step) {
    if (!effectId) return;
    step.run.SetBegun(step.node);
    const auto point = FallPoint(step.run, missile);
    // The node is already marked, so a release that finds no place for it doesn't try again.
    if (!point) return;
    InitMissileEffect(step.run.battle, {.effectId = *effectId,
                                        .trailType = missile.pathType,
                                        .startPos = *point + missile.startPosOffset,
                                        .endPos = *point,
                                        .isLookAtTargetPos = missile.isLookAtTargetPos,
                                        .speed = missile.speed,
                                        .soundId = missile.soundId,
                                        .onEnd = [&run = step.run, &node = step.node](const host::Vec3& end) {
                                          run.PlaySubNode(node, end);
                                        }});
  };
}

void GeneralSkillBombDamageAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [radius = fields.Number("damageRadius"), hurtType = fields.Target("targetType"),
                  hurtValue = fields.Number("damage")](const SkillStep& step) {
    // The mask needs the side of the release, which isn't known yet when the fields are read.
    SetBoomExplosionEx(step.run.battle, step.pos, radius, GetTargetLayerMask(step.run.camp, hurtType),
                       hurtValue);
  };
}

void GeneralSkillPlayPlanePassEffectAction(const SkillFields&, SkillNode& node) {
  node.execute = [](const SkillStep&) { Brocast(UI_Battle_Event::PLANEFLYPAST); };
}

// The effect that the skill's row adds, or in its place what follows.
void GeneralSkillReleaseCmposeSkillAction(const SkillFields&, SkillNode& node) {
  node.execute = [](const SkillStep& step) {
    const Row row = step.run.skillData;
    const auto composeEffectId = row.Id("compositeEffectID");
    // Without an added effect the node only passes on, and PlaySubNode marks it. With one, the
    // children aren't played, and the effect stands at the target of the release, not at the
    // step's place.
    if (!composeEffectId) return step.run.PlaySubNode(step.node, step.pos);
    BattleEffectActor* effect = PlayEffect(step.run.battle, *composeEffectId, step.run.targetPos);
    if (!effect) return;
    const host::Object box = effect->sprite().FindChild("buff_box");
    if (!box && effect->IsSeen()) return LogError("没有buff_box");
    SetEffectLayer(box, step.run.camp, row.Kind<SKILL_TARGETTYPE>("compositSkillType"));
    // Reached only once the effect stands. After a failure above, the node stays unmarked and can
    // start when its parent is played anew.
    step.run.SetBegun(step.node);
  };
}

void GeneralSkilPlayAudioAction(const SkillFields& fields, SkillNode& node) {
  node.execute = [soundId = fields.Sound()](const SkillStep& step) {
    The<AudioManager>().PlayOneShotByPosition(soundId, step.pos);
  };
}

void GeneralSkillCameraShakeAction(const SkillFields&, SkillNode& node) {
  node.execute = [](const SkillStep&) { ShakeManager_PlayBomb(); };
}

}  // namespace game
