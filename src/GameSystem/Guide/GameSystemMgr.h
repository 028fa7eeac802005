#pragma once

#include <set>

#include "Framework/LuaEventManager.h"
#include "Global/Enums.h"

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> MAINUI_UNLOCK_BTNS{"MAINUI_UNLOCK_BTNS"};
}

// Which parts of the game are open to a new player. The guide unlocks one after the other; without it all of
// them are open.
class GameSystemMgr : public OfAccount {
 public:
  bool IsSystemOpened(E_Logic_Script unlocks) const;
  void OpenSystem(E_Logic_Script unlocks);

 private:
  std::set<E_Logic_Script> openedSystems_;
};

constexpr bool HasUnlockEvent(E_Logic_Script script) {
  return script >= E_Logic_Script::UnlockShop && script <= E_Logic_Script::UnlockTask;
}

}  // namespace game
