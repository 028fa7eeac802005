/*
 * Holds the list of base buildings and changes their records as the server replies.
 * SyncBuildingDatas creates the records, first those that the server lists and then five that
 * exist only in the game; later replies find a record by its id and alter it in place. Since the
 * records are shared, whoever holds one sees its upgrade begin and end. An id belongs to one level
 * of a building, so completing an upgrade changes the id too.
 */
#include "Data/PlayerData/PlayerBuildingsData.h"

#include <algorithm>

#include "Data/ConfigData/BaseTables.h"
#include "Data/GameStrings.h"
#include "Data/PlayerData/PlayerData.h"
#include "Global/Whole.h"
#include "message.pb.h"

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
  // Leaving before the first assignment keeps a record whole when the table doesn't know the id.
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
  // Both the initial and the finished state count as Normal; states not listed here change
  // nothing.
  switch (building.state()) {
    case protomessage::STATE_BUILDING_INIT:
    case protomessage::STATE_BUILDING_FINISH: stateId = E_BuildingStateId::Normal; break;
    case protomessage::STATE_BUILDING: stateId = E_BuildingStateId::Upgrade; break;
    default: break;
  }
}

// Members that aren't named are reset as well: the id becomes empty and the costs vanish.
void BuildingData::UpdateFromLocal(E_BuildingTypeId type) {
  *this = {.name = GameStrings::GetLocalBuildingNameId(type),
           .model_name = LocalModelName(type),
           .typeId = type,
           .stateId = E_BuildingStateId::Normal,
           .level = 1};
}

// The state is set even when the table has no row for the new id.
void BuildingData::Refresh(const std::string& building) {
  InitDBData(building);
  stateId = E_BuildingStateId::Normal;
}

bool BuildingData::HasEnoughCosts() const {
  // Each resource must suffice by itself; a building without costs can be paid for at once.
  return std::ranges::all_of(upgradeCost, [](const auto& cost) {
    return The<PlayerData>().HasEnoughResource(cost.first, cost.second);
  });
}

void PlayerBuildingsData::SyncBuildingDatas(const protomessage::SCGetBuildingList& list) {
  // The reference is to the record and not to the vector's element, so it stays valid when the
  // vector grows.
  const auto add = [this]() -> BuildingData& {
    return *buildings_.emplace_back(std::make_shared<BuildingData>());
  };
  for (const protomessage::BuildingInfo& info : list.pbbuilding()) {
    BuildingData& building = add();
    building.InitDBData(std::to_string(info.buildingid()));
    const bool isMaterialCenter = E_BuildingTypeId(info.buildingtype()) == E_BuildingTypeId::MaterialCenter;
    // This comes after the table so that the level and type in the message win over those of the
    // row.
    if (isMaterialCenter) building.UpdateFromServer(info);
  }
  using enum E_BuildingTypeId;
  // These have an empty id, which no number turned into text can equal, so a server reply never
  // finds them.
  for (const auto type : {OnHookCenter, Friend, Expedition, Staff, Recycle}) add().UpdateFromLocal(type);
}

void PlayerBuildingsData::UpdateBuildingData(const protomessage::SCUpgradeBuilding& reply) {
  const Building building = Find(std::to_string(reply.buildingid()));
  // A reply for a building that isn't held is ignored.
  if (!building) return;
  building->stateId = E_BuildingStateId::Upgrade;
  building->remainTime = double(reply.upgraderemaintime());
}

void PlayerBuildingsData::UpgradeBuildingData(const protomessage::SCRefreshBuildingState& reply) {
  // The record is still stored under the id of the old level. If level 1 has the id 101 and level
  // 2 has 102, it is found by 101 and answers to 102 afterwards.
  const Building building = Find(std::to_string(reply.currentbuildingid()));
  if (building) building->Refresh(std::to_string(reply.nextbuildingid()));
}

auto PlayerBuildingsData::GetBuildingData(E_BuildingTypeId type) const -> Building {
  for (const Building& building : buildings_) {
    // If several share a type, the one added first is returned, so a building from the server
    // comes before a local one.
    if (building->typeId == type) return building;
  }
  return nullptr;
}

auto PlayerBuildingsData::Find(const std::string& id) const -> Building {
  for (const Building& building : buildings_) {
    if (building->id == id) return building;
  }
  return nullptr;
}

}  // namespace game
