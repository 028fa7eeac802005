#include "host/headless/Build.h"

#include <algorithm>
#include <charconv>
#include <fmt/format.h>
#include <functional>
#include <map>
#include <stdexcept>

#include "host/headless/Components.h"

namespace host::headless {

namespace {

std::vector<std::string> CutList(std::string_view text) {
  std::vector<std::string> parts(1);
  for (char c : text) {
    if (c == ',') {
      parts.emplace_back();
    } else {
      parts.back() += c;
    }
  }
  return parts;
}

double ReadNumber(std::string_view text) {
  double number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size())
    throw std::runtime_error(fmt::format("\"{}\" is no number", text));
  return number;
}

// Numbers left off at the end are 0, or the last one given.
Vec3 ReadVector(std::string_view text, bool repeatLast) {
  const std::vector<std::string> parts = CutList(text);
  if (parts.size() > 3) throw std::runtime_error(fmt::format("\"{}\" has more than three numbers", text));
  Vec3 vector(0);
  for (int i = 0; i < 3; ++i) {
    if (i < int(parts.size())) {
      vector[i] = ReadNumber(parts[i]);
    } else if (repeatLast) {
      vector[i] = vector[i - 1];
    }
  }
  return vector;
}

template <class Data>
Data& DataIn(Node& node) {
  AddData(node, Data::ofKind);
  return static_cast<Data&>(*node.Find(Data::ofKind));
}

using Apply = void (*)(Node& node, const std::string& value);

template <class Data>
void Mark(Node& node, const std::string&) {
  DataIn<Data>(node);
}

void SetBox(Node& node, const std::string& value) {
  BoxData& box = DataIn<BoxData>(node);
  box.enabled = value != "off";
  if (box.enabled) box.size = ReadVector(value, true);
}

void SetSize(Node& node, const std::string& value) {
  const Vec3 size = ReadVector(value, false);
  WidgetData& widget = DataIn<WidgetData>(node);
  widget.width = int(size.x);
  widget.height = int(size.y);
}

void MakeTouchable(Node& node) {
  const WidgetData& widget = DataIn<WidgetData>(node);
  if (!node.Find(ComponentKind::BoxCollider)) DataIn<BoxData>(node).size = {widget.width, widget.height, 1};
}

EventSenderData& SetEvent(Node& node, const std::string& id) {
  EventSenderData& sender = DataIn<EventSenderData>(node);
  sender.id = id;
  MakeTouchable(node);
  return sender;
}

template <class Data>
void MarkTouchable(Node& node, const std::string&) {
  DataIn<Data>(node);
  MakeTouchable(node);
}

void SetValue(Node& node, const std::string& value) {
  if (node.Find(ComponentKind::Label)) DataIn<LabelData>(node).text = value;
  if (node.Find(ComponentKind::Input)) DataIn<InputData>(node).value = value;
  if (node.Find(ComponentKind::PopupList)) DataIn<PopupListData>(node).value = value;
  if (node.Find(ComponentKind::ProgressBar)) DataIn<ProgressData>(node).value = ReadNumber(value);
}

void SetClips(Node& node, const std::string& value) {
  for (const std::string& clip : CutList(value)) {
    const std::size_t colon = clip.find(':');
    if (colon == std::string::npos)
      throw std::runtime_error(fmt::format("the clip \"{}\" has no length", clip));
    DataIn<AnimationData>(node).clips[clip.substr(0, colon)] =
        ReadNumber(std::string_view(clip).substr(colon + 1));
  }
}

const std::map<std::string, Apply, std::less<>>& Words() {
  static const std::map<std::string, Apply, std::less<>> words = {
      {"at", [](Node& node, const std::string& value) { node.position = ReadVector(value, false); }},
      {"scale", [](Node& node, const std::string& value) { node.scale = ReadVector(value, true); }},
      {"off", [](Node& node, const std::string&) { node.active = false; }},
      {"box", SetBox},
      {"clips", SetClips},
      {"camera", Mark<CameraData>},
      {"renderer", Mark<RendererData>},
      {"skinned", [](Node& node, const std::string&) { DataIn<RendererData>(node).skinned = true; }},
      {"atlas", Mark<AtlasData>},
      {"widget", Mark<WidgetData>},
      {"label", Mark<LabelData>},
      {"sprite", Mark<SpriteData>},
      {"texture", Mark<TextureData>},
      {"button", Mark<ButtonData>},
      {"input", MarkTouchable<InputData>},
      {"popuplist", MarkTouchable<PopupListData>},
      {"toggle", MarkTouchable<ToggleData>},
      {"progress", Mark<ProgressData>},
      {"grid", Mark<GridData>},
      {"anchor", Mark<AnchorData>},
      {"WebView", Mark<WebViewData>},
      {"UITextureMirror", Mark<TextureMirrorData>},
      {"size", SetSize},
      {"text", [](Node& node, const std::string& value) { DataIn<TextIDData>(node).id = value; }},
      {"gradient", [](Node& node, const std::string&) { DataIn<LabelData>(node).gradient = true; }},
      {"event", [](Node& node, const std::string& value) { SetEvent(node, value); }},
      {"press", [](Node& node, const std::string& value) { SetEvent(node, value).reportsPress = true; }},
      {"sound", [](Node& node, const std::string& value) { DataIn<EventSenderData>(node).sound = value; }},
      {"disabled", [](Node& node, const std::string&) { DataIn<ButtonData>(node).enabled = false; }},
      {"on", [](Node& node, const std::string&) { DataIn<ToggleData>(node).on = true; }},
      {"value", SetValue},
  };
  return words;
}

// They describe what only a battle looks at, and this host has no battle yet.
bool IsForBattle(std::string_view word) {
  static constexpr std::string_view words[] = {"capsule", "trail", "particles", "body",
                                               "floor",   "block", "obstacle",  "DamageTextEffectController"};
  return std::ranges::find(words, word) != std::end(words);
}

// These build on what the other words of the line have made.
bool ComesLast(const TreeWord& word) {
  return word.name == "event" || word.name == "press" || word.name == "input" || word.name == "popuplist" ||
         word.name == "toggle" || word.name == "value";
}

void Fill(Node& node, const TreeLine& line, const std::string& file) {
  std::vector<TreeWord> words = line.words;
  std::ranges::stable_partition(words, std::not_fn(ComesLast));
  for (const TreeWord& word : words) {
    try {
      if (word.name == "layer") {
        node.layer = int(ReadNumber(word.value));
        continue;
      }
      if (IsForBattle(word.name)) continue;
      const auto apply = Words().find(word.name);
      if (apply == Words().end()) throw std::runtime_error(fmt::format("unknown word \"{}\"", word.name));
      apply->second(node, word.value);
    } catch (const std::runtime_error& why) {
      throw std::runtime_error(fmt::format("{}:{}: {}", file, line.number, why.what()));
    }
  }
  for (const TreeLine& child : line.children) {
    Node& below = MakeNode(child.name, &node);
    below.layer = node.layer;
    Fill(below, child, file);
  }
}

template <class... Data>
void AddOneOf(Node& node, ComponentKind kind) {
  const auto add = [&]<class One>(std::type_identity<One>) {
    if (One::ofKind == kind) node.components.push_back(std::make_unique<One>());
  };
  (add(std::type_identity<Data>()), ...);
}

}  // namespace

