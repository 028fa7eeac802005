#pragma once

#include <functional>
#include <vector>

#include "Objects.h"

// What fights: units and buildings, whom the host knows by the game's ids, their ranges, ways and shots.
//
// A replay fights a battle again, perhaps on another device, and it has to come out the same. So nothing here
// happens by chance or in the order of a hash table, and angles come from Numbers.h.
//
// A body is the capsule or the box of its object, without either 1 wide and 2 high. Distances are measured
// along the ground, to the edge of the body.
namespace host {

// ---- Animations ----

enum class ActorAnimationType { IDLE, RUN, STOP, READYTOFIRE, FIRE, RRETRACT, STAND, LOAD, DEATH };

// One state of a controller: its clips run one after another, to their ends whatever flag and seconds say. Of
// two states of one type the first plays.
class AnimationSysytem_BattleActorAnimationState {
 public:
  AnimationSysytem_BattleActorAnimationState(Object model, int place) : model_(model), place_(place) {}
  void AddClip(std::string_view clip, bool flag, double seconds) const;
  void AddAccessState(const AnimationSysytem_BattleActorAnimationState& next) const;

 private:
  Object model_;
  int place_;
};

// Comes with the unit's component. Nothing follows DEATH until Reset, and a type without a state changes
// nothing.
struct AnimationSysytem_BattleActorAnimationController : Object {
  static const ComponentKind& kind;
  void Reset() const;  // forgets all states
  AnimationSysytem_BattleActorAnimationState AddState(ActorAnimationType type) const;
  void PlayAnimation(ActorAnimationType type, WrapMode mode) const;  // anew, if it runs already
  bool IsPlayingAnimation(ActorAnimationType type) const;  // false once its time is over, when played once
};

// ---- Who fights ----

enum class E_BATTLE_MODEL_TEXTURE { NORMAL = 1, DAMAGED };

// On the model of a unit. Every report brings the id of the unit first.
struct BattleUnitActorComponent : Object {
  static const ComponentKind& kind;
  using Sighting = std::function<void(int owner, int other)>;

  void SetActorID(int id) const;  // a new one ends the ranges
  AnimationSysytem_BattleActorAnimationController animationController() const;

  // From AddIdentifyRange to RemoveIdentifyRange the unit can be found by others. It finds others itself
  // while its ranges are switched on; they are from the start. Switched on again, they report all inside
  // anew.
  //
  // A range on layer 27 finds only those on 16 and 12, one on 28 only those on 17. Nobody finds himself.
  //
  // Sightings are reported after LuaMainFixedUpdate: all exits before all entries, of each the alert range
  // before the attack range, then by owner, then by the other. No exit is reported of ranges that are
  // switched off, nor of units that are removed or destroyed.
  void AddIdentifyRange(int layer, double alertRadius, double attackRadius) const;
  void RemoveIdentifyRange() const;
  void SetAttackRadius(double radius) const;
  void EnableAlertAttackIdentifyRange() const;
  void DisableAlertAttackIdentifyRange() const;
  void SetAlertCollisionEnterEventDelegate(Sighting report) const;
  void SetAlertCollisionExitEventDelegate(Sighting report) const;
  void SetAttackCollisionEnterEventDelegate(Sighting report) const;
  void SetAttackCollisionExitEventDelegate(Sighting report) const;

  // Turns a part of the model. A turn reports its end, also when its target goes, unless a new one takes its
  // place or it is stopped. A turret whose target is the model itself turns back to look ahead.
  void RotatePaoTa(Object part, Object target, double degreesPerSecond) const;
  void StopRotatePaoTa(Object part) const;
  void SetRotateProcessEndEventDelegate(std::function<void(int owner)> report) const;

  void ChangeTexture(E_BATTLE_MODEL_TEXTURE texture) const;
  void StartTankTrack() const;
  void StopTankTrack() const;

  // Not called by the game.
  E_BATTLE_MODEL_TEXTURE Texture() const;
};

// What both components of buildings can do.
struct BattleBuildingActorComponent : Object {
  void SetActorID(int id) const;
  void AddIdentifyRange() const;  // from now on others find it
  void RemoveIdentifyRange() const;
};
struct BattleBaseBuildingActorComponet : BattleBuildingActorComponent {
  static const ComponentKind& kind;
};
struct BattleEggActorComponet : BattleBuildingActorComponent {
  static const ComponentKind& kind;
};

// ---- Ways ----

// Walks over the ground and takes the unit's model along, which it also turns to where it walks. The model is
// left alone while the agent halts or is disabled.
// It starts where its own object stands as it gets the model; that object stays there.
//
// It halts exactly on its destination: squads count a man as in place within 0.02.
struct BattleUnitActorAgentProxy : Object {
  static const ComponentKind& kind;
  void SetModelTarget(Object model) const;
  void SetAgentEnabled(bool on) const;
  void SetSpeed(double speed) const;

  // These may do nothing.
  void SetAgentRadius(double radius) const;
  void SetAgentAcceleration(double acceleration) const;
  void SetAvoidancePriority(int priority) const;
  void MoveToAgentPosition() const;

  void SetDestination(const Vec3& point) const;  // or the nearest point of the mesh
  // To a point in the target's own frame. Asked in every frame; true while the agent still has to move. Who
  // has fallen behind walks half as fast again, or the squad forms up only when it halts.
  bool FollowTarget(Object target, const Vec3& offset, double acceleration) const;
  void StopMove() const;
  // At the last destination, along the ground, also after StopMove; false before the first one.
  bool IsArrivingDestination(double tolerance) const;

  // Whether others push it away, and whether something is in its way. These may always say no.
  bool IsCrowdingOut() const;
  bool IsAcrossingAbstacle() const;
};

// ---- Who is where ----

// Ids come in ascending order. A mask has a bit for each layer. Angles, rectangles and areas go by the middle
// of a body, not by its edge.
namespace ActorIdentifyMgr {

std::vector<int> GetActorListBySphere(const Vec3& center, double radius, int mask);
// The angle counts to each side of forward.
std::vector<int> GetActorListBySector(const Vec3& origin, const Vec3& forward, double angle, double radius,
                                      int mask);
// From the origin forward, half the width to each side.
std::vector<int> GetActorListByRect(const Vec3& origin, const Vec3& forward, double width, double length,
                                    int mask);

// Reports who enters the box of an object, or the circle whose radius is half its longer side; also who is
// inside from the start. The box is 1 wide and long without one. Reports come right after the sightings,
// exits first.
using Passage = std::function<void(int area, int actor)>;
void AddRect2D(Object object, int area, int mask, Passage onEnter);
// A mask of 0 sees all layers.
void AddRound2D(Object object, int area, int mask, Passage onEnter, Passage onExit = {});
void RemoveRect2D(int area);
void RemoveRound2D(int area);
void Clear();

}  // namespace ActorIdentifyMgr

// ---- Shots ----

struct MissileData {
  Vec3 start{0}, end{0};
  double speed = 0;  // along the straight line, also in an arc
  enum Trail { Straight = 1, Arc } trail = Straight;
  double range = 0;      // counts for nothing
  double elevation = 0;  // how high an arc rises
  int mask = 0;          // whom it can hit on its way
};

struct BattleMissileActorComponent : Object {
  static const ComponentKind& kind;
  // Moves the object. onHit runs once for each actor whose body is on the way, onArrive once at its end,
  // unless the object gets new data before.
  void SetMissileData(int missile, const MissileData& data, std::function<void(int missile, int actor)> onHit,
                      std::function<void(int missile)> onArrive) const;
};

}  // namespace host
