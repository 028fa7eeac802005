/*
 * Keeps the upgrades and the supply production of the base running, and finds the buildings that
 * stand in the scene. Update works on the player's records, so it needs no building in buildings_;
 * the lookups and DestroyBuilding go through the scene's list instead. Find serves the three
 * lookups, each with a pointer to the record's field that it compares.
 */
#include "GameSystem/Base/BuildingMgr.h"

#include <algorithm>
#include <utility>

#include "Data/PlayerData/PlayerBuildingsData.h"
#include "GameSystem/Base/GoodsProduceLogic.h"
#include "Global/Whole.h"
#include "Net/GlobalSendMessage.h"
#include "host/Clock.h"

namespace game {

namespace {

const Building* Find(const auto& buildings, auto BuildingData::*field, const auto& value) {
  const auto found =
      std::ranges::find_if(buildings, [&](const auto& building) { return building->Data().*field == value; });
  return found == buildings.end() ? nullptr : found->get();
}

// The server is asked once. A building that it refuses to finish stays invalid.
void EndUpgrade(BuildingData& building) {
  GlobalSendMessage::SendCSRefreshBuildingState(ToWhole(building.id));
  building.stateId = E_BuildingStateId::Invalid;
}

void OnClickWuZi() {}

}  // namespace

void BuildingMgr::Update() {
  const double now = host::RealTime(), passed = now - std::exchange(updatedAt_, now);
  for (const auto& building : The<PlayerBuildingsData>().GetBuildingDatas()) {
    double worked = passed;
    if (building->IsUpgrading()) {
      building->remainTime -= passed;
      if (building->remainTime > 0) continue;
      // Only the time after the upgrade's end counts as work: with 5 seconds passed and 2 left,
      // remainTime becomes -3 and worked is 3. The cap matters when remainTime was below zero
      // already.
      worked = std::min(passed, -building->remainTime);
      EndUpgrade(*building);
    }
    if (building->typeId == E_BuildingTypeId::MaterialCenter) The<GoodsProduceLogic>().LogicUpdate(worked);
  }
}

const Building* BuildingMgr::GetBuilding(E_BuildingTypeId type) const {
  return Find(buildings_, &BuildingData::typeId, type);
}

const Building* BuildingMgr::GetBuildingByName(std::string_view object) const {
  return Find(buildings_, &BuildingData::model_name, object);
}

const Building* BuildingMgr::GetBuildingById(std::string_view id) const {
  return Find(buildings_, &BuildingData::id, id);
}

void BuildingMgr::DestroyBuilding(const Building& building) {
  // Compares addresses, so the reference must be to the listed object itself; it dangles
  // afterwards.
  std::erase_if(buildings_, [&](const auto& listed) { return listed.get() == &building; });
}

// No building has a screen of its own yet.
void BuildingMgr::ShowBuildingUI(E_BuildingTypeId type) const {
  if (type == E_BuildingTypeId::MaterialCenter) OnClickWuZi();
}

}  // namespace game
