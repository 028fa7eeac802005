#include "Battle/Actor/BattleActor.h"

#include <algorithm>

namespace game {

void BattleActor::ApplyHpDamage(double amount) {
  currhealth = std::min(currhealth - amount, health);
  UpdateHpPanel();
}

void BattleActor::UpdateHpPanel() {
  if (!hpProgressBar_) return;
  hpProgressBar_.SetValue(currhealth / health);
  if (currhealth < 0) hpPanel_.SetActive(false);
}

}  // namespace game
