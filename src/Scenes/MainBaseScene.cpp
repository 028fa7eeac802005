/*
 * Loads the main scene, in a lighter variant on low devices, and has touches ignore a list of
 * layers; once loaded, it hands the camera to the audio and starts the music.
 */
#include "Scenes/MainBaseScene.h"

#include "Framework/TouchManagerBridge.h"
#include "Global/DeviceLevel.h"
#include "Scenes/AudioManager.h"
#include "UI/Shell/UI_NewLoading.h"

namespace game {

void MainBaseScene::OnEnter() {
  LoadSceneResource(DEVICE_LEVEL() == host::DevicePropertyLevel::LOW ? "mainscene_01_low" : "mainscene_01");
  The<TouchManagerBridge>().AddIgnoreLayers(
      {"UI", "EnemyBaseLayer", "SelfBaseLayer", "EnemyBulletLayer", "SelfBulletLayer", "wayPointLayer",
       "CounterLayer", "HideLayer", "terrainLayer", "bankerLayer", "triggerLayer", "warFogLayer",
       "TimerLayer", "AlertLayer", "SelfAtkCollider", "EnenmyAtkCollider"});
}

void MainBaseScene::LoadSceneResourceCallBack() {
  mainCamera = host::FindObject("Main Camera");
  UI_NewLoading_Progress(1);
  // Without a camera there is no music, but the progress is complete and the entry sound plays all
  // the same.
  if (mainCamera) {
    The<AudioManager>().SetTargetCameraTrans(mainCamera);
    The<AudioManager>().PlayMusicList({1000001, 1000002});
  }
  The<AudioManager>().PlayOneShotByDefaultPosition(AudioResourceMapping::EnterMainBase);
}

void MainUI_Win_OnLoadMainScene() { The<SceneManager>().SwitchToScene(std::make_unique<MainBaseScene>()); }

}  // namespace game
