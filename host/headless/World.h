#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "host/Objects.h"

namespace host {

enum class ComponentKind : std::uint8_t {
  Animation,
  BoxCollider,
  Renderer,
  Camera,
  Widget,
  Label,
  UILabelTextIDConfig,
  Atlas,
  Sprite,
  Texture,
  Button,
  UIEventSender,
  Input,
  PopupList,
  Toggle,
  ProgressBar,
  Grid,
  Anchor,
  PositionTween,
  ScaleTween,
  AlphaTween,
  WebView,
  UITextureMirror,
};

}  // namespace host

// Where the headless host keeps the objects of the scene, of the screen and of the resources.
namespace host::headless {

struct ComponentData {
  virtual ~ComponentData() = default;
  virtual std::unique_ptr<ComponentData> Copy() const = 0;
  ComponentKind kind{};
};

// What a component of this kind holds. The clone of an object gets a copy.
template <class Self, ComponentKind itsKind>
struct DataOf : ComponentData {
  static constexpr ComponentKind ofKind = itsKind;
  DataOf() { kind = itsKind; }
  std::unique_ptr<ComponentData> Copy() const override {
    return std::make_unique<Self>(static_cast<const Self&>(*this));
  }
};

struct Node {
  std::string name;
  std::uint32_t slot = 0;
  int id = 0;
  bool active = true;
  bool keepAcrossScenes = false;
  int layer = 0;
  Vec3 position{0}, scale{1};
  Quat rotation{1, 0, 0, 0};
  Node* parent = nullptr;
  std::vector<Node*> children;
  std::vector<std::unique_ptr<ComponentData>> components;

  ComponentData* Find(ComponentKind kind) const;
};

Object HandleOf(const Node* node);
Node* NodeOf(const Object& object);  // null when it is gone

Node& MakeNode(std::string_view name, Node* parent);  // without a parent: outside the scene
Node& CopyNode(const Node& original, Node* parent);
void PutAtTop(Node& node);  // into the scene
void DestroyNode(Node& node);
void FreeDestroyedNodes();  // at the end of a frame
void ForgetNodes();         // everything, at the end of the game

// The objects at the top of the scene, in order.
const std::vector<Node*>& TopNodes();

template <class Data>
Data* FindData(const Object& object) {
  Node* node = NodeOf(object);
  return node ? static_cast<Data*>(node->Find(Data::ofKind)) : nullptr;
}

// Reading through a handle that is gone gives an empty value, writing does nothing.
template <class Data, class Value>
Value Get(const Object& object, Value Data::*member) {
  Data* data = FindData<Data>(object);
  return data ? data->*member : Value{};
}
template <class Data, class Value, class New>
void Set(const Object& object, Value Data::*member, New&& value) {
  if (Data* data = FindData<Data>(object)) data->*member = Value(std::forward<New>(value));
}

// Makes the data of a component, and of those that it brings along.
void AddData(Node& node, ComponentKind kind);

}  // namespace host::headless
