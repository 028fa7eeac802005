#pragma once

#include <string>
#include <vector>

#include "Battle/AI/BTree.h"
#include "Battle/Actor/BattleActor.h"
#include "Battle/Actor/BattleActorFactory.h"
#include "Battle/Actor/BattleCardData.h"
#include "Battle/Skill/ActorBuffManager.h"
#include "Battle/Skill/ActorSkillManager.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "host/Audio.h"
#include "host/Battlefield.h"
#include "host/Presentation.h"

namespace game {

struct BattleBornPoint;
struct SoldierBasic;
struct WayLine;

// What a unit's body does.
enum class E_BATTLE_ACTOR_STATE {
  MOVE = 1,
  READY_TO_FIRE,
  FIRE,
  RELOAD,
  HURT,
  IDLE,
  DIYING,
  DEATH,
  EXPAND,
  FOLD,
  DEADBODY_DISAPPEARING,
  VERTIGO
};

// What its tree is about: by this a leaf knows how far the last ones have come.
enum class E_SOILDER_STRATEGY {
  Begin,
  Move,
  Fire,
  CallAid,
  TankShield,
  Bunker,
  AttackBase,
  AttackEgg,
  Death,
  RunningState,
  FollowTarget,
  FollowTank,
  IDLE,
  End,
  SelectTarget,
  VERTIGO,
  ENTERFIRE,
  EXITFIRE
};

enum class E_CALL_AID_STATE { Default, Alert, BackOff, BackTeam, Fire, BackingOff, WaitingAid };

// How far a hurt soldier has come with his call for aid.
struct CallAid {
  E_CALL_AID_STATE stage = E_CALL_AID_STATE::Default;
  double TimeStamp = 0;  // when he began to wait, on the game's clock
  bool isGiveUpAid = false;
};

namespace E_BATTLE_ACTOR_MOVESPEED {
inline constexpr double FAST = 1.5, NORMAL = 1, SLOW = 0.7;
}

// A soldier, a vehicle or a tank. Its tree decides, its commands act.
class BattleUnitActor final : public BattleActor {
 public:
  // Null, and logged, when something that it needs is missing.
  static std::unique_ptr<BattleUnitActor> New(BattleScene& battle, int id, const UnitBirth& birth);
  void Join();  // its squad and the battle, once it can be found

  BattleUnitActor* AsUnit() override { return this; }
  const BattleUnitActor* AsUnit() const override { return this; }

  void Update() override;
  void IntervalUpdate() { UpdateSoldierSharedTank(); }  // what is too much for every frame

  // ---- Who it is ----

  const int index;  // its number within its squad
  const E_ACTORTYPE actorType;
  BattleCardData& squad;
  const SoldierBasic& avatarData;
  const SoldierModel& soliderModelData;

  bool IsCaptain() const { return squad.captainName == actorId; }
  bool IsInfantry() const;

  // ---- What it does ----

  E_BATTLE_ACTOR_STATE State() const { return state_; }
  void SetState(E_BATTLE_ACTOR_STATE state);
  void SetVertigo();  // stunned, until its buff ends
  void PlayAnimation(host::ActorAnimationType animation, host::WrapMode mode);
  E_SOILDER_STRATEGY curStrategy() const { return strategy_; }
  void SetStrategy(E_SOILDER_STRATEGY strategy);
  double StrategyTime() const;          // seconds since it has changed
  bool IsPlayingSpecialAction() const;  // it loads, gets ready to fire or puts its weapon down
  int target = -1;                      // a medic's patient
  CallAid callAid;
  std::string logInfo;  // what its tree said last, in a debug battle
  bool IsInVertigo() const { return buffManager.Sums().Has(buffType::vertigo); }

  // ---- Movement ----

  void MoveToTargetPosition(const host::Vec3& position, double speedRatio);
  void FollowTarget(const BattleUnitActor& target, const host::Vec2& offset);
  void StopMove();
  void ResetSpeed();
  bool IsMoving() const { return state_ == E_BATTLE_ACTOR_STATE::MOVE; }
  bool IsMovingToTargetPosition(const host::Vec3& position) const;
  const std::optional<host::Vec3>& Destination() const { return targetPos_; }  // none while it follows
  bool IsFollowingTarget(const BattleUnitActor& target, const host::Vec2& offset) const;

  bool IsArrivingDestination(double tolerance = 0.01) const;
  bool IsWithinRangePoint(const host::Vec3& point, double range = 0.02) const;
  bool IsMoveToFollowTargetPosition(const BattleUnitActor* target, const host::Vec2& offset,
                                    double range) const;
  host::Vec3 GetPositionAtBackOfTarget() const;  // five units behind this one
  bool IsAcrossingAbstacle() const { return agentProxy_.IsAcrossingAbstacle(); }
  bool IsCrowdingOut() const { return agentProxy_.IsCrowdingOut(); }  // others push it away
  void CrowdingOut() { agentProxy_.MoveToAgentPosition(); }

