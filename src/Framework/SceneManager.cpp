/*
 * Takes the game from one scene to the next. The old one runs OnExit, has its scope ended and is
 * parked in a list before the new one is entered; the next Update frees what is parked, then runs
 * the current scene.
 */
#include "Framework/SceneManager.h"

#include "Data/SceneDescription.h"
#include "Framework/Fault.h"
#include "UI/Shell/UI_NewLoading.h"
#include "host/Assets.h"

namespace game {

void SceneBase::LoadSceneResource(std::string_view asset) {
  host::GameScene::LoadScene(asset);
  // The flag lives in the mutable lambda and lets only the first finish event through.
  scope.On(GLOBAL_EVENT_CLIENT::SCENCE_LOAD_FINISH, [this, waits = true]() mutable {
    if (std::exchange(waits, false)) LoadSceneResourceCallBack();
  });
}

void SceneManager::SwitchToScene(std::unique_ptr<SceneBase> scene, std::string displayName) {
  if (!scene) throw Fault(" SwitchToScene targetScene is nil");
  Leave();
  _current = std::move(scene);
  _current->OnEnter();
  _displayName = std::move(displayName);
}

void SceneManager::Leave() {
  if (!_current) return;
  _current->OnExit();
  _current->scope.End();
  _left.push_back(std::move(_current));
}

void SceneManager::End() {
  Leave();
  _left.clear();
}

void SceneManager::Update() {
  _left.clear();
  if (_current) _current->Update();
}

void SceneManager::FixedUpdate() {
  if (_current) _current->FixedUpdate();
}

void SceneLogic_LoadScene(std::string_view asset) {
  The<UI_NewLoading>().Show(1);
  host::GameScene::LoadScene(asset);
}

}  // namespace game
