/*
 * Books a death outside the enemy camp under its soldier kind and in one sum of population.
 */
#include "Battle/BattleStatistics.h"

#include "Battle/Actor/BattleUnitActor.h"
#include "Data/ConfigData/SoldierBasicInfo.h"

namespace game {

void BattleStatistics::OnActorDead(E_CAMP camp, const BattleUnitActor& unit) {
  if (camp == E_CAMP::ENEMY) return;
  ++playerDiedCount[unit.avatarData.id];
  diedPopulation += unit.avatarData.population;
}

}  // namespace game
