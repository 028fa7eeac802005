#pragma once

#include <memory>
#include <vector>

#include "GameSystem/Base/Building.h"

namespace game {

// The buildings of the base. Their records go on in every scene; the buildings themselves stand there only
// while the base is the scene.
class BuildingMgr {
 public:
  void Update();  // every frame: upgrades and the production of supply

  void AddBuilding(std::unique_ptr<Building> building) { buildings_.push_back(std::move(building)); }
  void Clear() { buildings_.clear(); }

  // Null when there is none.
  const Building* GetBuilding(E_BuildingTypeId type) const;
  const Building* GetBuildingByName(std::string_view object) const;
  const Building* GetBuildingById(std::string_view id) const;
  void DestroyBuilding(const Building& building);

  void ShowBuildingUI(E_BuildingTypeId type) const;  // the player has touched one

 private:
  std::vector<std::unique_ptr<Building>> buildings_;
  double updatedAt_ = 0;  // seconds since the start
};

}  // namespace game
