#pragma once

#include <deque>
#include <string>
#include <vector>

#include "Data/Table.h"
#include "Global/Enums.h"
#include "host/Types.h"

namespace game {

class BattleScene;
class BattleUnitActor;
struct SkillNode;

// One release of a general's skill. What it has begun goes on until the battle's end, also when its side has
// lost everybody.
class GeneralSkillRun {
 public:
  GeneralSkillRun(BattleScene& battle, E_CAMP camp, const Row& skillData, const host::Vec3& targetPos);

  // Starts what follows a node, at this place. What has begun once doesn't begin again.
  void PlaySubNode(const SkillNode& node, const host::Vec3& pos, BattleUnitActor* unit = nullptr);
  void SetBegun(const SkillNode& node) { begun_.push_back(&node); }

  BattleScene& battle;
  const E_CAMP camp;
  Row skillData;
  const host::Vec3 targetPos;

  // Missiles that fall in rows: where the present row begins, and the number of the next one.
  host::Vec3 tempMissileTargetPos;
  int missileIndex = 0;

 private:
  std::vector<const SkillNode*> begun_;
};

// A place by chance, so far along each axis at most. x is drawn first, then z.
host::Vec3 GetCirclePosition(BattleScene& battle, const host::Vec3& middle, double radius);

// The skills of generals in a battle. Not GeneralSkillManger, which has the older ones of the map.
class GeneralSkillManager {
 public:
  explicit GeneralSkillManager(BattleScene& battle) : battle_(battle) {}

  void ReleaseSkill(E_CAMP camp, const std::string& skill, const host::Vec3& targetPos);

 private:
  BattleScene& battle_;
  std::deque<GeneralSkillRun> runs_;
};

}  // namespace game
