#pragma once

#include <functional>

#include "Framework/Scope.h"
#include "Spare/ResourcesPool.h"

namespace game {

// An effect that a skill shows in the scene, in an older form than battles use.
struct SceneEffect {
  std::string effect;      // its row says how it moves, how fast and how long
  std::string sourceName;  // its asset
  std::string spriteName;  // what its object is called in the scene
  host::Object owner, target;
  std::string ownerID;  // the owner's child that has the muzzle "firePos"
  bool ofPlayer = true;
  double speed = 0, elevation = 0;  // of a parabola
  std::function<void()> onHit;      // as a parabola lands
};

// Moves such effects until their time is over, and uses their objects again.
class EffectLogic {
 public:
  // It appears once its asset is there, unless its owner or its target has gone by then.
  int Add(const SceneEffect& effect);
  void UpdateEffect();                 // in every frame
  void SetEffectComplete(int number);  // ends one that flies
  void ClearEffectTable();

 private:
  enum class Track { Still, Straight, Fly, Parabola, FixedPoint, Fire };
  struct Playing {
    SceneEffect effect;
    Track track;
    double lifeTime, speed;  // seconds, units a second
    int pooled;
    host::Object sprite;
    host::Vec3 startPos, endPos;
    double curtime = 0;
    bool complete = false;
  };
  static Track TrackOf(const std::string& type);
  static bool FollowMuzzle(const Playing& playing);
  static void Move(Playing& playing);
  void DeleteCompleted();
  void Set_Effect(int number, const SceneEffect& effect, host::Object asset);

  std::map<int, Playing> effects_;
  int last_ = 0;
  ResourcesPool pool_;
  Scope scope_;
};

}  // namespace game
