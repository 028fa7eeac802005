/*
 * Finds objects by a path and tells what kind of widget they are and what they show. OnScreen and
 * InScene give the roots for a search; FindFirst cuts the path into steps and lets Find go down
 * the trees, first through what is visible, then through hidden objects too. KindOf and TextOf
 * read the same table, so a widget's text fits the kind it is given.
 */
#include "play/Widgets.h"

#include <algorithm>
#include <charconv>
#include <fmt/format.h>
#include <span>

#include "host/Screen.h"
#include "host/Widgets.h"
#include "host/headless/Components.h"
#include "host/headless/Windows.h"
#include "host/headless/World.h"

using host::Object;

namespace {

struct Step {
  std::string name;
  int cell = 0;  // from 1; 0: the object itself
};

// "m_Grid[2]/i_Name" becomes {m_Grid, 2} and {i_Name, 0}. Without a further slash, the step
// reaches to the end of the path.
std::vector<Step> CutPath(std::string_view path) {
  std::vector<Step> steps;
  while (true) {
    const std::size_t end = std::min(path.find('/'), path.size());
    const std::string_view step = path.substr(0, end);
    const std::size_t bracket = step.ends_with(']') ? step.rfind('[') : step.npos;
    steps.push_back({std::string(step.substr(0, bracket))});
    // Reads what stands between the brackets. If that is no number, cell stays 0 and the step
    // means the object itself.
    if (bracket != step.npos) std::from_chars(&step[bracket] + 1, &step.back(), steps.back().cell);
    if (end == path.size()) return steps;
    path.remove_prefix(end + 1);
  }
}

Object CellOf(const Object& list, int cell) {
  if (cell == 0) return list;
  // Counts visible children even in a search that takes hidden objects, so a cell keeps the number
  // that a player would give it. With too few of them the result is an empty object.
  for (const Object& child : list.GetChildList())
    if (IsVisible(child) && --cell == 0) return child;
  return {};
}

enum class Hidden { Skip, Take };

Object Find(const std::vector<Object>& among, std::span<const Step> way, Hidden hidden) {
  for (const Object& object : among) {
    // Passes over the whole subtree, not just this object.
    if (hidden == Hidden::Skip && !IsVisible(object)) continue;
    const std::vector<Object> children = object.GetChildList();
    if (object.Name() == way.front().name) {
      const Object named = CellOf(object, way.front().cell);
      const bool isLast = way.size() == 1;
      const Object found = isLast ? named : Find(named.GetChildList(), way.subspan(1), hidden);
      if (found) return found;
    }
    // Looks for the whole way below this object too, whether its name fitted or not. This lets a
    // path leave out outer names, and a fitting object that lacks the next step doesn't end the
    // search. The search goes depth first: a match deep in one sibling comes before the next
    // sibling itself.
    if (const Object found = Find(children, way, hidden)) return found;
  }
  return {};
}

Object FindFirst(const std::vector<Object>& visible, const std::vector<Object>& all, std::string_view path) {
  const std::vector<Step> way = CutPath(path);
  const Object found = Find(visible, way, Hidden::Skip);
  // The second pass runs when nothing visible fits, so a hidden widget earlier in the tree can't
  // stand in for a visible one of the same name.
  return found ? found : Find(all, way, Hidden::Take);
}

struct Kind {
  std::string_view name;
  bool (*isIt)(const Object& widget);
  std::string (*text)(const Object& widget);
};

// The component type goes into a lambda without captures, which turns into a plain function
// pointer and so fits a constexpr table. A null text marks a kind that has nothing to read; TextOf
// gives an empty string for it.
template <class Component>
constexpr Kind Is(std::string_view name, std::string (*text)(const Object&) = nullptr) {
  return {name, [](const Object& widget) { return bool(widget.GetComponent<Component>()); }, text};
}

template <class Component>
std::string Value(const Object& widget) {
  return fmt::format("{}", widget.GetComponent<Component>().Value());
}

template <class Component>
std::string Text(const Object& widget) {
  return widget.GetComponent<Component>().Text();
}

// The first one that fits says what a widget is.
constexpr Kind kinds[] = {
    Is<host::Input>("input", Value<host::Input>),
    Is<host::PopupList>("popuplist", Value<host::PopupList>),
    Is<host::Toggle>("toggle",
                     [](const Object& toggle) {
                       return std::string(toggle.GetComponent<host::Toggle>().Value() ? "on" : "off");
                     }),
    Is<host::ProgressBar>("progress", Value<host::ProgressBar>),
    Is<host::ScrollBar>("scrollbar", Value<host::ScrollBar>),
    Is<host::Label>("label", Text<host::Label>),
    Is<host::TextList>("textlist", Text<host::TextList>),
    Is<host::Button>("button"),
    Is<host::Sprite>("sprite"),
    Is<host::Texture>("texture"),
    Is<host::ScrollView>("scroll"),
    Is<host::Grid>("grid"),
    Is<host::Table>("table"),
    Is<host::Widget>("widget"),
};

const Kind* FindKind(const Object& widget) {
  const auto kind = std::ranges::find_if(kinds, [&](const Kind& kind) { return kind.isIt(widget); });
  return kind == std::end(kinds) ? nullptr : kind;
}

}  // namespace

// A scale of zero in x or y hides an object even while it is active; z doesn't matter.
bool IsVisible(const Object& object) {
  const host::Vec3 scale = object.WorldScale();
  return object.IsActiveInHierarchy() && scale.x != 0 && scale.y != 0;
}

// If the main camera has no data, nothing counts as left out.
bool IsLeftOut(const Object& object) {
  const auto* camera = host::headless::FindData<host::headless::CameraData>(host::MainCamera());
  return camera && camera->ignoredLayers.contains(object.GetLayer());
}

std::vector<Object> OnScreen() {
  std::vector<Object> windows;
  for (const auto& window : host::headless::ShownWindows()) windows.push_back(window.root);
  std::vector<Object> seen;
  for (const Object& object : host::FindObject("UIRoot").GetChildList()) {
    // Windows are added below in their own order. Without this check, one that hangs directly
    // under UIRoot would be listed twice.
    const bool isWindow = std::ranges::count(windows, object) > 0;
    if (!isWindow && IsVisible(object) && object != host::UICamera()) seen.push_back(object);
  }
  seen.insert(seen.end(), windows.begin(), windows.end());
  return seen;
}

std::string FrontWindow() {
  const auto windows = host::headless::ShownWindows();
  return windows.empty() ? "no window" : windows.front().name;
}

std::vector<Object> InScene() {
  std::vector<Object> objects;
  for (const auto* node : host::headless::Scene().children)
    if (node->name != "UIRoot") objects.push_back(host::headless::HandleOf(node));
  return objects;
}

Object FindWidget(std::string_view path) {
  return FindFirst(OnScreen(), host::FindObject("UIRoot").GetChildList(), path);
}

Object FindInScene(std::string_view path) { return FindFirst(InScene(), InScene(), path); }

std::string_view KindOf(const Object& widget) {
  const Kind* kind = FindKind(widget);
  return kind ? kind->name : "";
}

std::string TextOf(const Object& widget) {
  const Kind* kind = FindKind(widget);
  return kind && kind->text ? kind->text(widget) : "";
}
