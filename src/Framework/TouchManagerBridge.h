#pragma once

#include <initializer_list>
#include <string_view>

#include "Framework/LuaEventManager.h"
#include "host/Input.h"

namespace game {

// What the bus calls a touch of this kind on this object of the scene.
Event<host::TouchEvent> ObjectTouchEvent(const host::Object& object, host::E_TouchType kind);

enum class E_GestureType { Drag, Pinch, Swipe, Twist };

// What the bus calls a gesture of this kind.
Event<E_GestureType> GestureEvent(E_GestureType kind);

// Brings touches of objects of the scene onto the bus.
class TouchManagerBridge {
 public:
  void Init();
  void GestureEventObserver(E_GestureType gesture);  // for a host that reports gestures
  void AddIgnoreLayers(std::initializer_list<std::string_view> layers);
  void RemoveIgnoreLayers(std::initializer_list<std::string_view> layers);
  void EnableDragEvent(bool on);
};

}  // namespace game
