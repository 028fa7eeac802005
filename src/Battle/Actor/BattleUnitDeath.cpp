/*
 * Carries a unit through damage and death to the clearing of its body. ToDeath cuts it off from
 * movement, skills, its tree, its squad and the battle, then either swaps the model for a loose
 * body or lets the death animation play. From there UpdateDeadBody leads state_ on to DEATH, timed
 * by deadTime_ and deathBodyExistTime_, which Disappear can change. Dispose gives the models back
 * to the pool, and the swap relies on it too.
 */
#include <fmt/format.h>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Battle/ShakeManager.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "host/Assets.h"

// How a unit dies, and what becomes of its body.
namespace game {

using enum E_BATTLE_ACTOR_STATE;

void BattleUnitActor::SetDead() {
  isDead_ = true;
  RemoveShadow();
}

// From half of its health down it looks damaged.
void BattleUnitActor::ApplyHpDamage(double amount) {
  const auto isWorn = [this] { return currhealth <= health * 0.5; };
  // Read before the damage, because the texture changes only when the half is crossed: with health
  // 100, a fall from 60 to 45 asks for DAMAGED, a rise from 45 to 55 for NORMAL, and 45 to 30 for
  // nothing.
  const bool wasWorn = isWorn();
  if (amount > 0) PlaySound(soliderModelData.hurtSound);
  BattleActor::ApplyHpDamage(amount);
  using Look = host::E_BATTLE_MODEL_TEXTURE;
  if (isWorn() != wasWorn) ChangeTexture(wasWorn ? Look::NORMAL : Look::DAMAGED);
  if (avatarData.isBoss) Brocast(UI_Battle_Event::BOSS_HP_REFRESH, *this);
}

void BattleUnitActor::ToDeath(const BattleEventActorDeath& death) {
  if (state_ == DEATH || state_ == DIYING || state_ == DEADBODY_DISAPPEARING)
    return Log(fmt::format("{} is dead already", actorId));
  StopMove();
  hud.CloseDebugTip();
  SetDead();
  StopRotateTurretFaceTarget();
  skillManager.StopReleaseSkill();
  if (bTree_) battle.bTreeManager.RemoveTree(*bTree_);
  squad.RemoveDeadSoilder(actorId);
  actorComponent_.RemoveIdentifyRange();
  sprite.GetComponent<host::CapsuleCollider>().SetEnabled(false);
  currhealth = 0;
  hud.UpdateHealth();
  battle.OnActorDead(*this);
  buffManager.ClearAllBuff();
  if (avatarData.type == E_SOLDIERTYPE::TANK) {
    // The covered squad still has this tank as its shared one. UpdateSoldierSharedTank returns
    // early for the dead, so the squad must be let go here.
    RemoveShieldTargetGroup();
    ShakeManager_PlayBomb();
  }
  PlayDeathEffect();
  if (death.deathType == E_SOILDER_STRATEGY_DEATH_TYPE::BOMB &&
      TryToExplosionForceFly(death.explosionPosition, death.explosionRadius)) {
    // Set only when the body really flies; a bombed unit without a ragdoll stays NORMAL and sinks
    // like the others.
    deathType_ = death.deathType;
    SetState(DEADBODY_DISAPPEARING);
  } else {
    SetState(DIYING);
  }
}

void BattleUnitActor::PlayDeathEffect() const {
  if (const auto& effect = soliderModelData.deathEffect) battle.battleEffects.InitById(*effect, Position());
}

// Its model gives way to a loose body that flies off.
bool BattleUnitActor::TryToExplosionForceFly(const host::Vec3& position, double radius) {
  const auto& model = soliderModelData.ragdoll;
  // Fetched before Dispose, so that on failure the unit still has its model for the death
  // animation.
  const LuaGameObjectPoolItemRef ragdoll = model ? battle.pool.GetItem(*model) : LuaGameObjectPoolItemRef();
  if (!ragdoll) return false;
  const std::string name = sprite.Name();
  const host::Vec3 place = Position();
  Dispose();
  resFromPool_.push_back(ragdoll);
  sprite = firePosTransform = hitPosTransform = ragdoll.obj;
  if (const auto reseter = sprite.GetComponent<host::ObjectAttributeReseter>()) {
    reseter.ResetTransform();
  } else {
    sprite.AddComponent<host::ObjectAttributeReseter>();
  }
  sprite.SetPosition(place);
  sprite.SetName(name);
  host::ReplaceShader(sprite, "Cartoon/CartoonOutlineShadow");
  for (const std::string& bone : soliderModelData.ragdollBones) {
    const auto body = sprite.FindChild(bone).GetComponent<host::RigidBody>();
    body.AddExplosionForce(250, position, radius, 2);
    body.SetInterpolation(true);
    body.SetGravity(true);
  }
  return true;
}

// It lies for a while, sinks for three seconds and goes. A loose one doesn't sink.
void BattleUnitActor::UpdateDeadBody() {
  constexpr double sinking = 3;
  if (state_ == DIYING) {
    if (!animationController_.IsPlayingAnimation(host::ActorAnimationType::DEATH))
      SetState(DEADBODY_DISAPPEARING);
    return;
  }
  // With a deathBodyExistTime_ of 1 the body lies until second 1, sinks until second 4 and then
  // becomes DEATH. Each call lowers it from its present place by a growing step, so it sinks
  // faster and faster.
  const double seconds = SecondsSince(deadTime_) - deathBodyExistTime_;
  if (seconds > sinking) return SetState(DEATH);
  if (seconds > 0 && seconds < sinking && deathType_ == E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL)
    sprite.SetPosition(Position() - host::Vec3(0, seconds * 0.008, 0));
}

void BattleUnitActor::Disappear(bool now) {
  constexpr double fiveMinutes = 300;
  // A body that is already disappearing gets its present age as the limit, so it starts to sink at
  // once: at 40 seconds the limit is 40, and DEATH follows after 43.
  deathBodyExistTime_ = !now ? fiveMinutes : state_ == DEADBODY_DISAPPEARING ? SecondsSince(deadTime_) : 0;
}

void BattleUnitActor::Dispose() {
  // This call and the next need actorComponent_, so they come before the handles are emptied. The
  // texture is reset because the pooled model may serve another unit.
  actorComponent_.RemoveIdentifyRange();
  ChangeTexture(host::E_BATTLE_MODEL_TEXTURE::NORMAL);
  hud.Return();
  actorComponent_ = {};
  animationController_ = {};
  agentProxy_ = {};
  sprite = paoTa_ = firePosTransform = hitPosTransform = {};
  // Its model comes last: it hides whatever still hangs below it.
  for (; !resFromPool_.empty(); resFromPool_.pop_back()) battle.pool.ReturnItem(resFromPool_.back());
  agentRoot_.Destroy();
}

}  // namespace game
