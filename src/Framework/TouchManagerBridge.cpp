/*
 * Turns touches that the host reports into named events on the bus. The observer set by Init forms
 * the name from the kind of touch and the object's instance id, so a listener must get its event
 * from ObjectTouchEvent to hear it.
 */
#include "Framework/TouchManagerBridge.h"

#include "Framework/Fault.h"

namespace game {

Event<host::TouchEvent> ObjectTouchEvent(const host::Object& object, host::E_TouchType kind) {
  if (object.GetInstanceID() == 0) throw Fault("TouchManagerBridge.AddTargetListener gameObject is nil ");
  // Whatever isn't a tap goes by FingerUp: object 42 then gives EVENT_TOUCH_FingerUp_42.
  const std::string_view name = kind == host::E_TouchType::FingerTap ? "FingerTap" : "FingerUp";
  return {"EVENT_TOUCH_" + std::string(name) + "_" + std::to_string(object.GetInstanceID())};
}

Event<E_GestureType> GestureEvent(E_GestureType kind) {
  // The order must match E_GestureType, whose value is the index.
  constexpr const char* names[] = {"EVENT_DRAG_", "EVENT_PINCH_", "EVENT_SWIPE_", "EVENT_TWIST_"};
  return {names[int(kind)]};
}

void TouchManagerBridge::Init() {
  host::TouchManager::AddTouchEventObserver([](const host::TouchEvent& touch) {
    // ObjectTouchEvent would throw for id 0.
    if (touch.TouchObject.GetInstanceID() == 0) return;
    Brocast(ObjectTouchEvent(touch.TouchObject, touch.TouchType), touch);
  });
}

void TouchManagerBridge::GestureEventObserver(E_GestureType gesture) {
  Brocast(GestureEvent(gesture), gesture);
}

void TouchManagerBridge::AddIgnoreLayers(std::initializer_list<std::string_view> layers) {
  for (std::string_view layer : layers) host::TouchManager::AddIgnoreLayer(layer);
}

void TouchManagerBridge::RemoveIgnoreLayers(std::initializer_list<std::string_view> layers) {
  for (std::string_view layer : layers) host::TouchManager::RemoveIgnoreLayer(layer);
}

void TouchManagerBridge::EnableDragEvent(bool on) { host::TouchManager::EnableDragEvent(on); }

}  // namespace game
