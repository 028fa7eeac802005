#include "Battle/Actor/DamageTextEffectPlayer.h"

namespace game {

void DamageTextEffectPlayer_Play(const BattleActor&, int, DAMAGE_TYPE) {}

}  // namespace game
