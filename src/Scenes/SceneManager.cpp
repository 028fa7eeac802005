/*
 * Switches scenes by taking the old one out completely before the new one enters, and passes frame
 * updates to the current one. A scene that has been left waits in left_ until the next Update or
 * End, because its own code may still be running.
 */
#include "Scenes/SceneManager.h"

#include "Framework/Fault.h"
#include "Scenes/SceneDescription.h"
#include "UI/Common/UI_NewLoading.h"
#include "host/Assets.h"

namespace game {

void SceneBase::LoadSceneResource(std::string_view asset) {
  // Subscribes before the load starts, so an event sent during LoadScene is not missed.
  The<LuaEventManager>().Once(GLOBAL_EVENT_CLIENT::SCENCE_LOAD_FINISH,
                              scope.Late([this] { LoadSceneResourceCallBack(); }));
  host::GameScene::LoadScene(asset);
}

void SceneManager::SwitchToScene(std::unique_ptr<SceneBase> scene, std::string displayName) {
  // Checked before Leave, so a null target leaves the current scene running.
  if (!scene) throw Fault(" SwitchToScene targetScene is nil");
  Leave();
  current_ = std::move(scene);
  current_->OnEnter();
  displayName_ = std::move(displayName);
}

void SceneManager::Leave() {
  if (!current_) return;
  current_->OnExit();
  current_->scope.End();
  left_.push_back(std::move(current_));
}

void SceneManager::End() {
  Leave();
  left_.clear();
}

void SceneManager::Update() {
  left_.clear();
  if (current_) current_->Update();
}

void SceneManager::FixedUpdate() {
  if (current_) current_->FixedUpdate();
}

void SceneLogic_LoadScene(std::string_view asset) {
  UI_NewLoading_Show(1);
  host::GameScene::LoadScene(asset);
}

}  // namespace game
