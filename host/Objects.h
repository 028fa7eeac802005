#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Types.h"

namespace host {

struct ComponentKind;  // the host's own

// A handle to an object of the scene or of the screen. It is false when it means nothing or when its
// object is gone; reading then gives an empty value, writing does nothing.
//
// A component is a handle too, to the same object and with more members: label.SetActive(false).
class Object {
 public:
  explicit operator bool() const;
  bool operator==(const Object&) const = default;

  std::string Name() const;
  void SetName(std::string_view name) const;
  int GetInstanceID() const { return id_; }  // unique for the whole run; 0 means nothing

  // With all below it and "(Clone)" behind its name, but without the functions that the game gave to the
  // original. It stands beside that one, the clone of a resource at the top of the scene.
  Object Clone() const;
  // With all below it. Nobody finds it any more, but it answers until the frame ends. It may still be moved,
  // also below another object that stays: it goes all the same.
  void Destroy() const;

  void SetActive(bool on) const;
  bool IsActive() const;
  bool IsActiveInHierarchy() const;
  void SetLayer(int layer) const;  // its children keep theirs
  int GetLayer() const;

  void SetParent(Object parent) const;  // the place in the world is kept
  Object GetParent() const;

  // These find hidden objects, too.
  std::vector<Object> GetChildList() const;
  Object FindChild(std::string_view name) const;  // anywhere below, depth first
  Object ChildAt(std::string_view path) const;    // exactly there

  void KeepAcrossScenes() const;  // with all below it

  template <class Component>
  Component GetComponent() const {
    return As<Component>(HasComponent(Component::kind));
  }
  // The one that is there, else a new one.
  template <class Component>
  Component AddComponent() const {
    AddComponent(Component::kind);
    return As<Component>(true);
  }
  // The object itself and everything below it, hidden or not, in tree order.
  template <class Component>
  std::vector<Component> FindAllChildWithComponent() const {
    std::vector<Component> found;
    for (const Object& object : FindAllChildWithComponent(Component::kind))
      found.push_back(object.As<Component>(true));
    return found;
  }

  Vec3 Position() const;
  void SetPosition(const Vec3& position) const;
  Vec3 LocalPosition() const;
  void SetLocalPosition(const Vec3& position) const;
  Quat Rotation() const;
  void SetRotation(const Quat& rotation) const;
  Quat LocalRotation() const;
  void SetLocalRotation(const Quat& rotation) const;
  void SetLocalEuler(const Vec3& angles) const;
  Vec3 LocalScale() const;
  void SetLocalScale(const Vec3& scale) const;  // at 0 it is neither seen nor touched
  Vec3 WorldScale() const;
  void IdentityTransform() const;  // local position 0, no rotation, scale 1

  // Turning and moving go by the object's own axes.
  Vec3 Forward() const;
  void LookAt(const Vec3& point) const;
  void Turn(const Vec3& axis, double degrees) const;
  void Move(const Vec3& way) const;
  Vec3 ToWorld(const Vec3& point) const;  // from its own frame, which has its scale

  // Not called by the game.
  Object GetChild(int n) const;
  Vec3 LocalEuler() const;

 protected:
  bool HasComponent(const ComponentKind& kind) const;
  void AddComponent(const ComponentKind& kind) const;
  std::vector<Object> FindAllChildWithComponent(const ComponentKind& kind) const;

 private:
  // The host's own: it makes handles of a place among its objects and an id, and reads them.
  friend struct ObjectAccess;
  template <class Component>
  Component As(bool has) const {
    Component component;
    if (has) static_cast<Object&>(component) = *this;
    return component;
  }

  std::uint32_t slot_ = 0;
  int id_ = 0;
};

// A name anywhere in the scene, or names joined by "/" from the top. Hidden objects are found too; of several
// the first in tree order.
Object FindObject(std::string_view path);
Object NewObject(std::string_view name);

enum class WrapMode { Once, Loop, Clamp };

struct Animation : Object {
  static const ComponentKind& kind;
  std::optional<double> ClipLength(std::string_view clip) const;  // seconds
  void Play(std::string_view clip, WrapMode mode) const;
  void AddClip(std::string_view clip, Animation from) const;
};

// Beside an animation: calls when a playing clip passes a second, in every loop.
struct AnimationEvtLua : Object {
  static const ComponentKind& kind;
  void RegisterEvent(std::string_view clip, double second, std::function<void()> function) const;
};

struct BoxCollider : Object {
  static const ComponentKind& kind;
  void SetEnabled(bool on) const;  // off: it can't be touched
  Vec3 Size() const;
  void SetSize(const Vec3& size) const;
  Vec3 Center() const;  // in the object's own frame, as the size
  void SetTrigger(bool on) const;

  // Not called by the game.
  bool Enabled() const;
  bool Trigger() const;
};

// Stands upright.
struct CapsuleCollider : Object {
  static const ComponentKind& kind;
  void SetEnabled(bool on) const;
  Vec3 Center() const;  // in the object's own frame; what shots aim at

  // Not called by the game.
  bool Enabled() const;
};

struct RigidBody : Object {
  static const ComponentKind& kind;
  bool Kinematic() const;  // no force moves it
  void SetInterpolation(bool on) const;
  void SetGravity(bool on) const;
  void AddExplosionForce(double force, const Vec3& point, double radius, double upwards) const;
};

struct TrailRenderer : Object {
  static const ComponentKind& kind;
  void time(double seconds) const;  // until a piece of the trail fades

  // Not called by the game.
  double time() const;
};

struct ParticleSystem : Object {
  static const ComponentKind& kind;
  bool Loop() const;
  bool isPlaying() const;
};

}  // namespace host
