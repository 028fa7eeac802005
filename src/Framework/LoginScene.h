#pragma once

#include <string>

#include "Framework/SceneManager.h"

namespace game {

// Where the game begins and returns to.
class LoginScene final : public SceneBase {
 public:
  explicit LoginScene(bool isCreateRole = false)
      : SceneBase(E_SCENE_ID::LOGIN_SCENE), _isCreateRole(isCreateRole) {}

  void OnEnter() override;
  void Update() override {}
  void OnExit() override {}

 private:
  void OnLoaded();

  bool _isCreateRole;  // the player makes his role in place of a login
};

}  // namespace game
