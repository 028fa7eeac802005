/*
 * Calls ResetData on the shared instance of each store type listed for Reset, in that order.
 */
#include "Data/AccountStores.h"

#include "Data/PlayerData/PlayerItemTipLogic.h"
#include "Framework/The.h"

namespace game {

namespace {

template <class... Stores>
void Reset() {
  (The<Stores>().ResetData(), ...);
}

}  // namespace

void Back2LoginAndReset2OriginData() { Reset<PlayerItemTipLogic>(); }

}  // namespace game
