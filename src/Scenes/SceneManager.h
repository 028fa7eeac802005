#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "Framework/Scope.h"
#include "Global/Enums.h"
#include "host/Objects.h"

namespace game {

class BattleScene;
class SceneFields;

enum class E_SCENE_ID { MAIN_SCENE = 1, BATTLE_SCENE = 2, LOGIN_SCENE = 3 };

// One scene is current at a time. Its scope ends at its exit.
class SceneBase {
 public:
  explicit SceneBase(E_SCENE_ID id) : id_(id) {}
  virtual ~SceneBase() = default;

  virtual void OnEnter() = 0;
  virtual void Update() {}
  virtual void FixedUpdate() {}
  virtual void OnExit() {}
  // An object of the map whose layer means something to this scene.
  virtual void ParseObject(E_GAMEOBJECT_LAYER, host::Object, const SceneFields& /*properties*/) {}
  virtual BattleScene* AsBattle() { return nullptr; }

  E_SCENE_ID ID() const { return id_; }

  host::Object mainCamera;
  Scope scope;

 protected:
  // Asks the host for the scene's objects. LoadSceneResourceCallBack runs once they are in place.
  void LoadSceneResource(std::string_view asset);
  virtual void LoadSceneResourceCallBack() {}

 private:
  E_SCENE_ID id_;
};

class SceneManager {
 public:
  // The old scene exits at once and is deleted in the next frame, so it may switch from its own update.
  void SwitchToScene(std::unique_ptr<SceneBase> scene, std::string displayName = "");
  void Update();
  void FixedUpdate();

  SceneBase* GetCurScene() const { return current_.get(); }
  BattleScene* Battle() const { return current_ ? current_->AsBattle() : nullptr; }
  // What the battle screen shows in place of the stage's own name; empty for none.
  const std::string& GetSceneName() const { return displayName_; }

  void End();  // leaves the current scene for none

 private:
  void Leave();

  std::unique_ptr<SceneBase> current_;
  std::vector<std::unique_ptr<SceneBase>> left_;
  std::string displayName_;
};

// Loads objects behind the loading screen; no scene waits for them. Nothing calls it yet.
void SceneLogic_LoadScene(std::string_view asset);

}  // namespace game
