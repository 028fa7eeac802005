#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Framework/LuaEventManager.h"
#include "Global/Enums.h"

namespace protomessage {
class BuildingInfo;
class SCGetBuildingList;
class SCRefreshBuildingState;
class SCUpgradeBuilding;
}  // namespace protomessage

namespace game {

enum class E_BuildingStateId {
  Invalid = -1,
  Locked,
  Unlocked,
  Construct,
  Destruct,
  Normal,
  Work,
  Upgrade,
  Harvest,
  Produce
};

// A building of the main base.
struct BuildingData {
  std::string id;          // another one for each level; "" of one that the server doesn't know
  std::string name;        // a text id
  std::string model_name;  // its object in the scene
  E_BuildingTypeId typeId = E_BuildingTypeId::CommandCenter;
  E_BuildingStateId stateId = E_BuildingStateId::Locked;
  int level = 0;
  std::map<E_GameResourceTypeId, std::int64_t> upgradeCost;
  std::int64_t quickCost = 0;  // diamonds that finish an upgrade at once
  double remainTime = 0;       // seconds left of a running upgrade

  // Without a row of this id nothing changes.
  void InitDBData(const std::string& building);
  void UpdateFromServer(const protomessage::BuildingInfo& building);
  void UpdateFromLocal(E_BuildingTypeId type);
  void Refresh(const std::string& building);  // its upgrade to this id is complete

  bool HasEnoughCosts() const;
  bool IsAnUpgradedBuilding() const {
    return stateId == E_BuildingStateId::Normal || stateId == E_BuildingStateId::Produce;
  }
  bool IsUpgrading() const { return stateId == E_BuildingStateId::Upgrade; }
};

namespace GLOBAL_EVENT_SEVERMSG {
// An upgrade of this building has begun, or has ended with it, or was refused.
inline const Event<const std::string&> BUILDING_DATA_UPDATE{"BUILDING_DATA_UPDATE"};
}  // namespace GLOBAL_EVENT_SEVERMSG

// The buildings of the main base. Windows and scenes share them.
class PlayerBuildingsData : public OfAccount {
 public:
  using Building = std::shared_ptr<BuildingData>;
  using Buildings = std::vector<Building>;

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
