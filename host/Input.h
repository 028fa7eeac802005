#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "host/Objects.h"

namespace host {

enum class Press { Click, Press, PressUp, LongPressBegin, LongPressUp };

namespace LuaEventBridge {
// One handler for all widget events; id is the widget's own event id.
void SetEventHandler(std::function<void(std::string id, Press press, Object widget)> handler);
}  // namespace LuaEventBridge

enum class E_TouchType { FingerUp, FingerTap };

struct TouchEvent {
  Object TouchObject;
  E_TouchType TouchType = E_TouchType::FingerTap;
};

namespace TouchManager {
void AddTouchEventObserver(std::function<void(TouchEvent)> observer);
void AddIgnoreLayer(std::string_view layer);  // touches pass through its objects
void RemoveIgnoreLayer(std::string_view layer);
void EnableDragEvent(bool on);
}  // namespace TouchManager

// Every tap, drag start and drag end, with the widget under the pointer, none beside all widgets. For one
// tap the widget's own event comes first.
void RegUICameraClickEvent(std::function<void(Object widget)> handler);
void RegUICameraDragStartEvent(std::function<void()> handler);
void RegUICameraDragEndEvent(std::function<void(Object widget)> handler);
void UnRegUICameraClickEvent();
void UnRegUICameraDragStartEvent();
void UnRegUICameraDragEndEvent();

Vec3 PointerPosition();    // pixels
Vec3 LastTouchPosition();  // where it was last put down or lifted
Object SelectedObject();   // the widget touched last
bool IsPressed();          // the finger is still on it

}  // namespace host
