/*
 * Brings the player's base up and takes it down. OnEnter asks for the scene's resources, and
 * LoadSceneResourceCallBack does what needs the loaded objects: it finds the camera, shows the
 * main window, makes the buildings, and starts the sound and the residents. OnExit clears the
 * residents, the window and the buildings. The building records are shared with
 * PlayerBuildingsData and outlive the scene.
 */
#include "GameSystem/Base/MainBaseScene.h"

#include "Data/PlayerData/PlayerBuildingsData.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/TouchManagerBridge.h"
#include "GameSystem/Base/BuildingMgr.h"
#include "GameSystem/Base/MainBaseSceneActorPlayerLogic.h"
#include "Global/DeviceLevel.h"
#include "UI/AudioManager.h"
#include "UI/Common/UI_NewLoading.h"
#include "UI/Window.h"
#include "host/Names.h"

namespace game {

class MainUI_Win;

namespace {

void InitBuildings() {
  using enum E_BuildingTypeId;
  BuildingMgr& buildings = The<BuildingMgr>();
  for (const auto& record : The<PlayerBuildingsData>().GetBuildingDatas()) {
    const host::Object object = host::FindObject(record->model_name);
    // A record whose model isn't in the scene gets no building; its timers still run in
    // BuildingMgr.
    if (!object) continue;
    Log(object.Name());
    switch (record->typeId) {
      case Hospital:
      case OnHookCenter:
      case Friend:
      case Expedition: buildings.AddBuilding(std::make_unique<Building>(object, record)); break;
      case MaterialCenter: buildings.AddBuilding(std::make_unique<GoodsCenter>(object, record)); break;
      default: break;
    }
  }
}

}  // namespace

bool MainBaseScene::IsExist() {
  // There may be no current scene, which counts as not being in the base.
  const SceneBase* scene = The<SceneManager>().GetCurScene();
  return scene && scene->ID() == E_SCENE_ID::MAIN_SCENE;
}

void MainBaseScene::OnEnter() {
  LoadSceneResource(DEVICE_LEVEL() == host::DevicePropertyLevel::LOW ? host::names::plainMainBase
                                                                     : host::names::mainBase);
  The<TouchManagerBridge>().AddIgnoreLayers(
      {"UI", "EnemyBaseLayer", "SelfBaseLayer", "EnemyBulletLayer", "SelfBulletLayer", "wayPointLayer",
       "CounterLayer", "HideLayer", "terrainLayer", "bankerLayer", "triggerLayer", "warFogLayer",
       "TimerLayer", "AlertLayer", "SelfAtkCollider", "EnenmyAtkCollider"});
}

void MainBaseScene::LoadSceneResourceCallBack() {
  mainCamera = host::FindObject(host::names::mainCamera);
  ui::Show<MainUI_Win>();
  UI_NewLoading_Progress(1);
  // After the window, which a building needs, and after loading, since FindObject looks the models
  // up by name.
  InitBuildings();
  // Without a camera there is no music, but the entry sound still plays.
  if (mainCamera) {
    The<AudioManager>().SetTargetCameraTrans(mainCamera);
    The<AudioManager>().PlayMusicList({1000001, 1000002});
  }
  The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::EnterMainBase);
  The<MainBaseSceneActorPlayerLogic>().InitLogic();
}

void MainBaseScene::OnExit() {
  The<MainBaseSceneActorPlayerLogic>().ClearLogic();
  ui::Destroy<MainUI_Win>();
  The<BuildingMgr>().Clear();
}

void MainUI_Win_OnLoadMainScene() { The<SceneManager>().SwitchToScene(std::make_unique<MainBaseScene>()); }

}  // namespace game
