#include "host/Objects.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include "host/headless/World.h"

namespace host {

struct ObjectAccess {
  static Object Make(std::uint32_t slot, int id) {
    Object object;
    object._slot = slot;
    object._id = id;
    return object;
  }
  static std::uint32_t Slot(const Object& object) { return object._slot; }
};

namespace headless {

namespace {

struct World {
  std::vector<std::unique_ptr<Node>> nodes;
  std::vector<std::uint32_t> freeSlots;
  std::vector<Node*> top;
  std::vector<Node*> destroyed;
  int lastId = 0;
};
World world;

void Free(Node& node) {
  for (Node* child : node.children) Free(*child);
  const std::uint32_t slot = node.slot;
  world.nodes[slot].reset();
  world.freeSlots.push_back(slot);
}

void Leave(Node& node) {
  auto& siblings = node.parent ? node.parent->children : world.top;
  std::erase(siblings, &node);
  node.parent = nullptr;
}

Node* FindBelow(const Node& node, std::string_view name) {
  for (Node* child : node.children) {
    if (child->name == name) return child;
    if (Node* found = FindBelow(*child, name)) return found;
  }
  return nullptr;
}

Node* Step(const std::vector<Node*>& among, std::string_view name) {
  auto found = std::ranges::find(among, name, &Node::name);
  return found == among.end() ? nullptr : *found;
}

Node* FollowPath(const std::vector<Node*>& top, std::string_view path) {
  const std::vector<Node*>* among = &top;
  Node* node = nullptr;
  while (true) {
    const std::size_t slash = path.find('/');
    node = Step(*among, path.substr(0, slash));
    if (!node || slash == path.npos) return node;
    among = &node->children;
    path.remove_prefix(slash + 1);
  }
}

Vec3 WorldPosition(const Node& node);

Quat WorldRotation(const Node& node) {
  return node.parent ? WorldRotation(*node.parent) * node.rotation : node.rotation;
}

Vec3 WorldScaleOf(const Node& node) {
  return node.parent ? WorldScaleOf(*node.parent) * node.scale : node.scale;
}

Vec3 PointToWorld(const Node& node, const Vec3& point) {
  const Vec3 inParent = node.position + node.rotation * (node.scale * point);
  return node.parent ? PointToWorld(*node.parent, inParent) : inParent;
}

Vec3 WorldPosition(const Node& node) {
  return node.parent ? PointToWorld(*node.parent, node.position) : node.position;
}

Vec3 WithoutZeros(const Vec3& scale) {
  return {scale.x == 0 ? 1 : scale.x, scale.y == 0 ? 1 : scale.y, scale.z == 0 ? 1 : scale.z};
}

Vec3 PointFromWorld(const Node* frame, const Vec3& point) {
  if (!frame) return point;
  const Vec3 inParent = PointFromWorld(frame->parent, point);
  return glm::inverse(frame->rotation) * (inParent - frame->position) / WithoutZeros(frame->scale);
}

void CollectWith(Node& node, ComponentKind kind, std::vector<Object>& found) {
  if (node.Find(kind)) found.push_back(HandleOf(&node));
  for (Node* child : node.children) CollectWith(*child, kind, found);
}

}  // namespace

ComponentData* Node::Find(ComponentKind kind) const {
  for (const auto& data : components)
    if (data->kind == kind) return data.get();
  return nullptr;
}

Object HandleOf(const Node* node) { return node ? ObjectAccess::Make(node->slot, node->id) : Object(); }

Node* NodeOf(const Object& object) {
  const std::uint32_t slot = ObjectAccess::Slot(object);
  if (slot >= world.nodes.size()) return nullptr;
  Node* node = world.nodes[slot].get();
  return node && node->id == object.GetInstanceID() ? node : nullptr;
}

Node& MakeNode(std::string_view name, Node* parent) {
  std::uint32_t slot = std::uint32_t(world.nodes.size());
  if (world.freeSlots.empty()) {
    world.nodes.emplace_back();
  } else {
    slot = world.freeSlots.back();
    world.freeSlots.pop_back();
  }
  Node& node = *(world.nodes[slot] = std::make_unique<Node>());
  node.name = name;
  node.slot = slot;
  node.id = ++world.lastId;
  node.parent = parent;
  if (parent) parent->children.push_back(&node);
  return node;
}

Node& CopyNode(const Node& original, Node* parent) {
  Node& copy = MakeNode(original.name, parent);
  copy.active = original.active;
  copy.layer = original.layer;
  copy.position = original.position;
  copy.rotation = original.rotation;
  copy.scale = original.scale;
  for (const auto& data : original.components) copy.components.push_back(data->Copy());
  for (const Node* child : original.children) CopyNode(*child, &copy);
  return copy;
}

void PutAtTop(Node& node) { world.top.push_back(&node); }

void DestroyNode(Node& node) {
  if (std::ranges::find(world.destroyed, &node) != world.destroyed.end()) return;
  Leave(node);
  world.destroyed.push_back(&node);
}

void FreeDestroyedNodes() {
  for (Node* node : std::exchange(world.destroyed, {})) Free(*node);
}

void ForgetNodes() {
  const int lastId = world.lastId;
  world = {};
  world.lastId = lastId;
}

const std::vector<Node*>& TopNodes() { return world.top; }

}  // namespace headless

using namespace headless;

Object::operator bool() const { return NodeOf(*this) != nullptr; }

std::string Object::Name() const {
  const Node* node = NodeOf(*this);
  return node ? node->name : "";
}

void Object::SetName(std::string_view name) const {
  if (Node* node = NodeOf(*this)) node->name = name;
}

Object Object::Clone() const {
  const Node* node = NodeOf(*this);
  if (!node) return {};
  Node& copy = CopyNode(*node, node->parent);
  copy.name += "(Clone)";
  if (!copy.parent) PutAtTop(copy);
  return HandleOf(&copy);
}

void Object::Destroy() const {
  if (Node* node = NodeOf(*this)) DestroyNode(*node);
}

void Object::SetActive(bool on) const {
  if (Node* node = NodeOf(*this)) node->active = on;
}

bool Object::IsActive() const {
  const Node* node = NodeOf(*this);
  return node && node->active;
}

bool Object::IsActiveInHierarchy() const {
  const Node* node = NodeOf(*this);
  if (!node) return false;
  for (; node; node = node->parent)
    if (!node->active) return false;
  return true;
}

void Object::SetLayer(int layer) const {
  if (Node* node = NodeOf(*this)) node->layer = layer;
}

int Object::GetLayer() const {
  const Node* node = NodeOf(*this);
  return node ? node->layer : 0;
}

void Object::SetParent(Object parent) const {
  Node* node = NodeOf(*this);
  if (!node) return;
  const Vec3 position = WorldPosition(*node), scale = WorldScaleOf(*node);
  const Quat rotation = WorldRotation(*node);
  Leave(*node);
  node->parent = NodeOf(parent);
  if (node->parent) {
    node->parent->children.push_back(node);
  } else {
    PutAtTop(*node);
  }
  SetPosition(position);
  SetRotation(rotation);
  node->scale = node->parent ? scale / WithoutZeros(WorldScaleOf(*node->parent)) : scale;
}

Object Object::GetParent() const {
  const Node* node = NodeOf(*this);
  return node ? HandleOf(node->parent) : Object();
}

std::vector<Object> Object::GetChildList() const {
  std::vector<Object> children;
  if (const Node* node = NodeOf(*this))
    for (const Node* child : node->children) children.push_back(HandleOf(child));
  return children;
}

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
  return node ? HandleOf(FollowPath(node->children, path)) : Object();
}

