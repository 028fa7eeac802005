/*
 * Fills the record of a building from one of three sources: the row of the upgrade table, the
 * server's message, or fixed values for buildings that have no id. The table gives names and
 * costs, the message gives the state and the time left, and both set id, type and level, so
 * whichever runs last decides these. Refresh moves a record on to another row once an upgrade is
 * complete.
 */
#include "Data/PlayerData/BuildingData.h"

#include <algorithm>

#include "Data/ConfigData/BaseTables.h"
#include "Data/GameStrings.h"
#include "Data/PlayerData/PlayerData.h"
#include "Global/Whole.h"
#include "struct.pb.h"

namespace game {

namespace {

std::string LocalModelName(E_BuildingTypeId type) {
  switch (type) {
    case E_BuildingTypeId::OnHookCenter: return "guajizhongxin";
    case E_BuildingTypeId::Friend: return "haoyou";
    case E_BuildingTypeId::Expedition: return "chuzheng";
    case E_BuildingTypeId::Staff: return "canmoubu";
    case E_BuildingTypeId::Recycle: return "huishouzhongxin";
    default: return "";
  }
}

}  // namespace

void BuildingData::InitDBData(const std::string& building) {
  const Row row = The<BuildingUpgradeConfigData>().Get(building);
  if (!row) return;
  id = building;
  name = row.Text("name");
  model_name = row.Text("model_name");
  typeId = row.Kind<E_BuildingTypeId>("Building_type");
  level = row.Whole("Building_level");
  upgradeCost = {{E_GameResourceTypeId::Gold, row.Whole<std::int64_t>("Upgrade_Gold")},
                 {E_GameResourceTypeId::Supply, row.Whole<std::int64_t>("upgrade_supply")}};
  quickCost = row.Whole<std::int64_t>("upgrade_diamond");
}

void BuildingData::UpdateFromServer(const protomessage::BuildingInfo& building) {
  id = std::to_string(building.buildingid());
  typeId = E_BuildingTypeId(building.buildingtype());
  level = InRange(building.buildinglevel());
  remainTime = double(building.upgraderemaintime());
  // A state that isn't listed leaves stateId as it was.
  switch (building.state()) {
    case protomessage::STATE_BUILDING_INIT:
    case protomessage::STATE_BUILDING_FINISH: stateId = E_BuildingStateId::Normal; break;
    case protomessage::STATE_BUILDING: stateId = E_BuildingStateId::Upgrade; break;
    default: break;
  }
}

// The whole record is replaced, so id, costs and remaining time fall back to their defaults.
void BuildingData::UpdateFromLocal(E_BuildingTypeId type) {
  *this = {.name = GameStrings::GetLocalBuildingNameId(type),
           .model_name = LocalModelName(type),
           .typeId = type,
           .stateId = E_BuildingStateId::Normal,
           .level = 1};
}

// If the new id has no row, the old id, level and costs stay, yet the state still becomes Normal.
void BuildingData::Refresh(const std::string& building) {
  InitDBData(building);
  stateId = E_BuildingStateId::Normal;
}

// A record without costs passes, since all_of is true for an empty map; quickCost plays no part.
bool BuildingData::HasEnoughCosts() const {
  return std::ranges::all_of(upgradeCost, [](const auto& cost) {
    return The<PlayerData>().HasEnoughResource(cost.first, cost.second);
  });
}

}  // namespace game
