/*
 * Remembers the unlocked systems in a set and broadcasts at each unlock, also a repeated one,
 * after the set has changed.
 */
#include "GameSystem/Guide/GameSystemMgr.h"

#include "GameSystem/Guide/NewbieGuideMgr.h"

namespace game {

bool GameSystemMgr::IsSystemOpened(E_Logic_Script unlocks) const {
  return !The<NewbieGuideMgr>().enable || openedSystems_.contains(unlocks);
}

void GameSystemMgr::OpenSystem(E_Logic_Script unlocks) {
  openedSystems_.insert(unlocks);
  Brocast(GLOBAL_EVENT_SEVERMSG::MAINUI_UNLOCK_BTNS);
}

}  // namespace game
