/*
 * Converts positions, rotations and scales between an object's own frame and the world, and moves
 * objects by them. Nodes store only values relative to their parent, so world values are worked
 * out on each call by climbing the parents, and world setters go the opposite way before storing.
 * Both ways skip frames that change nothing and stop at the scene, which counts as the world
 * itself.
 */
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <numbers>

#include "host/Numbers.h"
#include "host/headless/World.h"

// Where objects stand. Angles go through the game's own functions, which come out the same everywhere.
namespace host {

using namespace headless;

namespace {

constexpr double degree = std::numbers::pi / 180;
// The real part comes first, then x, y and z.
constexpr Quat noTurn(1, 0, 0, 0);

// The axis must have length one, or the result isn't a pure turn. A quaternion holds half the
// angle: 90 degrees about y gives a real part and a y of about 0.707 each.
Quat TurnAbout(const Vec3& axis, double degrees) {
  const double half = degrees * degree / 2;
  return Quat(game::Cos(half), axis * game::Sin(half));
}

// First about z, then about x, then about y.
Quat FromEuler(const Vec3& angles) {
  return TurnAbout({0, 1, 0}, angles.y) * TurnAbout({1, 0, 0}, angles.x) * TurnAbout({0, 0, 1}, angles.z);
}

// Undoes FromEuler by looking at where the turn takes the axes. A turn of 90 degrees about y takes
// forward to (1, 0, 0), so that y is Atan2(1, 0), or 90 degrees, and x and z are 0.
Vec3 ToEuler(const Quat& turn) {
  const Vec3 forward = turn * Vec3(0, 0, 1), right = turn * Vec3(1, 0, 0), up = turn * Vec3(0, 1, 0);
  // The cosine of the turn about x. It is never negative, so x comes out between -90 and 90
  // degrees.
  const double level = std::sqrt(forward.x * forward.x + forward.z * forward.z);
  const double x = game::Atan2(-forward.y, level);
  // Looking straight up or down, the turns about y and z are one.
  if (level < 1e-9) return Vec3(x, game::Atan2(-right.z, right.x), 0) / degree;
  return Vec3(x, game::Atan2(forward.x, forward.z), game::Atan2(right.y, up.y)) / degree;
}

// The first frame from here up that does anything to what stands in it; the scene itself does nothing.
// Most units stand in frames that don't, so that passing over them saves much of a battle's time.
const Node* FindFrame(const Node* frame) {
  // The comparison is exact: even a tiny offset or turn makes a frame count.
  const auto isPlain = [](const Node& node) {
    return node.position == Vec3(0) && node.rotation == noTurn && node.scale == Vec3(1);
  };
  const Node* scene = &Scene();
  while (frame && frame != scene && isPlain(*frame)) frame = frame->parent;
  // Null tells the callers that the values are already those of the world.
  return frame == scene ? nullptr : frame;
}

Quat WorldRotation(const Node& node) {
  const Node* frame = FindFrame(node.parent);
  return frame ? WorldRotation(*frame) * node.rotation : node.rotation;
}

// An axis scaled to zero can't be undone, so its value stays as it is instead of becoming
// infinite: (6, 4, 2) by (2, 0, 1) gives (3, 4, 2).
Vec3 DivideUnlessZero(const Vec3& value, const Vec3& scale) {
  Vec3 divided = value;
  for (int i = 0; i < 3; ++i)
    if (scale[i] != 0) divided[i] /= scale[i];
  return divided;
}

// For a quaternion of length one the conjugate is the inverse, so this takes the frame's world
// turn off from the left, where WorldRotation puts it.
Quat RotationFromWorld(const Node* frame, const Quat& rotation) {
  frame = FindFrame(frame);
  return frame ? glm::conjugate(WorldRotation(*frame)) * rotation : rotation;
}

}  // namespace

// Multiplies axis by axis up to the top; turns in between play no part.
Vec3 headless::WorldScaleOf(const Node& node) {
  return node.parent ? WorldScaleOf(*node.parent) * node.scale : node.scale;
}

// Scales, turns and shifts, in that order, then hands the result to the next frame up. In an
// unturned frame at (10, 0, 0) with scale 2, the point (1, 0, 0) becomes (12, 0, 0).
Vec3 headless::PointToWorld(const Node* frame, const Vec3& point) {
  frame = FindFrame(frame);
  if (!frame) return point + Vec3(0);  // no negative zeros
  return PointToWorld(frame->parent, frame->position + frame->rotation * (frame->scale * point));
}

// The exact reverse order: the outer frames are undone first, then shift, turn and scale. From x =
// 12 in the same frame, 12 - 10 = 2, and 2 / 2 = 1.
Vec3 headless::PointFromWorld(const Node* frame, const Vec3& point) {
  frame = FindFrame(frame);
  if (!frame) return point;
  const Vec3 way = PointFromWorld(frame->parent, point) - frame->position;
  return DivideUnlessZero(glm::conjugate(frame->rotation) * way, frame->scale);
}

void headless::PutInWorld(Node& node, const Vec3& position, const Quat& rotation) {
  const Node* frame = FindFrame(node.parent);
  node.position = PointFromWorld(frame, position);
  node.rotation = RotationFromWorld(frame, rotation);
}

// Keeps the object where it stands in the world while its parent changes. An empty parent means
// the scene. A target inside the object itself is refused, since the tree would become a loop.
void Object::SetParent(Object parent) const {
  Node* node = NodeOf(*this);
  Node* target = parent ? NodeOf(parent) : &Scene();
  if (!node || node->destroyed || node->parent == target || IsIn(target, node)) return;
  const bool wasShown = IsShown(*this);
  // These must be read before Place, while the old parent still counts.
  const Vec3 position = PointToWorld(node->parent, node->position), scale = WorldScaleOf(*node);
  const Quat rotation = WorldRotation(*node);
  Place(*node, target);
  PutInWorld(*node, position, rotation);
  // A world scale of 2 under a parent with 4 becomes a local 0.5.
  node->scale = DivideUnlessZero(scale, WorldScaleOf(*target));
  if (!wasShown) Appear(*node);
}

Vec3 Object::Position() const {
  const Node* node = NodeOf(*this);
  return node ? PointToWorld(node->parent, node->position) : Vec3(0);
}

void Object::SetPosition(const Vec3& position) const {
  if (Node* node = NodeOf(*this)) node->position = PointFromWorld(node->parent, position);
}

Vec3 Object::LocalPosition() const { return Get(*this, &Node::position); }
void Object::SetLocalPosition(const Vec3& position) const { Set(*this, &Node::position, position); }

Quat Object::Rotation() const {
  const Node* node = NodeOf(*this);
  return node ? WorldRotation(*node) : noTurn;
}

void Object::SetRotation(const Quat& rotation) const {
  if (Node* node = NodeOf(*this)) node->rotation = RotationFromWorld(node->parent, rotation);
}

Quat Object::LocalRotation() const {
  const Node* node = NodeOf(*this);
  return node ? node->rotation : noTurn;
}

void Object::SetLocalRotation(const Quat& rotation) const { Set(*this, &Node::rotation, rotation); }

Vec3 Object::LocalEuler() const { return ToEuler(LocalRotation()); }
void Object::SetLocalEuler(const Vec3& angles) const { SetLocalRotation(FromEuler(angles)); }

Vec3 Object::LocalScale() const { return Get(*this, &Node::scale); }
void Object::SetLocalScale(const Vec3& scale) const { Set(*this, &Node::scale, scale); }

Vec3 Object::WorldScale() const {
  const Node* node = NodeOf(*this);
  return node ? WorldScaleOf(*node) : Vec3(0);
}

void Object::IdentityTransform() const {
  SetLocalPosition(Vec3(0));
  SetLocalRotation(noTurn);
  SetLocalScale(Vec3(1));
}

Vec3 Object::Forward() const { return Rotation() * Vec3(0, 0, 1); }

// Turns about y and x only, so the object doesn't tilt sideways. A way of (1, 0, 0) gives y = 90,
// and one straight up gives x = -90. A point at the object's own position has no direction and
// changes nothing.
void Object::LookAt(const Vec3& point) const {
  const Vec3 way = point - Position();
  if (way == Vec3(0)) return;
  const double level = std::sqrt(way.x * way.x + way.z * way.z);
  SetRotation(FromEuler(Vec3(game::Atan2(-way.y, level), game::Atan2(way.x, way.z), 0) / degree));
}

// Multiplying from the right makes the axis one of the object's own. A zero axis can't be
// normalized, so it is skipped.
void Object::Turn(const Vec3& axis, double degrees) const {
  if (axis != Vec3(0)) SetLocalRotation(LocalRotation() * TurnAbout(glm::normalize(axis), degrees));
}

// The way follows the object's rotation but not its scale, unlike a point given to ToWorld.
void Object::Move(const Vec3& way) const { SetPosition(Position() + Rotation() * way); }

Vec3 Object::ToWorld(const Vec3& point) const {
  const Node* node = NodeOf(*this);
  return node ? PointToWorld(node, point) : Vec3(0);
}

}  // namespace host
