#pragma once

#include <string>

#include "Global/Enums.h"

namespace game {

class BattleScene;
class BattleUnitActor;
class SceneFields;

// Whom the battle's camera follows: the player's foremost unit, until the newbie guide shows something else.
// Nobody once the battle is decided. A map without a main camera has none of it.
class MainCameraLogic {
 public:
  explicit MainCameraLogic(BattleScene& battle) : battle_(battle) {}

  void InitCamera(const SceneFields& properties);
  void Update();  // in every frame of the fight
  void Stop();

  // For the newbie guide. The parameter of a command is a kind of soldier, or an object of the map.
  void NewbieGuideSetCamera(E_Logic_Script command, const std::string& parameter);
  const std::string& Followed() const { return followed_; }  // whom or what CAMERA_FOLLOW has told last
  void EnableDrag(bool on);
  void ResetCamera();  // follows nobody

 private:
  void SetCameraFollowTarget(const std::string& soldier, bool canDrag);
  void SetCameraMoveToPoint(const std::string& name);
  void Tell(const std::string& target);
  const BattleUnitActor* Head() const;  // null when it is dead
  const BattleUnitActor* FindHead() const;

  BattleScene& battle_;
  E_Camera_Mode mode_ = E_Camera_Mode::Normal;
  bool isStop_ = false;
  int headActor_ = 0, followTargetId_ = 0;  // 0 for none
  double searchInterval_ = 0;               // seconds since the last search
  std::string followed_;
};

}  // namespace game
