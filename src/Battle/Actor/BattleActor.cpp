/*
 * Takes damage off an actor and refreshes its display; healing stops at full health, while nothing
 * stops the fall at 0.
 */
#include "Battle/Actor/BattleActor.h"

#include <algorithm>

namespace game {

void BattleActor::ApplyHpDamage(double amount) {
  currhealth = std::min(currhealth - amount, health);
  hud.UpdateHealth();
}

}  // namespace game
