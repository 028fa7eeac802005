/*
 * Sets up the panels and pools from which the displays over actors are taken, hangs the display of
 * a building, and switches the debug numbers of units and buildings together. Init copies three
 * panels and makes a pool for each template found on the name board, so it has to run before a
 * display asks the pools for an item.
 */
#include "Battle/Actor/BattleActorHUDManager.h"

#include <fmt/format.h>

#include "Battle/Actor/BattleUnitActor.h"
#include "Battle/BattleScene.h"
#include "host/Assets.h"
#include "host/Names.h"

namespace game {

namespace {

// The map is loaded meanwhile.
host::Object MakePanel(std::string_view resource, std::string_view name) {
  const host::Object panel = host::LoadResource(resource).Clone();
  panel.SetName(name);
  panel.KeepAcrossScenes();
  return panel;
}

}  // namespace

void BattleActorHUDManager::Init() {
  staticObjPanel_ = MakePanel(host::names::staticHuds, "battleActorHud_staticPanel");
  dynamicObjPanel_ = MakePanel(host::names::dynamicHuds, "battleActorHud_dynamicPanel");
  hudPanel_ = MakePanel(host::names::nameBoard, "UI_NameBoard");
  using namespace E_HUDPANEL_NAME;
  for (const std::string_view name :
       {HUDROOT, BaseBuilding_Hp, EGGFIREICON, HP, HPENEMY, SOLDIERHP, SOLDIERHPENEMY, EMO, GMTIP}) {
    // Bars and egg icons of buildings are pooled under the name board itself, the rest, the roots
    // included, under the dynamic panel.
    const bool isOfBuildings = name == BaseBuilding_Hp || name == EGGFIREICON;
    if (const host::Object original = hudPanel_.ChildAt(name)) {
      battle_.pool.CreateItem(original, 0, isOfBuildings ? hudPanel_ : dynamicObjPanel_);
    } else {
      // A missing template costs its own pool only; the loop goes on with the others.
      LogError(fmt::format("{} can not be found in UI_NameBoard", name));
    }
  }
}

void BattleActorHUDManager::Clear() {
  // The panels were kept across scenes, so they don't go with one and have to be destroyed here.
  for (const host::Object& panel : {staticObjPanel_, dynamicObjPanel_, hudPanel_}) panel.Destroy();
}

void BattleActorHUDManager::SetBuildingHP(BattleActor& building, const host::Vec3& HPpos,
                                          std::optional<double> HPScale) {
  // The anchor is a child of the building, which makes HPpos an offset in the building's frame.
  const host::Object anchor = host::NewObject("hudPos");
  anchor.SetParent(building.sprite);
  anchor.IdentityTransform();
  anchor.SetLocalPosition(HPpos);
  building.hud.Follow(anchor, host::Vec3(0));
  const host::Object root = building.hud.Root();
  // The root exists only after Follow. It moves from the dynamic to the static panel, and its
  // position is set last because resetting the transform would wipe it out.
  root.SetParent(staticObjPanel_);
  root.IdentityTransform();
  root.SetPosition(building.Position());
  building.hud.AddHealthBar(E_HUDPANEL_NAME::BaseBuilding_Hp, HPScale.value_or(1));
  building.hud.InitDebugTip();
}

void BattleActorHUDManager::SwitchDebugTip() {
  isShowDebugTip_ = !isShowDebugTip_;
  const auto change = isShowDebugTip_ ? &ActorHud::OpenDebugTip : &ActorHud::CloseDebugTip;
  // This reaches the actors present now; InitDebugTip closes the numbers of a building added
  // later.
  for (const auto& unit : battle_.actors.Units()) (unit->hud.*change)();
  for (const auto& building : battle_.actors.Buildings()) (building->hud.*change)();
}

}  // namespace game
