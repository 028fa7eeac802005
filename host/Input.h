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

}  // namespace host
