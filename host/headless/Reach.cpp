/*
 * Finds out whether a finger could touch an object and, if not, says why. WhyUntouchable first
 * checks the object itself, then walks the shown windows for something in front of it. An empty
 * text means that it can be touched.
 */
#include "host/headless/Reach.h"

#include <algorithm>

#include "host/Names.h"
#include "host/headless/Components.h"
#include "host/headless/Finger.h"
#include "host/headless/Input.h"
#include "host/headless/Windows.h"

// What a finger can touch.
namespace host::headless {

namespace {

// The thing itself counts as well as everything above it.
bool IsInOneNamed(const Object& thing, const std::vector<std::string>& names) {
  for (Object object = thing; object; object = object.GetParent())
    if (std::ranges::find(names, object.Name()) != names.end()) return true;
  return false;
}

// A cover never covers what stands inside it. With "all" as its first name it covers everything
// else; otherwise only things of its own window that are in one of the named objects. The list of
// names must not be empty.
bool Covers(const Node& node, const Object& thing, const Object& window) {
  const CoversData* covers = FindData<CoversData>(node);
  if (!covers || IsIn(NodeOf(thing), &node)) return false;
  return covers->names.front() == "all" ||
         (IsIn(NodeOf(thing), NodeOf(window)) && IsInOneNamed(thing, covers->names));
}

// The shown widget of a window that lies over the thing.
const Node* FindCover(const Node* node, const Object& thing, const Object& window) {
  // An inactive node hides its whole branch, so nothing below it can cover.
  if (!node || !node->active) return nullptr;
  if (Covers(*node, thing, window)) return node;
  for (const Node* child : node->children)
    if (const Node* cover = FindCover(child, thing, window)) return cover;
  return nullptr;
}

}  // namespace

bool IsWidget(const Object& thing) { return IsIn(NodeOf(thing), NodeOf(FindObject(names::uiRoot))); }

// Goes from the front to the window that holds the thing, or through an open one to the scene.
std::string FindWhatCovers(const Object& thing) {
  const bool isWidget = IsWidget(thing);
  for (const ShownWindow& window : ShownWindows()) {
    if (const Node* cover = FindCover(NodeOf(window.root), thing, window.root)) return cover->name;
    // Must come after the search for covers, since a widget can be covered within its own window.
    // Windows further back no longer matter.
    if (IsIn(NodeOf(thing), NodeOf(window.root))) return window.coveredBy;
    if (!isWidget && FindData<OpenData>(window.root)) return "";
    // A widget is blocked only by a loading window in front of its own, a thing in the scene by
    // every layer that keeps touches.
    if (isWidget ? window.layer == E_UIType::Loading : RulesOf(window.layer).keepsTouches) return window.name;
  }
  return "";
}

// Gives the first reason that applies, so an object both hidden and disabled is "hidden".
std::string WhyUntouchable(const Object& thing) {
  if (!IsInScene(thing)) return "not there";
  const Vec3 scale = thing.WorldScale();
  // A width or height of zero leaves nothing to touch; depth doesn't matter.
  if (!IsShown(thing) || scale.x == 0 || scale.y == 0) return "hidden";
  const ButtonData* button = FindData<ButtonData>(thing);
  const BoxData* box = FindData<BoxData>(thing);
  if (!box) return "not made for touching";
  // A box is required but a button isn't; if there is one, both must be enabled.
  if (!box->enabled || (button && !button->enabled)) return "disabled";
  if (!IsWidget(thing) && IsLayerIgnored(thing.GetLayer())) return "on an ignored layer";
  const std::string cover = FindWhatCovers(thing);
  return cover.empty() ? "" : "covered by " + cover;
}

}  // namespace host::headless
