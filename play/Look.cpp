/*
 * Turns trees of visible objects into text, with an indented line for an object. Page walks the
 * given roots with Add, which collects a name and a description for a line, and then pads the
 * names to a common width. The functions at the end differ in the roots, the name they look for
 * and the function that words a line.
 */
#include "play/Look.h"

#include <algorithm>
#include <fmt/format.h>
#include <vector>

#include "host/Widgets.h"
#include "play/Widgets.h"

using host::Object;

namespace {

struct Line {
  std::string name, about;
};
using Describe = std::string (*)(const Object&);

std::string WidgetLine(const Object& widget) {
  std::string about(KindOf(widget));
  const auto button = widget.GetComponent<host::Button>();
  if (button && !button.Enabled()) about += " disabled";
  std::string shown = TextOf(widget);
  if (shown.empty()) shown = widget.GetComponent<host::Sprite>().SpriteName();
  return shown.empty() ? about : fmt::format("{} {:?}", about, shown);
}

std::string ObjectLine(const Object& object) {
  const host::Vec3 place = object.Position();
  return fmt::format("layer {:<2}  at {},{},{}", object.GetLayer(), place.x, place.y, place.z);
}

void Add(const Object& object, std::string_view name, int depth, Describe describe,
         std::vector<Line>& lines) {
  // An invisible object ends the walk here, so what it holds is missing too, and a hidden widget
  // gives DescribeWidget an empty page.
  if (!IsVisible(object)) return;
  const bool isNamed = name.empty() || object.Name() == name, isMeant = isNamed && !IsLeftOut(object);
  if (isMeant) lines.push_back({std::string(2 * depth, ' ') + object.Name(), describe(object)});
  // Below an object of the sought name the filter is dropped, so its visible content is listed as
  // well. An object that is left out adds no depth: its children stand where it would have stood.
  for (const Object& child : object.GetChildList())
    Add(child, isNamed ? "" : name, depth + isMeant, describe, lines);
}

std::string Page(const std::vector<Object>& objects, std::string_view name, Describe describe) {
  std::vector<Line> lines;
  for (const Object& object : objects) Add(object, name, 0, describe, lines);
  std::size_t width = 0;
  for (const Line& line : lines) width = std::max(width, line.name.size());
  std::string page;
  for (const Line& line : lines)
    page += line.about.empty() ? line.name + "\n" : fmt::format("{:{}}  {}\n", line.name, width, line.about);
  return page;
}

}  // namespace

std::string DescribeScreen() { return Page(OnScreen(), "", WidgetLine); }
std::string DescribeWidget(const Object& widget) { return Page({widget}, "", WidgetLine); }
std::string DescribeScene(std::string_view name) { return Page(InScene(), name, ObjectLine); }
