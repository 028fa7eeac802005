/*
 * Works out the gold that the base makes and ends the upgrades of buildings. Gold is not added up
 * as time passes: it follows from lastHarvest, the output of the furthest normal stage and the
 * surplus kept from before. Whoever changes that stage has to take Waiting first and hand it to
 * RestartHarvest afterwards, or past time would be paid at the new output.
 */
#include "server/Buildings.h"

#include <cmath>

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/World.h"

namespace server {

namespace {

constexpr std::int64_t aTick = 600, longest = 24 * 60 * 60;  // seconds

std::int64_t SecondsSinceHarvest(const Player& player) {
  return std::max<std::int64_t>(0, player.world.now() - player.account.lastHarvest) / 1000;
}

SCHarvestSupply State(const Player& player) {
  SCHarvestSupply state;
  state.set_status(SUCCESS);
  state.set_intervalsecond(SecondsSinceHarvest(player));
  state.set_surplussupplynum(player.account.surplus);
  return state;
}

Reply<SCHarvestSupply> Harvest(Player& player, const CSHarvestSupply&) {
  SCHarvestSupply reply = State(player);
  reply.set_surplussupplynum(0);
  // Has to come before surplus and lastHarvest change, as Waiting reads both.
  reply.set_harvestsupplynum(Waiting(player));
  player.account.surplus = 0;
  // A tick that has begun goes on.
  player.account.lastHarvest += reply.intervalsecond() / aTick * aTick * 1000;
  player.Gain(GOLD, reply.harvestsupplynum());
  return reply;
}

// The game asks when the time of an upgrade is over.
Reply<SCRefreshBuildingState> EndUpgrade(Player& player, const CSRefreshBuildingState& request) {
  auto& buildings = player.account.buildings;
  const auto building = std::ranges::find(buildings, request.buildingid(), &BuildingInfo::buildingid);
  if (building == buildings.end() || building->state() != STATE_BUILDING) return CODE_ILLEGAL_DATA;
  const int next = building->buildingid() + 1;
  // Each level has an id of its own, one above the last. Without a row for the next one the
  // building stays as it is.
  if (!player.world.tables["building_upgrade"].Find(next)) return CODE_HAS_BEEN_MAX_LEVEL;
  building->set_buildingid(next);
  building->set_buildinglevel(building->buildinglevel() + 1);
  building->set_state(STATE_BUILDING_FINISH);
  building->clear_upgraderemaintime();
  SCRefreshBuildingState reply;
  reply.set_status(SUCCESS);
  reply.set_currentbuildingid(request.buildingid());
  reply.set_nextbuildingid(next);
  return reply;
}

}  // namespace

double Output(Player& player) {
  return player.world.tables.Row("PVE_Stage", player.account.normalStage).Number("building_gold");
}

std::int64_t Waiting(Player& player) {
  const std::int64_t ticks = std::min(SecondsSinceHarvest(player), longest) / aTick;
  // At most 144 ticks count. Two ticks at 12.3 gold make 24.6, rounded up to 25; the surplus comes
  // on top, outside that limit.
  return player.account.surplus + game::ToWhole<std::int64_t>(std::ceil(ticks * Output(player)));
}

void RestartHarvest(Player& player, std::int64_t waiting) {
  player.account.surplus = waiting;
  player.account.lastHarvest = player.world.now();
  player.Send(State(player));
}

void TellBuildings(Player& player) {
  SCGetBuildingList buildings;
  buildings.mutable_pbbuilding()->Assign(player.account.buildings.begin(), player.account.buildings.end());
  player.Send(buildings);
  SCHarvestSupply harvest = State(player);
  harvest.set_isloginmsg(true);
  player.Send(harvest);
}

Handlers Buildings() { return {Harvest, EndUpgrade}; }

}  // namespace server
