#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "Objects.h"

namespace host {

// A widget reports Click or, when the finger rests for half a second, LongPressBegin and at its end
// LongPressUp. One whose layout says "press" reports Press and, wherever the finger lifts, PressUp instead.
//
// Only what is in view and has a box that is on can be touched, and only where no window keeps touches from
// it: see Windows.h. A tap on a widget never reaches the scene behind it.
enum class Press { Click, Press, PressUp, LongPressBegin, LongPressUp };

namespace LuaEventBridge {
// One handler for all widget events; id is the widget's own event id.
void SetEventHandler(std::function<void(std::string id, Press press, Object widget)> handler);
}  // namespace LuaEventBridge

// Only for objects of the scene: FingerUp whenever the finger lifts, and FingerTap after it for a short tap.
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

// Every tap, long ones too, with the widget or the object of the scene that was touched; for one tap the
// widget's own event comes first. Every drag, at its end with what was dragged, wherever it was let go.
void RegUICameraClickEvent(std::function<void(Object touched)> handler);
void RegUICameraDragStartEvent(std::function<void()> handler);
void RegUICameraDragEndEvent(std::function<void(Object dragged)> handler);
void UnRegUICameraClickEvent();
void UnRegUICameraDragStartEvent();
void UnRegUICameraDragEndEvent();

Vec3 PointerPosition();    // pixels
Vec3 LastTouchPosition();  // where it was last put down or lifted
Object SelectedObject();   // the widget touched last
bool IsPressed();          // the finger is still on it

}  // namespace host
