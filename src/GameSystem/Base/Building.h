#pragma once

#include <memory>
#include <optional>

#include "Data/PlayerData/PlayerBuildingsData.h"
#include "Framework/Scope.h"
#include "GameSystem/Base/FSMControl.h"
#include "host/Objects.h"

namespace game {

// A building as it stands in the scene of the base: it takes touches and has a sign with its name. The main
// window has to be there before it.
class Building {
 public:
  Building(host::Object object, std::shared_ptr<BuildingData> record);
  virtual ~Building() { tipsObj_.Destroy(); }

  const BuildingData& Data() const { return *data_; }
  host::Object GameObject() const { return cachedGo_; }

  // Nothing steps a building yet: its state stays none and its sign hidden.
  void Update(double seconds);
  void SetVisible(bool on) { cachedGo_.SetActive(on); }
  void ForceEnterState(E_BuildingStateId state) { fsmControl_.ForceToStateId(int(state)); }
  std::optional<E_BuildingStateId> GetCurStateId() const;
  bool IsInBuildingState(E_BuildingStateId state) const { return GetCurStateId() == state; }

 private:
  void InitFSMStates();
  void InitBuildingUI();
  void UpdateUI();  // the sign floats over the building

  std::shared_ptr<BuildingData> data_;
  host::Object cachedGo_, tipsObj_;
  FSMControl fsmControl_;
  Scope scope_;
};

// The materials centre.
class GoodsCenter final : public Building {
 public:
  using Building::Building;

  double SupplyUpperLimit() const;  // 0 for an unknown level
  bool isUnBuildingUpgrading() const { return !IsInBuildingState(E_BuildingStateId::Upgrade); }
  host::Vec3 GetSelfPos() const { return GameObject().Position(); }
  host::Vec3 GetSelfScreenPos(double heightOffset) const;  // where the UI has a point above it
};

}  // namespace game
