#include "Data/PlayerData/PlayerBuildingsData.h"

#include "message.pb.h"

namespace game {

void PlayerBuildingsData::SyncBuildingDatas(const protomessage::SCGetBuildingList& list) {
  const auto add = [this]() -> BuildingData& {
    return *buildings_.emplace_back(std::make_shared<BuildingData>());
  };
  for (const protomessage::BuildingInfo& info : list.pbbuilding()) {
    BuildingData& building = add();
    building.InitDBData(std::to_string(info.buildingid()));
    const bool isMaterialCenter = E_BuildingTypeId(info.buildingtype()) == E_BuildingTypeId::MaterialCenter;
    if (isMaterialCenter) building.UpdateFromServer(info);
  }
  using enum E_BuildingTypeId;
  for (const auto type : {OnHookCenter, Friend, Expedition, Staff, Recycle}) add().UpdateFromLocal(type);
}

void PlayerBuildingsData::UpdateBuildingData(const protomessage::SCUpgradeBuilding& reply) {
  const Building building = Find(std::to_string(reply.buildingid()));
  if (!building) return;
  building->stateId = E_BuildingStateId::Upgrade;
  building->remainTime = double(reply.upgraderemaintime());
}

void PlayerBuildingsData::UpgradeBuildingData(const protomessage::SCRefreshBuildingState& reply) {
  const Building building = Find(std::to_string(reply.currentbuildingid()));
  if (building) building->Refresh(std::to_string(reply.nextbuildingid()));
}

auto PlayerBuildingsData::GetBuildingData(E_BuildingTypeId type) const -> Building {
  for (const Building& building : buildings_) {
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