void AddData(Node& node, ComponentKind kind) {
  if (node.Find(kind)) return;
  AddOneOf<AnimationData, BoxData, RendererData, CameraData, WidgetData, LabelData, TextIDData, AtlasData,
           SpriteData, TextureData, ButtonData, EventSenderData, InputData, PopupListData, ToggleData,
           ProgressData, GridData, AnchorData, WebViewData, TextureMirrorData>(node, kind);
  switch (kind) {
    case ComponentKind::Button: AddData(node, ComponentKind::Sprite); break;
    case ComponentKind::Label:
    case ComponentKind::Sprite:
    case ComponentKind::Texture:
    case ComponentKind::Input:
    case ComponentKind::PopupList:
    case ComponentKind::Toggle:
    case ComponentKind::ProgressBar: AddData(node, ComponentKind::Widget); break;
    default: break;
  }
}

Node& BuildSection(const TreeSection& section, Node* parent) {
  Node& node = MakeNode(section.name.substr(section.name.rfind('/') + 1), parent);
  if (parent) node.layer = parent->layer;
  Fill(node, section, section.file);
  return node;
}

void BuildScene(const TreeSection& section) {
  for (const TreeLine& line : section.children) {
    Node& node = MakeNode(line.name, nullptr);
    PutAtTop(node);
    Fill(node, line, section.file);
  }
}

void CheckSection(const TreeSection& section) { DestroyNode(BuildSection(section, nullptr)); }

}  // namespace host::headless
