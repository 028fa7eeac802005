/*
 * Keeps the nodes of the headless host in numbered slots and gives out handles made of a slot and
 * an id, so a handle that outlives its node finds nothing, even when the slot holds a newer one.
 * Slots own their nodes; parent and child links are plain pointers, which Leave and Place keep in
 * step. Destruction has two stages: DestroyNode takes a node out of the tree at once, and
 * FreeDestroyedNodes later releases it with what is still below it.
 */
#include "host/headless/World.h"

#include <algorithm>

#include "host/headless/Steps.h"

namespace host {

struct ObjectAccess {
  static Object Make(std::uint32_t slot, int id) {
    Object object;
    object.slot_ = slot;
    object.id_ = id;
    return object;
  }
  static std::uint32_t Slot(const Object& object) { return object.slot_; }
};

namespace headless {

namespace {

struct World {
  std::vector<std::unique_ptr<Node>> nodes;
  std::vector<std::uint32_t> freeSlots;
  std::vector<Node*> destroyed;
  Node scene;
};
World world;
int lastId = 0;  // never starts anew

// Children go first, while the list that names them still exists. The slot is copied because
// reset() ends the node that holds it.
void Free(Node& node) {
  for (Node* child : node.children) Free(*child);
  const std::uint32_t slot = node.slot;
  world.nodes[slot].reset();
  world.freeSlots.push_back(slot);
}

void Leave(Node& node) {
  if (node.parent) std::erase(node.parent->children, &node);
  node.parent = nullptr;
}

// An inactive node ends the walk for its whole branch. OnAppear must not add or remove components
// or children here, as that would invalidate these loops.
void TellFromHereDown(Node& node) {
  if (!node.active) return;
  for (const auto& data : node.components) data->OnAppear(node);
  for (Node* child : node.children) TellFromHereDown(*child);
}

Node* ChildOf(const Node& node, std::string_view name) {
  const auto found = std::ranges::find(node.children, name, &Node::name);
  return found == node.children.end() ? nullptr : *found;
}

}  // namespace

Node& Scene() { return world.scene; }

Object HandleOf(const Node* node) {
  return node && node != &world.scene ? ObjectAccess::Make(node->slot, node->id) : Object();
}

// Slot 3 may have held id 7 and now hold id 12: the old handle still leads to slot 3, but the ids
// differ, so it gets null.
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
  node.id = ++lastId;
  Place(node, parent);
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

void Place(Node& node, Node* parent) {
  // Leaving first keeps a node out of two lists of children; placed again under the same parent,
  // it moves to the end.
  Leave(node);
  node.parent = parent;
  if (parent) parent->children.push_back(&node);
}

void DestroyNode(Node& node) {
  // A second entry in the list would free the node twice.
  if (std::exchange(node.destroyed, true)) return;
  Leave(node);
  world.destroyed.push_back(&node);
}

void FreeDestroyedNodes() {
  for (Node* node : std::exchange(world.destroyed, {})) Free(*node);
}

// The old nodes die after the empty world is in place. lastId goes on counting, so handles from
// before match no later node.
void ForgetWorld() { const World old = std::exchange(world, {}); }

bool IsIn(const Node* node, const Node* above) {
  while (node && node != above) node = node->parent;
  return node;
}

bool IsInScene(const Node& node) { return IsIn(&node, &world.scene); }
bool IsInScene(const Object& object) {
  const Node* node = NodeOf(object);
  return node && IsInScene(*node);
}

bool IsShown(const Object& object) { return object.IsActiveInHierarchy() && IsInScene(object); }

void Appear(Node& node) {
  if (IsShown(HandleOf(&node))) TellFromHereDown(node);
}

Node* FindBelow(const Node& node, std::string_view name) {
  for (Node* child : node.children) {
    if (child->name == name) return child;
    if (Node* found = FindBelow(*child, name)) return found;
  }
  return nullptr;
}

Node* FollowPath(const Node& from, std::string_view path) {
  const std::size_t slash = path.find('/');
  Node* child = ChildOf(from, path.substr(0, slash));
  // Without the stop at the last name, npos + 1 would wrap to 0 and the same path would be
  // followed again.
  if (!child || slash == path.npos) return child;
  return FollowPath(*child, path.substr(slash + 1));
}

}  // namespace headless

}  // namespace host
