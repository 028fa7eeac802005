#include "Framework/SceneManager.h"

#include "Framework/Fault.h"

namespace game {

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

void SceneManager::Update() {
  _left.clear();
  if (_current) _current->Update();
}

void SceneManager::FixedUpdate() {
  if (_current) _current->FixedUpdate();
}

}  // namespace game
