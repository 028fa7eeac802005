/*
 * Gives the game a world in which no object exists. Makers and searches return an empty Object,
 * which tests false, and calls on it have no effect, so code can go on with what it got. No state
 * is kept: after a setter the getter still gives its fixed answer, such as layer 0 after
 * SetLayer(5). The components here work the same way and share the one noKind.
 */
#include <host/Objects.h>

#include "Host.h"

namespace host {

// Even what NewObject or Clone returns is false here, so a check right after making an object
// takes the path for a missing one.
Object::operator bool() const { return false; }

std::string Object::Name() const { return {}; }
void Object::SetName(std::string_view name) const {}
Object Object::Clone() const { return {}; }
void Object::Destroy() const {}
void Object::SetActive(bool on) const {}
bool Object::IsActive() const { return false; }
bool Object::IsActiveInHierarchy() const { return false; }
void Object::SetLayer(int layer) const {}
int Object::GetLayer() const { return 0; }
void Object::SetParent(Object parent) const {}
Object Object::GetParent() const { return {}; }
std::vector<Object> Object::GetChildList() const { return {}; }
Object Object::FindChild(std::string_view name) const { return {}; }
Object Object::ChildAt(std::string_view path) const { return {}; }
void Object::KeepAcrossScenes() const {}
Vec3 Object::Position() const { return {}; }
void Object::SetPosition(const Vec3& position) const {}
Vec3 Object::LocalPosition() const { return {}; }
void Object::SetLocalPosition(const Vec3& position) const {}
Quat Object::Rotation() const { return {}; }
void Object::SetRotation(const Quat& rotation) const {}
Quat Object::LocalRotation() const { return {}; }
void Object::SetLocalRotation(const Quat& rotation) const {}
void Object::SetLocalEuler(const Vec3& angles) const {}
Vec3 Object::LocalScale() const { return {}; }
void Object::SetLocalScale(const Vec3& scale) const {}
Vec3 Object::WorldScale() const { return {}; }
void Object::IdentityTransform() const {}
Vec3 Object::Forward() const { return {}; }
void Object::LookAt(const Vec3& point) const {}
void Object::Turn(const Vec3& axis, double degrees) const {}
void Object::Move(const Vec3& way) const {}
Vec3 Object::ToWorld(const Vec3& point) const { return {}; }
bool Object::HasComponent(const ComponentKind& kind) const { return false; }
// HasComponent stays false after this, so code that adds a component when it is missing will do so
// each time.
void Object::AddComponent(const ComponentKind& kind) const {}
std::vector<Object> Object::FindAllChildWithComponent(const ComponentKind& kind) const { return {}; }

Object FindObject(std::string_view path) { return {}; }
Object NewObject(std::string_view name) { return {}; }

// A reference to an object of static storage is bound before any dynamic initialization runs, so
// it does not matter that noKind is defined in main.cpp.
const ComponentKind& Animation::kind = noKind;
// No value means there is no such clip, which a length of 0 would not say.
std::optional<double> Animation::ClipLength(std::string_view clip) const { return {}; }
void Animation::Play(std::string_view clip, WrapMode mode) const {}
void Animation::AddClip(std::string_view clip, Animation from) const {}

const ComponentKind& AnimationEvtLua::kind = noKind;
// The function is dropped, so what hangs on a moment of a clip does not happen.
void AnimationEvtLua::RegisterEvent(std::string_view clip, double second,
                                    std::function<void()> function) const {}

const ComponentKind& BoxCollider::kind = noKind;
void BoxCollider::SetEnabled(bool on) const {}
Vec3 BoxCollider::Size() const { return {}; }
void BoxCollider::SetSize(const Vec3& size) const {}
Vec3 BoxCollider::Center() const { return {}; }
void BoxCollider::SetTrigger(bool on) const {}

const ComponentKind& CapsuleCollider::kind = noKind;
void CapsuleCollider::SetEnabled(bool on) const {}
Vec3 CapsuleCollider::Center() const { return {}; }

const ComponentKind& RigidBody::kind = noKind;
bool RigidBody::Kinematic() const { return false; }
void RigidBody::SetInterpolation(bool on) const {}
void RigidBody::SetGravity(bool on) const {}
void RigidBody::AddExplosionForce(double force, const Vec3& point, double radius, double upwards) const {}

const ComponentKind& TrailRenderer::kind = noKind;
void TrailRenderer::time(double seconds) const {}

const ComponentKind& ParticleSystem::kind = noKind;
bool ParticleSystem::Loop() const { return false; }
// Not playing from the start, so a caller that polls for the end of the effect finds it over at
// once.
bool ParticleSystem::isPlaying() const { return false; }

}  // namespace host
