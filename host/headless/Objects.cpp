/*
 * Carries out the calls on object handles by turning a handle into its node of the scene tree and
 * working on that node or on the component data attached to it. A handle can outlast its node, so
 * the methods here that look the node up themselves check for null first, and then do nothing or
 * return an empty result. Components are told apart by their ComponentKind, which ties a handle
 * class to the data type that its getters and setters use.
 */
#include "host/Objects.h"

#include "host/headless/Components.h"
#include "host/headless/Journal.h"

namespace host {

using namespace headless;

namespace {

// Kept only so that time() can read back what was set; zero until then.
struct TrailData : DataOf<TrailData> {
  double seconds = 0;
};

std::vector<Object> HandlesOf(const std::vector<Node*>& nodes) {
  std::vector<Object> handles;
  for (const Node* node : nodes) handles.push_back(HandleOf(node));
  return handles;
}

// A node comes before its children and a child's whole branch before the next child. Inactive
// nodes are collected too, since nothing here looks at active.
void CollectWith(const Node& node, const ComponentKind& kind, std::vector<Object>& found) {
  if (FindData(node, kind)) found.push_back(HandleOf(&node));
  for (const Node* child : node.children) CollectWith(*child, kind, found);
}

}  // namespace

// A handle is true only while its node can be found, so one kept from earlier must be tested again
// before use.
Object::operator bool() const { return NodeOf(*this) != nullptr; }

std::string Object::Name() const { return Get(*this, &Node::name); }
void Object::SetName(std::string_view name) const { Set(*this, &Node::name, name); }

// The copy goes beside the original, or straight under the scene if that has no parent. The suffix
// is added before Appear, so that the copy appears under its final name: "Orc" gives "Orc(Clone)".
Object Object::Clone() const {
  const Node* node = NodeOf(*this);
  if (!node) return {};
  Node& copy = CopyNode(*node, node->parent ? node->parent : &Scene());
  copy.name += "(Clone)";
  Appear(copy);
  return HandleOf(&copy);
}

void Object::Destroy() const {
  if (Node* node = NodeOf(*this)) DestroyNode(*node);
}

// Setting the value it already has ends early, so Appear runs only on a change, and then for
// switching off as well as on. It comes after the flag is stored.
void Object::SetActive(bool on) const {
  Node* node = NodeOf(*this);
  if (!node || node->active == on) return;
  node->active = on;
  Appear(*node);
}

bool Object::IsActive() const { return Get(*this, &Node::active); }

// Climbs until it meets an inactive node or the top, and the flag found there is the answer. An
// active child of an inactive parent stops at the parent and gives false.
bool Object::IsActiveInHierarchy() const {
  const Node* node = NodeOf(*this);
  if (!node) return false;
  while (node->active && node->parent) node = node->parent;
  return node->active;
}

void Object::SetLayer(int layer) const { Set(*this, &Node::layer, layer); }
int Object::GetLayer() const { return Get(*this, &Node::layer); }

Object Object::GetParent() const { return HandleOf(Get(*this, &Node::parent)); }
std::vector<Object> Object::GetChildList() const { return HandlesOf(Get(*this, &Node::children)); }

// A negative index or one past the end gives an empty handle: with two children, 0 and 1 are
// valid.
Object Object::GetChild(int n) const {
  const Node* node = NodeOf(*this);
  return node && n >= 0 && n < int(node->children.size()) ? HandleOf(node->children[n]) : Object();
}

Object Object::FindChild(std::string_view name) const {
  const Node* node = NodeOf(*this);
  return node ? HandleOf(FindBelow(*node, name)) : Object();
}

Object Object::ChildAt(std::string_view path) const {
  const Node* node = NodeOf(*this);
  return node ? HandleOf(FollowPath(*node, path)) : Object();
}

void Object::KeepAcrossScenes() const { Set(*this, &Node::keptAcrossScenes, true); }

bool Object::HasComponent(const ComponentKind& kind) const {
  const Node* node = NodeOf(*this);
  return node && FindData(*node, kind);
}

void Object::AddComponent(const ComponentKind& kind) const {
  if (Node* node = NodeOf(*this)) kind.add(*node);
}

// The object itself is searched too and comes first if it has the component.
std::vector<Object> Object::FindAllChildWithComponent(const ComponentKind& kind) const {
  std::vector<Object> found;
  if (const Node* node = NodeOf(*this)) CollectWith(*node, kind, found);
  return found;
}

const ComponentKind& BoxCollider::kind = kindOf<BoxData>;
bool BoxCollider::Enabled() const { return Get(*this, &BoxData::enabled); }
void BoxCollider::SetEnabled(bool on) const { Set(*this, &BoxData::enabled, on); }
Vec3 BoxCollider::Size() const { return Get(*this, &BoxData::size); }
void BoxCollider::SetSize(const Vec3& size) const { Set(*this, &BoxData::size, size); }
Vec3 BoxCollider::Center() const { return Get(*this, &BoxData::center); }
bool BoxCollider::Trigger() const { return Get(*this, &BoxData::trigger); }
void BoxCollider::SetTrigger(bool on) const { Set(*this, &BoxData::trigger, on); }

const ComponentKind& CapsuleCollider::kind = kindOf<CapsuleData>;
bool CapsuleCollider::Enabled() const { return Get(*this, &CapsuleData::enabled); }
void CapsuleCollider::SetEnabled(bool on) const { Set(*this, &CapsuleData::enabled, on); }
Vec3 CapsuleCollider::Center() const { return Get(*this, &CapsuleData::center); }

const ComponentKind& RigidBody::kind = kindOf<RigidBodyData>;
bool RigidBody::Kinematic() const { return Get(*this, &RigidBodyData::kinematic); }
// The physics calls are only written down: no force or gravity is worked out here, and the body's
// data stays as it was.
void RigidBody::SetInterpolation(bool on) const { Journal(__func__, *this, on); }
void RigidBody::SetGravity(bool on) const { Journal(__func__, *this, on); }
void RigidBody::AddExplosionForce(double force, const Vec3& point, double radius, double upwards) const {
  Journal(__func__, *this, force, point, radius, upwards);
}

const ComponentKind& TrailRenderer::kind = kindOf<TrailData>;
double TrailRenderer::time() const { return Get(*this, &TrailData::seconds); }
void TrailRenderer::time(double seconds) const { Set(*this, &TrailData::seconds, seconds); }

const ComponentKind& ParticleSystem::kind = kindOf<ParticleData>;
bool ParticleSystem::Loop() const { return Get(*this, &ParticleData::loops); }
bool ParticleSystem::isPlaying() const { return Get(*this, &ParticleData::plays); }

// A slash decides how the text is read: "a/b" is followed step by step from the scene, while a
// plain "b" is looked for as a name anywhere below it.
Object FindObject(std::string_view path) {
  const bool fromTheTop = path.find('/') != path.npos;
  return HandleOf(fromTheTop ? FollowPath(Scene(), path) : FindBelow(Scene(), path));
}

// Starts directly under the scene; SetParent moves it elsewhere.
Object NewObject(std::string_view name) { return HandleOf(&MakeNode(name, &Scene())); }

}  // namespace host
