#pragma once

#include <memory>
#include <string>

#include "Framework/Scope.h"
#include "host/Objects.h"

namespace game {

class BattleScene;

enum class E_SCENE_ID { MAIN_SCENE = 1, BATTLE_SCENE = 2, LOGIN_SCENE = 3 };

// One scene is current at a time. It waits for the end of its load, and its scope ends at its exit.
class SceneBase {
 public:
  explicit SceneBase(E_SCENE_ID id) : _id(id) {}
  virtual ~SceneBase() = default;

  virtual void OnEnter() = 0;
  virtual void Update() = 0;
  virtual void FixedUpdate() {}
  virtual void OnExit() = 0;
  virtual BattleScene* AsBattle() { return nullptr; }

  E_SCENE_ID ID() const { return _id; }

  host::Object mainCamera;
  Scope scope;

 private:
  E_SCENE_ID _id;
};

class SceneManager {
 public:
  // The old scene exits at once and is deleted in the next frame, so it may switch from its own update.
  void SwitchToScene(std::unique_ptr<SceneBase> scene, std::string displayName = "");
  void Update();
  void FixedUpdate();

  SceneBase* GetCurScene() const { return _current.get(); }
  BattleScene* Battle() const { return _current ? _current->AsBattle() : nullptr; }
  const std::string& GetSceneName() const { return _displayName; }  // empty for none

  void Leave();  // the current scene, for none

 private:
  std::unique_ptr<SceneBase> _current;
  std::vector<std::unique_ptr<SceneBase>> _left;
  std::string _displayName;
};

}  // namespace game
