#include "host/Input.h"

#include <algorithm>
#include <fmt/format.h>

#include "host/Clock.h"
#include "host/Entry.h"
#include "host/Screen.h"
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

struct Finger {
  Object touched;  // false while the finger is in the air
  std::int64_t sinceFrame = 0;
  bool moved = false, isLong = false, longPressBegan = false;
};
Finger finger;

constexpr int longPressFrames = 25;

bool IsIn(const Object& widget, const Object& window) {
  for (Object object = widget; object; object = object.GetParent())
    if (object == window) return true;
  return false;
}

std::string WhyUntouchableWidget(const Object& widget) {
  const ButtonData* button = FindData<ButtonData>(widget);
  if (button && !button->enabled) return "disabled";
  for (const ShownWindow& window : ShownWindows()) {
    if (IsIn(widget, window.root)) return window.covered ? "covered" : "";
    if (window.layer == E_UIType::Loading) return "covered by " + window.name;
  }
  return "in no shown window";
}

std::string WhyUntouchableObject(const Object&) {
  for (const ShownWindow& window : ShownWindows())
    if (window.layer != E_UIType::Topest && window.layer != E_UIType::BaseUI)
      return "covered by " + window.name;
  return "";
}

bool IsWidget(const Object& thing) { return IsIn(thing, FindObject("UIRoot")); }

void Report(const Object& widget, Press press) {
  const EventSenderData* sender = FindData<EventSenderData>(widget);
  if (!sender || !handlers.widgets) return;
  Guard([&, handler = handlers.widgets, id = sender->id] { handler(id, press, widget); });
  Set(widget, &EventSenderData::failSound, false);
}

bool ReportsPress(const Object& widget) { return Get(widget, &EventSenderData::reportsPress); }

void TouchObject(const Object& object, E_TouchType kind) {
  for (const auto& observer : std::vector(handlers.touches)) Guard([&] { observer({object, kind}); });
}

}  // namespace

std::string WhyUntouchable(const Object& thing) {
  if (!thing) return "not there";
  if (!thing.IsActiveInHierarchy()) return "hidden";
  if (thing.WorldScale() == Vec3(0)) return "scaled to nothing";
  const BoxData* box = FindData<BoxData>(thing);
  if (!box || !box->enabled) return "not made for touching";
  return IsWidget(thing) ? WhyUntouchableWidget(thing) : WhyUntouchableObject(thing);
}

std::string PutDown(const Object& thing) {
  std::string why = WhyUntouchable(thing);
  if (!why.empty()) return why;
  finger = {.touched = thing, .sinceFrame = FrameCount()};
  if (ReportsPress(thing)) Report(thing, Press::Press);
  return "";
}

void MoveTo(const Object&) { finger.moved = true; }
void MoveTo(const Vec3&) { finger.moved = true; }

void Lift() {
  const Finger lifted = std::exchange(finger, {});
  const Object& thing = lifted.touched;
  if (!thing) return;
  const bool isTap = !lifted.moved && !lifted.isLong && WhyUntouchable(thing).empty();
  if (!IsWidget(thing)) {
    TouchObject(thing, E_TouchType::FingerUp);
    if (isTap) TouchObject(thing, E_TouchType::FingerTap);
  } else if (ReportsPress(thing)) {
    Report(thing, Press::PressUp);
  } else if (lifted.longPressBegan) {
    Report(thing, Press::LongPressUp);
  } else if (isTap) {
    Report(thing, Press::Click);
  }
}

std::string Tap(const Object& thing) {
  std::string why = PutDown(thing);
  if (why.empty()) Lift();
  return why;
}

std::string TapMask(std::string_view name) {
  for (const ShownWindow& window : ShownWindows()) {
    if (window.name != name) continue;
    if (window.layer != E_UIType::ModalDialog) return "not there";
    if (window.covered) return "covered";
    Guard([&] { game::WindowHook(window.name, game::Hook::OnMaskLayerClick); });
    return "";
  }
  return "not there";
}

std::string Type(const Object& widget, std::string_view text) {
  std::string why = WhyUntouchable(widget);
  if (!why.empty()) return why;
  if (const PopupListData* list = FindData<PopupListData>(widget)) {
    if (std::ranges::find(list->items, text) == list->items.end())
      return fmt::format("without the choice {}", text);
    widget.GetComponent<PopupList>().SetValue(text);
    return "";
  }
  const Input input = widget.GetComponent<Input>();
  if (!input) return "no text input";
  input.SetValue(text);
  return "";
}

void RestFinger() {
  if (!finger.touched || finger.moved || finger.isLong) return;
  if (FrameCount() - finger.sinceFrame < longPressFrames) return;
  finger.isLong = true;
  if (ReportsPress(finger.touched) || !WhyUntouchable(finger.touched).empty()) return;
  finger.longPressBegan = true;
  Report(finger.touched, Press::LongPressBegin);
}

void ForgetInput() {
  handlers = {};
  finger = {};
}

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
