#pragma once

#include <functional>
#include <string>

#include "Battle/Skill/ActorSkill.h"

namespace game {

class BattleEffectActor;
class BattleScene;

// A shot: an effect that flies to a place and does something there.
struct BattleMissileActor {
  std::string effectId;
  E_TRAIL_TYPE trailType = E_TRAIL_TYPE::STRAIGHT;
  host::Vec3 startPos{0}, endPos{0};
  host::Quat startRot{1, 0, 0, 0};
  bool isLookAtTargetPos = true;         // else it keeps its rotation
  std::optional<double> speed;           // in place of the effect's own
  std::optional<std::string> soundId;    // the same
  std::optional<ActorSkill> skill = {};  // of a soldier: it hits whom the missile meets, or where it lands
  // Told where it ended; twice when somebody dodged it on its way.
  std::function<void(const host::Vec3& endPos)> onEnd = {};
};

// Throws when no row tells how it flies. The missile is on its way until its effect has ended.
BattleEffectActor& InitMissileEffect(BattleScene& battle, BattleMissileActor missile);

}  // namespace game
