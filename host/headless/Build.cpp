/*
 * Turns the parsed lines of a tree file into nodes with their components. Build handles one line
 * and then its children: Fill looks up the words of the line, brings them into the order of the
 * words table and calls the function that stands there for each. These functions read their values
 * with the small parsers at the top, which throw on anything malformed; Fill puts file and line in
 * front of the message. BuildSection and BuildScene let a tree appear once it is complete, while
 * CheckSection runs the same steps just to find errors.
 */
#include "host/headless/Build.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <fmt/format.h>
#include <stdexcept>
#include <tuple>

#include "host/Presentation.h"
#include "host/headless/Components.h"

namespace host::headless {

namespace {

// Keeps empty parts: "a,,b" gives "a", "" and "b", and an empty text gives one empty part. So the
// result has at least one element, and callers may read parts[0] unchecked.
std::vector<std::string> Cut(std::string_view text, char separator) {
  std::vector<std::string> parts;
  for (std::size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
    parts.emplace_back(text.substr(0, end));
  parts.emplace_back(text);
  return parts;
}

template <class Number = double>
Number ReadNumber(std::string_view text) {
  Number number = 0;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The whole text must be used up, so "12px" is refused, and so is "1.5" where an int is wanted.
  // from_chars also accepts "inf" and "nan", which isfinite then turns away.
  if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(number))
    throw std::runtime_error(
        fmt::format("\"{}\" is no {}number", text, std::is_integral_v<Number> ? "whole " : ""));
  return number;
}

// With RepeatTheLast, "2" becomes (2, 2, 2) and "2,3" becomes (2, 3, 3), which suits sizes and
// scales. With AreZero, "2" becomes (2, 0, 0), which suits places and angles.
enum class Missing { AreZero, RepeatTheLast };  // numbers at the end of a list

Vec3 ReadVector(const std::string& text, Missing missing) {
  const std::vector<std::string> parts = Cut(text, ',');
  if (parts.size() > 3) throw std::runtime_error(fmt::format("\"{}\" has more than three numbers", text));
  Vec3 vector(0);
  for (int i = 0; i < 3; ++i) {
    if (i < int(parts.size())) {
      vector[i] = ReadNumber(parts[i]);
    } else if (missing == Missing::RepeatTheLast) {
      // Not reached for i = 0, since Cut returns at least one part; an empty first part is refused
      // by ReadNumber.
      vector[i] = vector[i - 1];
    }
  }
  return vector;
}

template <class Component>
void Add(Node& node, const std::string&) {
  // The text is ignored: the words that use this take no value, and FindWord has already refused
  // one.
  Component::kind.add(node);
}

void AddBox(Node& node, const std::string& size) {
  BoxData& box = AddData<BoxData>(node);
  // "off" still adds the box, but disabled and without a size of its own. MakeTouchable then finds
  // a box and leaves it disabled.
  box.enabled = size != "off";
  if (box.enabled) box.size = ReadVector(size, Missing::RepeatTheLast);
}

// Gives the node a box as large as its widget, unless it has one. This relies on the table, where
// box and size come before the words that end up here: a size of 200,60 gives a box of 200 by 60
// by 1.
void MakeTouchable(Node& node) {
  if (FindData<BoxData>(node)) return;
  const WidgetData& widget = AddData<WidgetData>(node);
  AddData<BoxData>(node).size = {widget.width, widget.height, 1};
}

template <class Component>
void AddTouchable(Node& node, const std::string&) {
  // The component goes first, so that widget data it may bring along is there when the box is
  // measured.
  Component::kind.add(node);
  MakeTouchable(node);
}

void AddEvent(Node& node, const std::string& id) {
  AddData<EventSenderData>(node).id = id;
  MakeTouchable(node);
}

// A press is an event that also sets reportsPress; id and box come from AddEvent.
void AddPress(Node& node, const std::string& id) {
  AddEvent(node, id);
  AddData<EventSenderData>(node).reportsPress = true;
}

void AddBody(Node& node, const std::string& value) {
  if (value != "fixed" && value != "free")
    throw std::runtime_error(fmt::format("\"{}\" is neither fixed nor free", value));
  // A fixed body is kinematic, a free one is not; there is no default, so the file must say which.
  AddData<RigidBodyData>(node).kinematic = value == "fixed";
}

void AddParticles(Node& node, const std::string& value) {
  // The word alone arrives here as an empty text and means particles that end by themselves.
  if (!value.empty() && value != "loop") throw std::runtime_error(fmt::format("\"{}\" is no loop", value));
  AddData<ParticleData>(node).loops = !value.empty();
}

// "run:1.5,idle:2" gives two clips, of 1.5 and 2 seconds. If a name occurs twice, the later length
// replaces the earlier.
void AddClips(Node& node, const std::string& list) {
  for (const std::string& clip : Cut(list, ',')) {
    const std::vector<std::string> parts = Cut(clip, ':');
    if (parts.size() != 2) throw std::runtime_error(fmt::format("\"{}\" is no NAME:SECONDS", clip));
    AddData<AnimationData>(node).clips[parts[0]] = ReadNumber(parts[1]);
  }
}

void AddTween(Node& node, const std::string& value) {
  const std::map<std::string_view, const ComponentKind*> kinds = {
      {"position", &PositionTween::kind}, {"scale", &ScaleTween::kind}, {"alpha", &AlphaTween::kind}};
  const std::vector<std::string> parts = Cut(value, ':');
  const auto kind = kinds.find(parts[0]);
  // "scale:0.5:wait" gives a scale tween of half a second that does not play when seen. A third
  // part other than "wait" is an error, not ignored.
  const bool waits = parts.size() == 3 && parts[2] == "wait";
  if (kind == kinds.end() || (parts.size() != 2 && !waits))
    throw std::runtime_error(fmt::format("\"{}\" is no tween", value));
  // One node can hold a tween of position, one of scale and one of alpha, but a second of the same
  // kind would overwrite the first unnoticed.
  if (FindData(node, *kind->second)) throw std::runtime_error("two tweens of one kind");
  // The cast holds as long as the data of all three kinds derives from TweenData; a kind added to
  // the map above must keep to that.
  TweenData& tween = static_cast<TweenData&>(kind->second->add(node));
  tween.duration = ReadNumber(parts[1]);
  tween.playsWhenSeen = !waits;
}

template <class Number>
std::pair<Number, Number> ReadSize(const std::string& value) {
  const std::vector<std::string> parts = Cut(value, ',');
  if (parts.size() != 2) throw std::runtime_error(fmt::format("\"{}\" is not two numbers", value));
  return {ReadNumber<Number>(parts[0]), ReadNumber<Number>(parts[1])};
}

void SetSize(Node& node, const std::string& value) {
  WidgetData& widget = AddData<WidgetData>(node);
  // Widgets are measured in whole numbers, so "100.5,20" is refused here, though a floor or a
  // capsule would take it.
  std::tie(widget.width, widget.height) = ReadSize<int>(value);
}

// The first match wins, so the order of the branches matters: on a node with both a label and a
// sprite, the value becomes the label's text. The component must exist already, which is why this
// word stands behind the component words in the table.
void SetValue(Node& node, const std::string& value) {
  if (auto* label = FindData<LabelData>(node)) {
    label->text = value;
  } else if (auto* input = FindData<InputData>(node)) {
    input->value = value;
  } else if (auto* list = FindData<PopupListData>(node)) {
    list->value = value;
  } else if (auto* progress = FindData<ProgressBarData>(node)) {
    progress->value = ReadNumber(value);
  } else if (auto* bar = FindData<ScrollBarData>(node)) {
    bar->value = ReadNumber(value);
  } else if (auto* sprite = FindData<SpriteData>(node)) {
    sprite->name = value;
    // The button keeps a sprite name of its own for its normal state, which has to agree with the
    // one now shown.
    if (auto* button = FindData<ButtonData>(node)) button->normalSprite = value;
  } else {
    throw std::runtime_error("nothing here has a value");
  }
}

// It stands on the object's place.
void AddCapsule(Node& node, const std::string& value) {
  CapsuleData& capsule = AddData<CapsuleData>(node);
  std::tie(capsule.radius, capsule.height) = ReadSize<double>(value);
  // A height of 2 puts the center at 1, so the lower end is at the node's own height and not below
  // the ground.
  capsule.center.y = capsule.height / 2;
}

void AddFloor(Node& node, const std::string& size) {
  FloorData& floor = AddData<FloorData>(node);
  std::tie(floor.width, floor.depth) = ReadSize<double>(size);
  // Overrides a layer word on the same line, because that one is applied earlier. Children start
  // out with this layer too.
  node.layer = terrainLayer;
}

void AddObstacle(Node& node, const std::string& state) {
  if (!state.empty() && state != "off")
    throw std::runtime_error(fmt::format("an obstacle is not \"{}\"", state));
  ObstacleData& obstacle = AddData<ObstacleData>(node);
  // Without a value the obstacle is both enabled and carving; "off" clears both but keeps the
  // component.
  obstacle.carving = obstacle.enabled = state.empty();
}

// Either leaves the choice to the file: a missing value then reaches the function as an empty
// text.
enum class Takes { Nothing, Value, Either };

// One entry of the table below. The position of an entry is part of its meaning, since Fill sorts
// by it. Being a plain function pointer, apply takes lambdas without captures only.
struct Word {
  std::string_view name;
  Takes takes;
  void (*apply)(Node& node, const std::string& value);
};

using enum Takes;

// In the order in which they are applied, wherever they stand on their line.
constexpr Word words[] = {
    {"at", Value, [](Node& node, const std::string& v) { node.position = ReadVector(v, Missing::AreZero); }},
    {"turn", Value,
     [](Node& node, const std::string& v) {
       HandleOf(&node).SetLocalEuler(ReadVector(v, Missing::AreZero));
     }},
    {"scale", Value,
     [](Node& node, const std::string& v) { node.scale = ReadVector(v, Missing::RepeatTheLast); }},
    {"layer", Value, [](Node& node, const std::string& v) { node.layer = ReadNumber<int>(v); }},
    {"off", Nothing, [](Node& node, const std::string&) { node.active = false; }},
    {"box", Value, AddBox},
    {"clips", Value, AddClips},
    {"camera", Nothing, Add<Camera>},
    {"renderer", Nothing, Add<Renderer>},
    {"skinned", Nothing, [](Node& node, const std::string&) { AddData<RendererData>(node).skinned = true; }},
    {"atlas", Nothing, Add<Atlas>},

    {"capsule", Value, AddCapsule},
    {"trail", Nothing, Add<TrailRenderer>},
    {"particles", Either, AddParticles},
    {"body", Value, AddBody},
    // Walkable ground, and a box where nobody walks.
    {"floor", Value, AddFloor},
    {"block", Nothing, [](Node& node, const std::string&) { AddData<BlockData>(node); }},
    {"obstacle", Either, AddObstacle},

    {"size", Value, SetSize},
    {"widget", Nothing, Add<Widget>},
    {"label", Nothing, Add<Label>},
    {"sprite", Nothing, Add<Sprite>},
    {"texture", Nothing, Add<Texture>},
    {"button", Nothing, Add<Button>},
    {"toggle", Nothing, AddTouchable<Toggle>},
    {"input", Nothing, AddTouchable<Input>},
    {"popuplist", Nothing, AddTouchable<PopupList>},
    {"progress", Nothing, Add<ProgressBar>},
    {"scrollbar", Nothing, Add<ScrollBar>},
    {"scroll", Nothing, Add<ScrollView>},
    {"grid", Nothing, Add<Grid>},
    {"table", Nothing, Add<Table>},
    {"textlist", Nothing, Add<TextList>},
    {"panel", Nothing, Add<Panel>},
    {"anchor", Nothing, Add<Anchor>},
    {"drag", Nothing, Add<DragItem>},

    {"UIDynamicGrid", Nothing, Add<UIDynamicGrid>},
    {"UIScrollGallery", Nothing, Add<UIScrollGallery>},
    {"UITableItem", Nothing, Add<UITableItem>},
    {"UIScrollViewFitPos", Nothing, Add<UIScrollViewFitPos>},
    {"TabSelectMarkAnimation", Nothing, Add<TabSelectMarkAnimation>},
    {"LabelValueAnimation", Nothing, Add<LabelValueAnimation>},
    {"TweenerCtrl", Nothing, Add<TweenerCtrl>},
    {"EffectPlayer", Nothing, Add<EffectPlayer>},
    {"UIModelExhibition", Nothing, Add<UIModelExhibition>},
    {"ExhibitUnitComponent", Nothing, Add<ExhibitUnitComponent>},
    {"UnPauseParticleSystem", Nothing, Add<UnPauseParticleSystem>},
    {"AnimatedPortrait", Nothing, Add<AnimatedPortrait>},
    {"UITextureMirror", Nothing, Add<UITextureMirror>},
    {"UIPathCtrl", Nothing, Add<UIPathCtrl>},
    {"WebView", Nothing, Add<WebView>},
    {"DamageTextEffectController", Nothing, Add<DamageTextEffectController>},

    // Under this id the widget reports taps and long presses, or Press and PressUp.
    {"event", Value, AddEvent},
    {"press", Value, AddPress},
    {"sound", Value, [](Node& node, const std::string& v) { AddData<EventSenderData>(node).sound = v; }},
    {"text", Value, [](Node& node, const std::string& v) { AddData<TextIDData>(node).id = v; }},
    {"value", Value, SetValue},
    {"disabled", Nothing, [](Node& node, const std::string&) { AddData<ButtonData>(node).enabled = false; }},
    {"gradient", Nothing, [](Node& node, const std::string&) { AddData<LabelData>(node).gradient = true; }},
    {"group", Value,
     [](Node& node, const std::string& v) { AddData<ToggleData>(node).group = ReadNumber<int>(v); }},
    {"on", Nothing, [](Node& node, const std::string&) { AddData<ToggleData>(node).on = true; }},
    {"cell", Value,
     [](Node& node, const std::string& v) { AddData<DynamicGridData>(node).cellWidth = ReadNumber(v); }},
    // KIND:SECONDS plays by itself, KIND:SECONDS:wait waits for the game.
    {"tween", Value, AddTween},
    // While the widget is shown, these get no taps; "all": the rest of the window and everything behind it.
    {"covers", Value,
     [](Node& node, const std::string& v) { AddData<CoversData>(node).names = Cut(v, ','); }},
    // The scene behind the window can be touched.
    {"open", Nothing, [](Node& node, const std::string&) { AddData<OpenData>(node); }},
};

// Returns a reference into the table itself and not a copy, as Fill uses the address for sorting.
// A value too many or too few is refused here, so the functions need not check for it.
const Word& FindWord(const TreeWord& written) {
  const Word* known = std::ranges::find(words, written.name, &Word::name);
  if (known == std::end(words)) throw std::runtime_error(fmt::format("unknown word \"{}\"", written.name));
  if (known->takes == Nothing && written.value)
    throw std::runtime_error(fmt::format("{} takes no value", written.name));
  if (known->takes == Value && !written.value)
    throw std::runtime_error(fmt::format("{} takes a value", written.name));
  return *known;
}

void Fill(Node& node, const TreeLine& line, const std::string& file) try {
  std::vector<std::pair<const Word*, const TreeWord*>> inOrder;
  // All words are looked up before the first is applied, so an unknown one stops the line before
  // the node is touched.
  for (const TreeWord& written : line.words) inOrder.emplace_back(&FindWord(written), &written);
  // Compares addresses within the table, which puts the words in table order: an event written
  // before size is still applied after it. Being stable, the sort keeps repeated words as written,
  // so of two "at" the second holds.
  std::ranges::stable_sort(inOrder, {}, [](const auto& word) { return word.first; });
  for (const auto& [word, written] : inOrder) word->apply(node, written->value.value_or(""));
} catch (const std::runtime_error& why) {
  // Fill does not call itself for children, so the message gets its file and line just once,
  // however deep the line stands.
  throw std::runtime_error(fmt::format("{}:{}: {}", file, line.number, why.what()));
}

void Build(Node& node, const TreeLine& line, const std::string& file) {
  // Must come before the children, which copy the layer that the words leave on this node.
  Fill(node, line, file);
  for (const TreeLine& child : line.children) {
    Node& below = MakeNode(child.name, &node);
    // A starting value that the child's own layer word can still replace.
    below.layer = node.layer;
    Build(below, child, file);
  }
}

}  // namespace

Node& BuildSection(const TreeSection& section, Node* parent) {
  // The node gets the part behind the last slash; a name without one stays whole, as npos + 1 is
  // 0.
  Node& node = MakeNode(section.name.substr(section.name.rfind('/') + 1), parent);
  // Set before Build, so that the children inherit it and a layer word on the section's line can
  // override it.
  node.layer = section.layer;
  Build(node, section, section.file);
  // Comes last, when words and children are all in place, so that nothing appears half built.
  Appear(node);
  return node;
}

// The section itself gets no node: its children go straight below the scene, and each appears when
// its own subtree is done, before the next one is built.
void BuildScene(const TreeSection& section) {
  for (const TreeLine& line : section.children) {
    Node& node = MakeNode(line.name, &Scene());
    Build(node, line, section.file);
    Appear(node);
  }
}

// What counts here is whether Build throws. The tree has no parent, does not appear and is not
// handed to the caller.
void CheckSection(const TreeSection& section) {
  Node& node = MakeNode(section.name, nullptr);
  DestroyNode(node);
  Build(node, section, section.file);
}

}  // namespace host::headless
