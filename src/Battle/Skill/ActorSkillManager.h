#pragma once

#include "Battle/Skill/ActorSkill.h"

namespace game {

class BattleUnitActor;

// The skills of a unit: which one it uses against whom, what happens then, and when the next one may follow.
class ActorSkillManager {
 public:
  explicit ActorSkillManager(BattleUnitActor& player);

  // Chooses a skill and turns to the target; the skill begins as soon as the unit looks there. Nothing
  // happens when it has none for this target.
  void ReleaseSkill(const BattleActor& target);
  void TryToExecuteCurrentSkill();  // it looks there
  void StopReleaseSkill();
  bool IsCD() const;  // the next skill has to wait, for a turn or for its time
  const ArmSkill& CommonSkill() const { return *common_.data; }

  void Update();  // in every frame

  double rage = 0;  // from 100 on the special skill is ready
  int currentAttackTarget = -1;

 private:
  // A skill with what all its releases share.
  struct KnownSkill {
    const ArmSkill* data = nullptr;
    bool hasMissiles = false;
    int muzzleEffect = -1;  // the last one
  };
  enum class E_SOLDIERSKILL_STATE { NONE = 1, READY, REALEASING, END };

  KnownSkill Know(std::size_t number) const;
  bool ChooseSpecialSkill(const BattleActor& target) const;
  std::optional<ActorSkill> SetTarget(const ArmSkill& skill, const BattleActor& actor) const;
  void Execute(ActorSkill& skill);
  double GetCurrentSkillCDTime() const;
  bool HasMissilesToCome() const;

  void ForgetDeadTarget();
  void UpdateActions();
  void PlayMuzzleEffect();
  void AddBuff();
  void CreateMissile();
  void UpdateCDTip();
  void ReleaseInteralTriggerSkill();

  BattleUnitActor& player_;
  KnownSkill common_, special_;
  const ArmSkill* periodic_;

  E_SOLDIERSKILL_STATE state_ = E_SOLDIERSKILL_STATE::NONE;
  std::optional<ActorSkill> currentSkill_;
  KnownSkill* known_ = nullptr;  // its kind
  double lastFireTime_ = 0;
  double tickTime_ = 0, tempTime_ = 0;  // seconds of the present skill, and since the last periodic one
  double cdTime_ = 0, cdElapsed_ = 0;   // of the bar
  int curBulletCount_ = 0;              // since the last reload
};

}  // namespace game
