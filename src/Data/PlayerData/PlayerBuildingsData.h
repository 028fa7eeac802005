#pragma once

#include <memory>
#include <vector>

#include "Data/PlayerData/BuildingData.h"
#include "Framework/LuaEventManager.h"

namespace protomessage {
class SCGetBuildingList;
class SCRefreshBuildingState;
class SCUpgradeBuilding;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
// An upgrade of this building has begun, or has ended with it, or was refused.
inline const Event<const std::string&> BUILDING_DATA_UPDATE{"BUILDING_DATA_UPDATE"};
}  // namespace GLOBAL_EVENT_SEVERMSG

// The buildings of the main base. Windows and scenes share them.
class PlayerBuildingsData {
 public:
  using Building = std::shared_ptr<BuildingData>;
  using Buildings = std::vector<Building>;

  void ResetData() { buildings_.clear(); }

  // Adds them, and those that only the game knows.
  void SyncBuildingDatas(const protomessage::SCGetBuildingList& list);
  void UpdateBuildingData(const protomessage::SCUpgradeBuilding& reply);        // an upgrade begins
  void UpgradeBuildingData(const protomessage::SCRefreshBuildingState& reply);  // it is complete

  const Buildings& GetBuildingDatas() const { return buildings_; }
  Building GetBuildingData(E_BuildingTypeId type) const;  // null when there is none

 private:
  Building Find(const std::string& id) const;

  Buildings buildings_;
};

}  // namespace game
