/*
 * Applies the server's answers about buildings and supply harvests. Building data changes only on
 * success, but the event for a building goes out either way, so a window that waits for the answer
 * also hears of a refusal.
 */
#include "Data/PlayerData/PlayerBuildingsData.h"
#include "GameSystem/Base/GoodsProduceLogic.h"
#include "Net/NetManagerBridge.h"
#include "Session/Handlers/Areas.h"
#include "UI/Common/UITipManger.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

constexpr int supplyStoreFull = 5527202;  // a text

void TellOf(int building) { Brocast(GLOBAL_EVENT_SEVERMSG::BUILDING_DATA_UPDATE, std::to_string(building)); }

void HandSCBuildListInfo(const SCGetBuildingList& message) {
  The<PlayerBuildingsData>().SyncBuildingDatas(message);
}

void HandSCUpgradeBuilding(const SCUpgradeBuilding& reply) {
  if (reply.status() == SUCCESS) The<PlayerBuildingsData>().UpdateBuildingData(reply);
  TellOf(reply.buildingid());
}

void HandSCRefreshBuildingState(const SCRefreshBuildingState& reply) {
  ShowServerErrorTips(reply.status());
  if (reply.status() == SUCCESS) The<PlayerBuildingsData>().UpgradeBuildingData(reply);
  // The event names the building by nextbuildingid, the ID it has after the step, and not by the
  // one it had before.
  TellOf(reply.nextbuildingid());
}

void HandSCHarvestSupply(const SCHarvestSupply& answer) {
  if (answer.status() == SUCCESS) return The<GoodsProduceLogic>().HandSCHarvestSupply(answer);
  // The harvest logic is told of every refusal, whatever its code. Only a full store has a text of
  // its own here; other codes bring no tip.
  The<GoodsProduceLogic>().HarvestRefused();
  if (answer.status() == CODE_TECH_PASS_SUPPLY_MAX) ShowTipsByTextID(supplyStoreFull);
}

}  // namespace

void BuildingHandlers() {
  RegisterMsgHandle(HandSCBuildListInfo);
  RegisterMsgHandle(HandSCUpgradeBuilding);
  RegisterMsgHandle(HandSCRefreshBuildingState);
  RegisterMsgHandle(HandSCHarvestSupply);
}

}  // namespace game
