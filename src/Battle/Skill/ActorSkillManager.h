#pragma once

#include <array>

#include "Battle/Skill/ActorSkill.h"

namespace game {

class BattleActor;
class BattleScene;
class BattleUnitActor;

// The skills of a unit: which one it uses against whom, and when the next one may follow.
class ActorSkillManager {
 public:
  explicit ActorSkillManager(BattleUnitActor& player);

  // Chooses a skill and turns to the target; the skill follows as soon as the unit looks there. Nothing
  // happens when there is no skill for this target.
  void ReleaseSkill(const BattleActor& target);
  void TryToExecuteCurrentSkill();  // the unit has turned
  void StopReleaseSkill();
  bool IsCD() const;  // the next release has to wait, for a turn or for the time since the last one

  void Update();  // in every frame

  double rage;  // from 100 on the special skill is ready
  int currentAttackTarget = -1;

 private:
  BattleUnitActor& player_;
};

}  // namespace game
