#pragma once

#include "GameSystem/Guide/NewbieGuideMgr.h"
#include "UI/Common/PlayerItemTipLogic.h"

namespace game {

// Tells the player what he has received, unless the opening guide is just telling him other things.
inline void ShowDropTips(const DropTip& tip) {
  if (!The<NewbieGuideMgr>().IsInContinueGuide()) The<PlayerItemTipLogic>().ShowDropTips(tip);
}

}  // namespace game
