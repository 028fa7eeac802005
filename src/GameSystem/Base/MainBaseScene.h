#pragma once

#include "Scenes/SceneManager.h"

namespace game {

// The player's base.
class MainBaseScene final : public SceneBase {
 public:
  MainBaseScene() : SceneBase(E_SCENE_ID::MAIN_SCENE) {}

  static bool IsExist();  // also while it still loads

  void OnEnter() override;
  void OnExit() override;

 private:
  void LoadSceneResourceCallBack() override;
};

// Loads the base anew. The loading screen is the caller's to show.
void MainUI_Win_OnLoadMainScene();

}  // namespace game