void Object::KeepAcrossScenes() const {
  if (Node* node = NodeOf(*this)) node->keepAcrossScenes = true;
}

bool Object::HasComponent(ComponentKind kind) const {
  const Node* node = NodeOf(*this);
  return node && node->Find(kind);
}

void Object::AddComponent(ComponentKind kind) const {
  if (Node* node = NodeOf(*this)) AddData(*node, kind);
}

std::vector<Object> Object::FindAllChildWithComponent(ComponentKind kind) const {
  std::vector<Object> found;
  if (Node* node = NodeOf(*this)) CollectWith(*node, kind, found);
  return found;
}

Vec3 Object::Position() const {
  const Node* node = NodeOf(*this);
  return node ? WorldPosition(*node) : Vec3(0);
}

void Object::SetPosition(const Vec3& position) const {
  if (Node* node = NodeOf(*this)) node->position = PointFromWorld(node->parent, position);
}

Vec3 Object::LocalPosition() const {
  const Node* node = NodeOf(*this);
  return node ? node->position : Vec3(0);
}

void Object::SetLocalPosition(const Vec3& position) const {
  if (Node* node = NodeOf(*this)) node->position = position;
}

Quat Object::Rotation() const {
  const Node* node = NodeOf(*this);
  return node ? WorldRotation(*node) : Quat(1, 0, 0, 0);
}

void Object::SetRotation(const Quat& rotation) const {
  Node* node = NodeOf(*this);
  if (!node) return;
  node->rotation = node->parent ? glm::inverse(WorldRotation(*node->parent)) * rotation : rotation;
}

Quat Object::LocalRotation() const {
  const Node* node = NodeOf(*this);
  return node ? node->rotation : Quat(1, 0, 0, 0);
}

void Object::SetLocalRotation(const Quat& rotation) const {
  if (Node* node = NodeOf(*this)) node->rotation = rotation;
}

Vec3 Object::LocalScale() const {
  const Node* node = NodeOf(*this);
  return node ? node->scale : Vec3(0);
}

void Object::SetLocalScale(const Vec3& scale) const {
  if (Node* node = NodeOf(*this)) node->scale = scale;
}

Vec3 Object::WorldScale() const {
  const Node* node = NodeOf(*this);
  return node ? WorldScaleOf(*node) : Vec3(0);
}

void Object::IdentityTransform() const {
  SetLocalPosition(Vec3(0));
  SetLocalRotation(Quat(1, 0, 0, 0));
  SetLocalScale(Vec3(1));
}

Vec3 Object::Forward() const { return Rotation() * Vec3(0, 0, 1); }

void Object::Move(const Vec3& way) const { SetPosition(Position() + Rotation() * way); }

Vec3 Object::ToWorld(const Vec3& point) const {
  const Node* node = NodeOf(*this);
  return node ? PointToWorld(*node, point) : Vec3(0);
}

Object FindObject(std::string_view path) {
  if (path.find('/') != path.npos) return HandleOf(FollowPath(TopNodes(), path));
  for (Node* node : TopNodes()) {
    if (node->name == path) return HandleOf(node);
    if (Node* found = FindBelow(*node, path)) return HandleOf(found);
  }
  return {};
}

Object NewObject(std::string_view name) {
  Node& node = MakeNode(name, nullptr);
  PutAtTop(node);
  return HandleOf(&node);
}

}  // namespace host
