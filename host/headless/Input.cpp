/*
 * Keeps the functions that the game registers for input and calls them with what the finger did.
 * Registration fills one shared set of handlers; the Report functions pass each event through
 * Tell, which skips an empty function and stops whatever is thrown. Touches can have several
 * observers, the other events have one handler each, and a new one replaces it.
 */
#include "host/Input.h"

#include <algorithm>
#include <set>
#include <utility>
#include <vector>

#include "host/Names.h"
#include "host/headless/Components.h"
#include "host/headless/Headless.h"
#include "host/headless/Input.h"
#include "host/headless/Journal.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

struct Handlers {
  std::function<void(std::string, Press, Object)> widgets;
  std::vector<std::function<void(TouchEvent)>> touches;
  std::function<void(Object)> click, dragEnd;
  std::function<void()> dragStart;
  std::set<int> ignoredLayers;
};
Handlers handlers;

}  // namespace

void ReportWidget(const Object& widget, Press press) {
  const EventSenderData* sender = FindData<EventSenderData>(widget);
  if (!sender) return;
  Tell(handlers.widgets, sender->id, press, widget);
  // Cleared after the handler has run, so the mark lasts for one report at most.
  Set(widget, &EventSenderData::failSound, false);
}

void ReportTouch(const Object& object, E_TouchType kind) {
  // Goes through a copy, because an observer may add another, which could move the list under the
  // loop; the new one hears the next touch.
  for (const auto& observer : std::vector(handlers.touches)) Tell(observer, TouchEvent{object, kind});
}

void ReportClick(const Object& touched) { Tell(handlers.click, touched); }
void ReportDragStart() { Tell(handlers.dragStart); }
void ReportDragEnd(const Object& dragged) { Tell(handlers.dragEnd, dragged); }

bool IsLayerIgnored(int layer) { return handlers.ignoredLayers.contains(layer); }

// The handlers are empty before the old ones are destroyed, so code that runs in their destruction
// finds no half-cleared set.
void ForgetInput() { const Handlers old = std::exchange(handlers, {}); }

}  // namespace headless

using headless::handlers;

void LuaEventBridge::SetEventHandler(std::function<void(std::string, Press, Object)> handler) {
  handlers.widgets = std::move(handler);
}

void TouchManager::AddTouchEventObserver(std::function<void(TouchEvent)> observer) {
  handlers.touches.push_back(std::move(observer));
}
void TouchManager::AddIgnoreLayer(std::string_view layer) {
  for (const auto& [number, name] : names::layers)
    if (name == layer) handlers.ignoredLayers.insert(number);
}
void TouchManager::RemoveIgnoreLayer(std::string_view layer) {
  headless::Journal(__func__, layer);
  for (const auto& [number, name] : names::layers)
    if (name == layer) handlers.ignoredLayers.erase(number);
}
// Only written down: drags are reported whether it is on or off.
void TouchManager::EnableDragEvent(bool on) { headless::Journal(__func__, on); }

void RegUICameraClickEvent(std::function<void(Object)> handler) { handlers.click = std::move(handler); }
void RegUICameraDragStartEvent(std::function<void()> handler) { handlers.dragStart = std::move(handler); }
void RegUICameraDragEndEvent(std::function<void(Object)> handler) { handlers.dragEnd = std::move(handler); }
void UnRegUICameraClickEvent() { handlers.click = nullptr; }
void UnRegUICameraDragStartEvent() { handlers.dragStart = nullptr; }
void UnRegUICameraDragEndEvent() { handlers.dragEnd = nullptr; }

}  // namespace host
