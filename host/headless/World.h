#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "host/Objects.h"

namespace host::headless {
struct ComponentData;
struct Node;
}  // namespace host::headless

// Kinds are told apart by their address.
struct host::ComponentKind {
  headless::ComponentData& (*add)(headless::Node& node);  // unless it is there
};

// Where the headless host keeps the objects of the scene, of the screen and of the resources.
namespace host::headless {

// What a component holds.
struct ComponentData {
  explicit ComponentData(const ComponentKind& kind) : kind(&kind) {}
  virtual ~ComponentData() = default;
  virtual std::unique_ptr<ComponentData> Copy() const = 0;  // for the clone of its object
  virtual void OnAppear(Node&) {}  // the object has come into view; nothing of the game may be called
  const ComponentKind* kind;
};

struct Node {
  std::string name;
  std::uint32_t slot = 0;
  int id = 0;
  int layer = 0;
  bool active = true, keptAcrossScenes = false, destroyed = false;
  Vec3 position{0}, scale{1};
  Quat rotation{1, 0, 0, 0};
  Node* parent = nullptr;
  std::vector<Node*> children;
  std::vector<std::unique_ptr<ComponentData>> components;
};

Node& Scene();  // above all objects of the scene, no object itself

Object HandleOf(const Node* node);
Node* NodeOf(const Object& object);  // null when it is gone

Node& MakeNode(std::string_view name, Node* parent);  // without a parent: a template outside the scene
Node& CopyNode(const Node& original, Node* parent);
void Place(Node& node, Node* parent);  // among its children
void DestroyNode(Node& node);

bool IsIn(const Node* node, const Node* above);  // below it, or the same
// Destroyed objects have left the scene, although they answer until the frame ends.
bool IsInScene(const Object& object);
bool IsInScene(const Node& node);
bool IsShown(const Object& object);  // in the scene, and nothing hides it
void Appear(Node& node);             // tells the components from here down, unless they are hidden

Vec3 PointFromWorld(const Node* frame, const Vec3& point);
void PutInWorld(Node& node, const Vec3& position, const Quat& rotation);
Vec3 PointToWorld(const Node* frame, const Vec3& point);
Vec3 WorldScaleOf(const Node& node);

Node* FindBelow(const Node& node, std::string_view name);  // depth first
Node* FollowPath(const Node& from, std::string_view path);

// The component that is there, else a new one, with those that it brings along.
template <class Data>
Data& AddData(Node& node);

template <class Data>
inline constexpr ComponentKind kindOf{[](Node& node) -> ComponentData& { return AddData<Data>(node); }};

inline ComponentData* FindData(const Node& node, const ComponentKind& kind) {
  for (const auto& data : node.components)
    if (data->kind == &kind) return data.get();
  return nullptr;
}

template <class Data>
Data* FindData(const Node& node) {
  return static_cast<Data*>(FindData(node, kindOf<Data>));
}

template <class Data>
Data* FindData(const Object& object) {
  const Node* node = NodeOf(object);
  return node ? FindData<Data>(*node) : nullptr;
}
template <>
inline Node* FindData<Node>(const Object& object) {
  return NodeOf(object);
}

template <class Data>
Data& AddData(Node& node) {
  if (Data* known = FindData<Data>(node)) return *known;
  if constexpr (requires { typename Data::Brings; }) AddData<typename Data::Brings>(node);
  std::unique_ptr<Data> made;
  if constexpr (std::is_constructible_v<Data, const Node&>) {
    made = std::make_unique<Data>(node);
  } else {
    made = std::make_unique<Data>();
  }
  return static_cast<Data&>(*node.components.emplace_back(std::move(made)));
}

template <class Self, class Base = ComponentData>
struct DataOf : Base {
  DataOf() : Base(kindOf<Self>) {}
  std::unique_ptr<ComponentData> Copy() const override {
    return std::make_unique<Self>(static_cast<const Self&>(*this));
  }
};

// Of a component that holds nothing.
template <class Component>
struct Bare : DataOf<Bare<Component>> {};

// What the clone of an object does not get: functions of the game, and what only concerns the original.
template <class Value>
struct Own : Value {
  Own() = default;
  Own(const Own&) : Value() {}
  Own& operator=(const Own&) = delete;
};

// Reading through a handle that is gone gives an empty value, writing does nothing.
template <class Data, class Value>
Value Get(const Object& object, Value Data::*member) {
  const Data* data = FindData<Data>(object);
  return data ? data->*member : Value{};
}
template <class Data, class Value, class New>
void Set(const Object& object, Value Data::*member, New&& value) {
  if (Data* data = FindData<Data>(object)) data->*member = Value(std::forward<New>(value));
}

}  // namespace host::headless
