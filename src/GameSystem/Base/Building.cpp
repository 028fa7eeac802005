/*
 * Joins a building's record with its object in the scene and a name tip in the UI. The constructor
 * adds the states before it enters the one that the record names, then listens for taps, which
 * open the building's UI. Update runs the state machine and moves the tip along with the building.
 * GoodsCenter adds a supply limit by level and a position for the UI.
 */
#include "GameSystem/Base/Building.h"

#include "Data/ConfigData/BaseTables.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Framework/TouchManagerBridge.h"
#include "GameSystem/Base/BuildingMgr.h"
#include "UI/Common/WidgetEffects.h"
#include "host/Assets.h"
#include "host/Names.h"
#include "host/Screen.h"
#include "host/Widgets.h"

namespace game {

using enum E_BuildingStateId;

Building::Building(host::Object object, std::shared_ptr<BuildingData> record)
    : data_(std::move(record)), cachedGo_(object) {
  InitFSMStates();
  InitBuildingUI();
  ForceEnterState(data_->stateId);
  scope_.On(ObjectTouchEvent(cachedGo_, host::E_TouchType::FingerTap),
            [this] { The<BuildingMgr>().ShowBuildingUI(data_->typeId); });
}

void Building::InitFSMStates() {
  // The enum's values serve as state ids, and GetCurStateId casts them back.
  for (const auto state : {Construct, Locked, Unlocked, Normal, Work, Harvest, Upgrade})
    fsmControl_.AddState(std::make_shared<FSMState>(int(state)));
  fsmControl_.SetDefaultStateById(int(Normal));
}

void Building::InitBuildingUI() {
  tipsObj_ = host::LoadResource(host::names::buildingTip).Clone();
  SetObjParent(tipsObj_, host::FindObject("MainUI_Win").FindChild("m_Tips"));
  tipsObj_.FindChild("m_Name").GetComponent<host::Label>().SetText(GetText(data_->name));
  UpdateUI();
  tipsObj_.SetActive(false);
}

void Building::UpdateUI() {
  tipsObj_.SetLocalPosition(host::WorldToUI(cachedGo_.Position() + host::Vec3(0, 1, 0)));
}

void Building::Update(double seconds) {
  fsmControl_.Update(seconds);
  UpdateUI();
}

std::optional<E_BuildingStateId> Building::GetCurStateId() const {
  const auto state = fsmControl_.GetCurrentStateId();
  return state ? std::optional(E_BuildingStateId(*state)) : std::nullopt;
}

double GoodsCenter::SupplyUpperLimit() const {
  const Row level = GlobalDataFunction_GetMainBaseEffectRatio(Data().level);
  // A level without a row gives a limit of 0.
  return level ? level.Number("max_supply") : 0;
}

host::Vec3 GoodsCenter::GetSelfScreenPos(double heightOffset) const {
  const host::Camera world = host::MainCamera(), ui = host::UICamera();
  // The conversion needs both cameras; without them callers get this fixed point.
  if (!world || !ui) return {0, 10, 0};
  host::Vec3 pixel = world.WorldToScreen(GetSelfPos() + host::Vec3(0, heightOffset, 0));
  // The depth was measured from the world camera and means nothing to the UI camera, so it is
  // cleared before the way back.
  pixel.z = 0;
  return ui.ScreenToWorld(pixel);
}

}  // namespace game
