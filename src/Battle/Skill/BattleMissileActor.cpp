#include "Battle/Skill/BattleMissileActor.h"

#include <fmt/format.h>

#include "Battle/BattleScene.h"
#include "Framework/Fault.h"

namespace game {

BattleEffectActor& InitMissileEffect(BattleScene& battle, BattleMissileActor missile) {
  BattleEffectActor* effect =
      battle.battleEffects.InitById(missile.effectId, missile.startPos, missile.startRot);
  if (!effect) throw Fault(fmt::format("Effect ID:{} is nil", missile.effectId));
  return *effect;
}

}  // namespace game