  host::Vec3 GetNextTargetPos();  // along its way line
  bool IsArriveTargetWayPoint() const;
  bool IsHaveWayPointInAttackArea(const BattleActor& target) const;

  // ---- Whom it sees. The host reports it, a captain tells his squad ----

  void SetColliderBoxEnabled(bool on);  // whether it looks out
  void SetAttackRange(double radius) { actorComponent_.SetAttackRadius(radius); }
  void AddToFireTargetList(int actor);
  void RemoveFromFireTargetList(int actor);
  void AddToAlertList(int actor);
  void RemoveFromAlertList(int actor);
  int AddToAttackSelfList(const BattleCardData& squad);  // the place of a squad that attacks it, from 1
  BattleActor* GetNearestActor(const std::vector<BattleActor*>& actors) const;

  // ---- Skills ----

  void StopMoveToFire();
  void ReleaseSkill(const BattleActor& target);
  void TryRotateTurretFaceTarget(const BattleActor& target);  // the skill follows at the end of the turn
  void StopRotateTurretFaceTarget();
  host::Object Turret() const { return paoTa_ ? paoTa_ : sprite; }  // what it turns to its target
  host::Vec3 GetSkillStartPos() const;
  host::Object firePosTransform, hitPosTransform;  // where shots leave and hits land
  host::Vec3 capsuleColliderOffset{0};             // what others aim at

  ActorSkillManager skillManager;
  ActorBuffManager buffManager;

  // ---- Health and death ----

  bool IsDead() const override { return isDead_; }
  void SetDead() override;
  void ApplyHpDamage(double amount) override;
  void ToDeath(const BattleEventActorDeath& death) override;
  void Dispose() override;
  void Disappear(bool now);  // its body sinks now, or lies for five minutes

  double attackRange = 0, alertRage = 0;
  double attackDeviation = 0;  // added to the range of one who fires

 private:
  struct Parts;
  BattleUnitActor(BattleScene& battle, int id, const UnitBirth& birth, const Parts& parts);

  void InitPartsTransform();
  void SetUnitTransform(const BattleBornPoint& point);
  void SetActorComponent();
  void SetNavMeshAgent();
  void SetRountingData(BattleBornPoint& point);
  void InitHud();
  double GetPropertyValue(E_PropertyType property) const;
  void InitPropertys();
  double EquipmentBonus(E_PropertyType property, double value) const;
  void SetIndentifyRange();

  void UpdateState();
  void UpdateMove();
  const BattleActor* Sighted(int actor) const;
  bool FilterTarget(const BattleActor& actor) const;
  void UpdateSoldierSharedTank();
  void RemoveShieldTargetGroup();
  void PlayDeathEffect() const;
  bool TryToExplosionForceFly(const host::Vec3& position, double radius);
  void UpdateDeadBody();

  void ChangeTexture(host::E_BATTLE_MODEL_TEXTURE texture);  // infantry keeps its own
  void SetShadow();
  void AddShadow(const host::Object& parent, const host::Vec3& place, const host::Quat& rotation);
  void AddMark(const host::Object& parent, const std::string& effect) const;
  void RemoveShadow();
  void PlaySound(const std::string& sound) const;
  void PlayDeathSound() const;
  void PlayWalkSound();
  void StopWalkSound();

  E_BATTLE_ACTOR_STATE state_ = E_BATTLE_ACTOR_STATE::IDLE;
  E_SOILDER_STRATEGY strategy_ = E_SOILDER_STRATEGY::Begin;
  double strategyBegin_ = 0;
  bool isDead_ = false, isWalking_ = false, isSlowDown_ = false;

  std::vector<LuaGameObjectPoolItemRef> resFromPool_;
  host::Object agentRoot_, paoTa_;
  host::BattleUnitActorComponent actorComponent_;
  host::AnimationSysytem_BattleActorAnimationController animationController_;
  host::BattleUnitActorAgentProxy agentProxy_;

  std::vector<host::BattleUnitActorShadow> shadowList_;
  std::optional<host::Sound> walkObj_;

  std::optional<host::Vec3> targetPos_;
  int followTarget_ = -1;
  host::Vec2 followOffset_{0};
  const WayLine* routingPath_ = nullptr;
  int routingDes_ = -1;  // its present point

  std::vector<int> attackSelfList_;  // the squads that attack it
  int shieldTargetCardGroup_ = -1;

  E_SOILDER_STRATEGY_DEATH_TYPE deathType_ = E_SOILDER_STRATEGY_DEATH_TYPE::NORMAL;
  double deadTime_ = 0, deathBodyExistTime_ = 1;

  BattleBornPoint& bornPoint_;
  std::optional<BTree<BattleUnitActor>> bTree_;
};

}  // namespace game
