#include "host/Input.h"

#include "host/headless/Components.h"
#include "host/headless/Finger.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/ShownWindows.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

struct Handlers {
  std::function<void(std::string, Press, Object)> widgets;
  std::vector<std::function<void(TouchEvent)>> touches;
  std::vector<std::string> ignoredLayers;
};
Handlers handlers;

bool IsIn(const Object& widget, const Object& window) {
  for (Object object = widget; object; object = object.GetParent())
    if (object == window) return true;
  return false;
}

}  // namespace

std::string WhyUntouchable(const Object& widget) {
  if (!widget) return "not there";
  if (!widget.IsActiveInHierarchy()) return "hidden";
  if (widget.WorldScale() == Vec3(0)) return "scaled to nothing";
  const ButtonData* button = FindData<ButtonData>(widget);
  if (button && !button->enabled) return "disabled";
  const BoxData* box = FindData<BoxData>(widget);
  if (!box || !box->enabled) return "not to be touched";
  for (const ShownWindow& window : ShownWindows()) {
    if (IsIn(widget, window.root)) return window.covered ? "covered" : "";
    if (window.layer == E_UIType::Loading) return "covered by " + window.name;
  }
  return "in no shown window";
}

void Tap(const Object& widget) {
  EventSenderData* sender = FindData<EventSenderData>(widget);
  if (!sender || !handlers.widgets) return;
  const auto handler = handlers.widgets;
  Guard([&] { handler(sender->id, Press::Click, widget); });
  Set(widget, &EventSenderData::failSound, false);
}

void ForgetInput() { handlers = {}; }

}  // namespace headless

using headless::handlers;

void LuaEventBridge::SetEventHandler(std::function<void(std::string, Press, Object)> handler) {
  handlers.widgets = std::move(handler);
}

void TouchManager::AddTouchEventObserver(std::function<void(TouchEvent)> observer) {
  handlers.touches.push_back(std::move(observer));
}
void TouchManager::AddIgnoreLayer(std::string_view layer) { handlers.ignoredLayers.emplace_back(layer); }
void TouchManager::RemoveIgnoreLayer(std::string_view layer) {
  headless::Journal("RemoveIgnoreLayer", layer);
  std::erase(handlers.ignoredLayers, layer);
}
void TouchManager::EnableDragEvent(bool on) { headless::Journal("EnableDragEvent", on); }

}  // namespace host
