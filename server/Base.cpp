/*
 * Sends the buildings, then the state of the harvest, marked as a login message: whole seconds
 * since the last one, from times in milliseconds, and the surplus.
 */
#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

void TellBase(Player& player) {
  SCGetBuildingList buildings;
  buildings.mutable_pbbuilding()->Assign(player.account.buildings.begin(), player.account.buildings.end());
  player.Send(buildings);

  SCHarvestSupply harvest;
  harvest.set_status(SUCCESS);
  harvest.set_intervalsecond((player.world.now() - player.account.lastHarvest) / 1000);
  harvest.set_surplussupplynum(player.account.surplus);
  harvest.set_isloginmsg(true);
  player.Send(harvest);
}

}  // namespace server
