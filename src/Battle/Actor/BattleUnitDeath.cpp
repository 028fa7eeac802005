#include <fmt/format.h>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleEvents.h"
#include "Battle/BattleScene.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "host/Clock.h"

// How a unit dies, and what becomes of its body.
namespace game {

using enum E_BATTLE_ACTOR_STATE;

bool BattleUnitActor::IsDead() const {
  return isDead_ || state_ == DEATH || state_ == DIYING || state_ == DEADBODY_DISAPPEARING;
}

void BattleUnitActor::ToDeath(const BattleEventActorDeath&) {
  if (state_ == DEATH || state_ == DIYING || state_ == DEADBODY_DISAPPEARING)
    return Log(fmt::format("{} is dead already", actorId));
  if (IsMoving()) StopMove();
  hud.CloseDebugTip();
  isDead_ = true;
  StopRotateTurretFaceTarget();
  skillManager.StopReleaseSkill();
  if (bTree_) battle.bTreeManager.RemoveTree(*bTree_);
  squad.RemoveDeadSoilder(actorId);
  actorComponent_.RemoveIdentifyRange();
  currhealth = 0;
  hud.UpdateHealth();
  Brocast(GLOBAL_EVENT_BATTLE::SOLDIER_DEATH, *camp, *this);
  buffManager.ClearAllBuff();
  RemoveSelfTargetAndAlertList();
  if (avatarData.type == E_SOLDIERTYPE::TANK) RemoveShieldTargetGroup();
  SetState(DIYING);
}

// It lies for a while, sinks for three seconds and goes.
void BattleUnitActor::UpdateDeadBody() {
  constexpr double sinking = 3;
  if (state_ == DIYING) {
    if (!animationController_.IsPlayingAnimation(host::ActorAnimationType::DEATH))
      SetState(DEADBODY_DISAPPEARING);
    return;
  }
  const double seconds = SecondsSince(deadTime_) - deathBodyExistTime_;
  if (seconds > sinking) return SetState(DEATH);
  if (seconds > 0 && seconds < sinking) sprite.SetPosition(Position() - host::Vec3(0, seconds * 0.008, 0));
}

void BattleUnitActor::Disappear(bool now) {
  constexpr double fiveMinutes = 300;
  deathBodyExistTime_ = !now ? fiveMinutes : state_ == DEADBODY_DISAPPEARING ? SecondsSince(deadTime_) : 0;
}

void BattleUnitActor::Dispose() {
  actorComponent_.RemoveIdentifyRange();
  ChangeTexture(host::E_BATTLE_MODEL_TEXTURE::NORMAL);
  sprite = {};
  hud.Return();
  for (const auto& item : std::exchange(resFromPool_, {})) battle.pool.ReturnItem(item);
  agentRoot_.Destroy();
}

}  // namespace game
