#pragma once

#include "Scenes/SceneManager.h"

namespace game {

// Where the game begins and returns to.
class LoginScene final : public SceneBase {
 public:
  LoginScene() : SceneBase(E_SCENE_ID::LOGIN_SCENE) {}

  void OnEnter() override;

  bool isCreateRole = false;  // asks for a name in place of the login; set before the switch

 private:
  void LoadSceneResourceCallBack() override;
};

}  // namespace game
