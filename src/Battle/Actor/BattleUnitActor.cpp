/*
 * Assembles one unit of a battle and leads it through its states. New looks up all that the unit
 * needs and refuses with a logged reason if something is missing. The constructor then puts
 * together values, body, navigation and displays, and Join enters the unit into its squad, the
 * behaviour trees and the battle. After that Update advances the state first, then the display,
 * skills and buffs. SetState ties each change of state to its animation and clean-up, and DEATH is
 * final: it takes the unit out of the battle and disposes of it.
 */
#include "Battle/Actor/BattleUnitActor.h"

#include <fmt/format.h>

#include "Battle/AI/AI_BTree_Builder.h"
#include "Battle/Actor/AnimationLayouts.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/ArmySkillData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/Formulas/SoldierHelper.h"
#include "host/Clock.h"
#include "host/Presentation.h"

// How a unit is made. What it does then stands in its other files.
namespace game {

using enum E_BATTLE_ACTOR_STATE;

// What a unit needs. All of it is there before it enters anything.
struct BattleUnitActor::Parts {
  // These are references, so a Parts is good for no longer than the call of New that filled it.
  BattleCardData& squad;
  BattleBornPoint& point;
  const SoldierBasic& soldier;
  const SoldierModel& model;
  const LuaGameObjectPoolItemRef& body;
};

// Returns null after a refusal. The body is taken from the pool last, so the earlier refusals have
// nothing to give back.
std::unique_ptr<BattleUnitActor> BattleUnitActor::New(BattleScene& battle, int id, const UnitBirth& birth) {
  const auto refuse = [](const std::string& why) {
    LogError(why);
    return nullptr;
  };
  BattleCardData* squad = battle.battleCardDataMgr.GetBattleCardData(birth.squad);
  if (!squad) return refuse(fmt::format("{} has no squad {}", id, birth.squad));
  BattleBornPoint* point = battle.bornPoints.GetBornPoint(birth.bornPoint);
  if (!point) return refuse(fmt::format("{} has no spawn point {}", id, birth.bornPoint));
  const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(birth.soldier);
  if (!soldier) {
    return refuse(fmt::format("BattleUnitActor:Init get error avatarID{} actorType {}", birth.soldier,
                              int(birth.actorType)));
  }
  const SoldierModel* model = The<SoldierModelInfo>().Get(soldier->modelId);
  if (!model) {
    return refuse(fmt::format("_SoldierModelInfo soldierBasic ID {} _SoldierModel Id {} not found",
                              soldier->id, soldier->modelId));
  }
  // A soldier without a first skill asks for "-1" and is refused unless the table has such an
  // entry.
  const std::string skill = soldier->skills[0].value_or("-1");
  if (!The<ArmySkillData>().Get(skill)) return refuse("ArmSkill can not find ID: " + skill);
  const LuaGameObjectPoolItemRef body = battle.pool.GetItem(model->body);
  if (!body) {
    LogError(fmt::format("BattleUnitActor modelID {} body not found resource", model->id));
    return refuse(fmt::format("BattleUnitActor soliderModelData.body {} is null", model->body));
  }
  try {
    return std::unique_ptr<BattleUnitActor>(
        new BattleUnitActor(battle, id, birth, {*squad, *point, *soldier, *model, body}));
  } catch (const std::exception& fault) {
    // When the constructor throws, there is no unit whose clean-up could return the body, so it
    // goes back to the pool here.
    battle.pool.ReturnItem(body);
    return refuse(fault.what());
  }
}

BattleUnitActor::BattleUnitActor(BattleScene& battle, int id, const UnitBirth& birth, const Parts& parts)
    : BattleActor(battle, id, E_BATTLE_ACTOR_TYPE::UNIT, birth.camp),
      index(birth.index),
      actorType(birth.actorType),
      squad(parts.squad),
      avatarData(parts.soldier),
      soliderModelData(parts.model),
      skillManager(*this),
      buffManager(*this),
      resFromPool_{parts.body},
      bornPoint_(parts.point) {
  InitPropertys();  // the tables can lack something, so it comes before anything stands in the scene
  sprite = parts.body.obj;
  const char* side = birth.camp == E_CAMP::PLAYER  ? "player"
                     : birth.camp == E_CAMP::ENEMY ? "enemy"
                                                   : "friend";
  // Soldier 1001 with index 2 in the player's squad 7, as actor 35, is called player_7_2_1001_35.
  sprite.SetName(fmt::format("{}_{}_{}_{}_{}", side, squad.itemId, index, avatarData.id, actorId));
  // Friends share the layer of the player's units.
  sprite.SetLayer(
      int(birth.camp == E_CAMP::ENEMY ? E_GAMEOBJECT_LAYER::ENEMYBASE : E_GAMEOBJECT_LAYER::SELFBASE));
  // A spawn point may have no effect. One that is found hangs on the unit and is kept in
  // resFromPool_ beside the body.
  if (const auto effect = battle.pool.GetItem(parts.point.bornEffectName)) {
    effect.obj.SetParent(sprite);
    effect.obj.IdentityTransform();
    resFromPool_.push_back(effect);
  }
  // The order matters from here on. SetActorComponent fetches the animation controller and the
  // component that later steps use, and SetUnitTransform has to place the body before
  // SetNavMeshAgent copies its position.
  SetActorComponent();
  SetUnitTransform(parts.point);
  // The draw comes after the two for the place. Another order, or one draw more, would change what
  // everyone after this unit gets from BattleRandom.
  InitActorAnimation(animationController_, soliderModelData.animationLayout,
                     battle.BattleRandom.Fraction() >= 0.5);
  paoTa_ = sprite.FindChild("paota");
  InitPartsTransform();
  SetNavMeshAgent();
  SetRountingData(parts.point);
  InitHud();
  SetIndentifyRange();
  animationController_.PlayAnimation(host::ActorAnimationType::IDLE, host::WrapMode::Loop);
}

void BattleUnitActor::Join() {
  // The list belongs to the squad, so a member whose model has one replaces that of the members
  // before him. A model without one leaves it as it is.
  if (!soliderModelData.priority.empty()) squad.AttackPriorityList = soliderModelData.priority;
  const auto* shape = AI_BTree_Builder(*this);
  if (battle.DEBUG_ON) {
    const auto inspector = sprite.AddComponent<host::BattleActorDebug>();
    if (shape) inspector.InitAITree(shape->Names());
    inspector.SetAlertAndAttackRange(alertRage, attackRange);
  }
  // Without a shape the unit gets no tree, but it still joins the squad and the battle.
  if (shape) {
    bTree_.emplace(*shape, *this, index);
    if (battle.DEBUG_ON) {
      bTree_->onAction = [](BattleUnitActor& unit, std::string_view node, BTreeNodeStatus) {
        // The exchange empties logInfo, so a note is shown with one action and not repeated with
        // the next.
        unit.hud.SetDebugTipText(std::string(node) + std::exchange(unit.logInfo, ""));
      };
    }
    battle.bTreeManager.AddTree(*bTree_);
  }
  // The order of these calls is the joining order, by which the squad finds its next captain.
  squad.AddSoilder(*this);
  battle.bornPoints.BornSoliderSucess(bornPoint_);
  SetShadow();
  // This comes last, so whoever reacts to the birth finds the unit in its squad and with its tree.
  battle.OnActorBorn(*this);
}

// The reports name their owner, who may have gone by then, and the battle with him.
void BattleUnitActor::SetActorComponent() {
  actorComponent_ = sprite.AddComponent<host::BattleUnitActorComponent>();
  animationController_ = actorComponent_.animationController();
  actorComponent_.SetActorID(actorId);
  // Makes a report out of a list method. It keeps just the pointer to the method and looks up
  // battle and unit by the owner's id each time, so a late report finds null and does nothing.
  const auto tell = [](void (BattleUnitActor::*list)(int)) {
    return [list](int owner, int other) {
      BattleScene* battle = The<SceneManager>().Battle();
      if (BattleUnitActor* unit = battle ? battle->actors.GetUnit(owner) : nullptr) (unit->*list)(other);
    };
  };
  actorComponent_.SetAlertCollisionEnterEventDelegate(tell(&BattleUnitActor::AddToAlertList));
  actorComponent_.SetAlertCollisionExitEventDelegate(tell(&BattleUnitActor::RemoveFromAlertList));
  actorComponent_.SetAttackCollisionEnterEventDelegate(tell(&BattleUnitActor::AddToFireTargetList));
  actorComponent_.SetAttackCollisionExitEventDelegate(tell(&BattleUnitActor::RemoveFromFireTargetList));
  // A skill that had to wait for the unit to turn gets its try when the turn has ended.
  actorComponent_.SetRotateProcessEndEventDelegate([](int owner) {
    BattleScene* battle = The<SceneManager>().Battle();
    if (BattleUnitActor* unit = battle ? battle->actors.GetUnit(owner) : nullptr)
      unit->skillManager.TryToExecuteCurrentSkill();
  });
}

// Scattered by whole tenths, x first.
void BattleUnitActor::SetUnitTransform(const BattleBornPoint& point) {
  // A radius of 1.5 gives 15 tenths, and a draw of -7 for x then moves the unit by -0.7. Height
  // stays that of the spawn point.
  const int tenths = ToWhole(point.fBornPlaceRadius * 10);
  const int x = battle.BattleRandom.Whole(-tenths, tenths), z = battle.BattleRandom.Whole(-tenths, tenths);
  sprite.SetPosition(point.pos + host::Vec3(x / 10., 0, z / 10.));
  // The unit faces as the object of the spawn point does. Without one it keeps the rotation of its
  // body.
  if (point.sprite) sprite.SetLocalRotation(point.sprite.LocalRotation());
}

void BattleUnitActor::SetNavMeshAgent() {
  // The root holds the model and an empty proxy side by side. The proxy carries the agent and has
  // the model as its target, so the way is found apart from the scaled body.
  agentRoot_ = host::NewObject(sprite.Name());
  sprite.SetParent(agentRoot_);
  sprite.SetLocalScale(host::Vec3(soliderModelData.scale));
  const host::Object proxy = host::NewObject(sprite.Name());
  proxy.SetParent(agentRoot_);
  proxy.SetPosition(sprite.Position());
  agentProxy_ = proxy.AddComponent<host::BattleUnitActorAgentProxy>();
  agentProxy_.SetModelTarget(sprite);
  agentProxy_.SetSpeed(avatarData.speed);
  agentProxy_.SetAgentRadius(soliderModelData.agentRadius);
  agentProxy_.SetAgentAcceleration(soliderModelData.agentAcceleration);
}

void BattleUnitActor::InitPartsTransform() {
  // A body without a capsule collider leaves capsuleColliderOffset at its initial value.
  if (const auto collider = sprite.GetComponent<host::CapsuleCollider>()) {
    collider.SetEnabled(true);
    capsuleColliderOffset = collider.Center();
  }
  // The muzzle is searched for below the turret. If the body has none, shots start at the unit
  // itself, so firePosTransform is set either way.
  firePosTransform = Turret().FindChild("qiangkou");
  if (!firePosTransform) {
    Log("Soldier ID：" + avatarData.id);
    firePosTransform = sprite;
  }
  hitPosTransform = sprite.FindChild("shouji");
  if (!hitPosTransform) hitPosTransform = sprite;
}

// All of a squad take the way of its first member.
void BattleUnitActor::SetRountingData(BattleBornPoint& point) {
  // This runs in the constructor, so the way is settled before the first member joins.
  if (squad.wayLine.empty()) squad.wayLine = point.GetWayLine();
  // The line depends on the soldier's type as well, so members of one squad can get different
  // points for the same way.
  routingPath_ = battle.wayPoints.GetLine(squad.wayLine, avatarData.type);
  // The first point is the first goal. With no line or an empty one, routingDes_ keeps its initial
  // value.
  if (routingPath_ && !routingPath_->points.empty()) routingDes_ = 0;
}

void BattleUnitActor::InitHud() {
  using namespace E_HUDPANEL_NAME;
  const SoldierModel& model = soliderModelData;
  hud.Follow(sprite, model.healthBarPosition.value_or(host::Vec3(0)));
  hud.AddEmote(model.emotePosition.value_or(host::Vec3(0)));
  hud.InitDebugTip();
  // A model without a scale for the bar has an emote and a debug tip, but no health bar.
  if (!model.healthBarScale) return;
  const bool isEnemy = camp == E_CAMP::ENEMY;
  // The bar goes by the type of the model, whereas IsInfantry asks for that of the soldier.
  if (model.type == E_SOLDIERTYPE::INFANTRY) {
    hud.AddHealthBar(isEnemy ? SOLDIERHPENEMY : SOLDIERHP, *model.healthBarScale);
  } else {
    const host::Object bar = hud.AddHealthBar(isEnemy ? HPENEMY : HP, *model.healthBarScale);
    hud.SkillCDTip = bar.FindChild("SkillCDTip").GetComponent<host::ProgressBar>();
    hud.SkillCDTip.SetActive(true);
  }
}

double BattleUnitActor::GetPropertyValue(E_PropertyType property) const {
  // Soldiers get their values from their side, by card and soldier. All other units are worked out
  // from the stage and, if the battle has one, the grade of its monsters.
  if (actorType == E_ACTORTYPE::E_SOLIDER)
    return battle.SideOf(*camp).GetProperty(squad.CardUID, avatarData.id, property);
  const auto& grade = battle.entry.monsters;
  return SoldierHelper::GetMonsterBattleProperty(avatarData.id, property, battle.stageInfo,
                                                 grade ? &*grade : nullptr);
}

void BattleUnitActor::InitPropertys() {
  health = currhealth = GetPropertyValue(E_PropertyType::HpMax);
  attack = GetPropertyValue(E_PropertyType::Attack);
  defense = GetPropertyValue(E_PropertyType::Defense);
  explosionResist = GetPropertyValue(E_PropertyType::ExplosionResist);
  burnResist = GetPropertyValue(E_PropertyType::BurnResist);
  // It needs the squad's card for the bonus. A first rage of 20 with a bonus of 5 starts the unit
  // at 25, in a replay at 20.
  skillManager.rage = avatarData.firstRage + EquipmentBonus(E_PropertyType::CoolDown, avatarData.firstRage);
}

// Only the player's own cards wear anything, and nobody does in a replay.
double BattleUnitActor::EquipmentBonus(E_PropertyType property, double value) const {
  if (battle.entry.battleMode == E_BATTLE_MODE::PlayBack) return 0;
  // The result is the surplus alone; the callers add it to the value themselves.
  return SoldierEquipHelper::AddEquipProp(squad.CardUID, property, value);
}

// Medics look out for their own side.
void BattleUnitActor::SetIndentifyRange() {
  const ArmSkill& skill = skillManager.CommonSkill();
  // Units that hold their place look out no farther than they can fire.
  alertRage = squad.isStayFire ? 0 : avatarData.alertRange;
  // A bonus can be negative: a range of 10 with -12 ends at 0, not at -2.
  attackRange = std::max(0., skill.range + EquipmentBonus(E_PropertyType::AttackDistance, skill.range));
  attackDeviation = skill.rangeWhileFiring;
  const bool seesEnemies = squad.aiData.AIType != AITYPE::MEDIC;
  const bool isEnemy = camp == E_CAMP::ENEMY;
  // The layer is named after the side that attacks. An enemy rifleman and a medic of the player
  // both look for the player's units, so both get ENEMY_ATTACK_LAYER; an enemy medic gets
  // SELF_ATTACK_LAYER.
  const auto layer =
      seesEnemies == isEnemy ? E_GAMEOBJECT_LAYER::ENEMY_ATTACK_LAYER : E_GAMEOBJECT_LAYER::SELF_ATTACK_LAYER;
  actorComponent_.AddIdentifyRange(int(layer), alertRage, attackRange);
}

bool BattleUnitActor::IsInfantry() const { return avatarData.type == E_SOLDIERTYPE::INFANTRY; }

void BattleUnitActor::SetState(E_BATTLE_ACTOR_STATE state) {
  // Setting the same state again must not restart its animation. It also lets a second DEATH pass
  // without the fault below.
  if (state == state_) return;
  if (state_ == DEATH) throw Fault(fmt::format("dead body connot set state : {}", int(state)));
  if (state_ == MOVE) followTarget_ = -1;
  // Reloading is part of firing, so the skill goes on. Any other way out of FIRE breaks it off.
  if (state_ == FIRE && state != RELOAD) skillManager.StopReleaseSkill();
  // The new state is stored before the switch, so whatever is called from there already sees it.
  state_ = state;
  using Animation = host::ActorAnimationType;
  switch (state) {
    case MOVE: return PlayAnimation(Animation::RUN, host::WrapMode::Loop);
    case HURT:
    case IDLE:
    case VERTIGO: return PlayAnimation(Animation::IDLE, host::WrapMode::Loop);
    case RELOAD: return PlayAnimation(Animation::LOAD, host::WrapMode::Once);
    case DIYING:
      // A dying unit must no longer be moved by its agent.
      agentProxy_.SetAgentEnabled(false);
      return PlayAnimation(Animation::DEATH, host::WrapMode::Once);
    case DEADBODY_DISAPPEARING: deadTime_ = host::GameTime(); return;
    case DEATH: battle.actors.RemoveActor(*this); return Dispose();
    default: return;
  }
}

void BattleUnitActor::SetVertigo() {
  StopMove();
  // SetState would stop the skill just when leaving FIRE, so it is stopped here for the other
  // states too.
  skillManager.StopReleaseSkill();
  SetState(VERTIGO);
}

void BattleUnitActor::PlayAnimation(host::ActorAnimationType animation, host::WrapMode mode) {
  animationController_.PlayAnimation(animation, mode);
  if (animation == host::ActorAnimationType::FIRE) PlaySound(soliderModelData.shootSound);
  if (animation == host::ActorAnimationType::DEATH) PlayDeathSound();
  // Tracks run with the RUN animation and stop with any other, so vehicles have to change
  // animations through this method to keep both in step.
  if (IsInfantry()) return;
  if (animation == host::ActorAnimationType::RUN) {
    actorComponent_.StartTankTrack();
  } else {
    actorComponent_.StopTankTrack();
  }
}

void BattleUnitActor::SetStrategy(E_SOILDER_STRATEGY strategy) {
  // Choosing the same strategy again doesn't reset strategyBegin_, so StrategyTime counts from the
  // real change.
  if (strategy == strategy_) return;
  if (strategy == E_SOILDER_STRATEGY::ENTERFIRE) {
    animationController_.PlayAnimation(host::ActorAnimationType::READYTOFIRE, host::WrapMode::Once);
    // SetState plays nothing for READY_TO_FIRE, so the animation begun above runs on.
    SetState(READY_TO_FIRE);
  } else if (strategy == E_SOILDER_STRATEGY::EXITFIRE) {
    animationController_.PlayAnimation(host::ActorAnimationType::RRETRACT, host::WrapMode::Once);
    if (paoTa_) actorComponent_.RotatePaoTa(paoTa_, sprite, soliderModelData.angularSpeed);
  }
  strategy_ = strategy;
  strategyBegin_ = host::GameTime();
}

double BattleUnitActor::StrategyTime() const { return SecondsSince(strategyBegin_); }

bool BattleUnitActor::IsPlayingSpecialAction() const {
  using enum host::ActorAnimationType;
  // This asks the animation and not the state, because the retracting of EXITFIRE has no state of
  // its own.
  const auto plays = [this](auto animation) { return animationController_.IsPlayingAnimation(animation); };
  return plays(LOAD) || plays(READYTOFIRE) || plays(RRETRACT);
}

void BattleUnitActor::Update() {
  UpdateState();
  // UpdateState may just have ended the unit. It is disposed of by then, and its display, skills
  // and buffs must not be updated any more.
  if (state_ == DEATH) return;
  hud.Update();
  skillManager.Update();
  buffManager.Update();
}

void BattleUnitActor::UpdateState() {
  switch (state_) {
    case MOVE: return UpdateMove();
    case RELOAD:
      // There is no timer: the reload lasts as long as its animation, which plays once.
      if (!animationController_.IsPlayingAnimation(host::ActorAnimationType::LOAD)) SetState(READY_TO_FIRE);
      return;
    case DIYING:
    case DEADBODY_DISAPPEARING: return UpdateDeadBody();
    // The remaining states don't end by themselves here; they last until someone calls SetState.
    default: return;
  }
}

}  // namespace game
