/*
 * Reports no input: handlers and observers are dropped as they are handed over, so none of them is
 * called, and polling finds nothing pressed or selected.
 */
#include <host/Input.h>

namespace host {

void LuaEventBridge::SetEventHandler(
    std::function<void(std::string id, Press press, Object widget)> handler) {}

void TouchManager::AddTouchEventObserver(std::function<void(TouchEvent)> observer) {}
void TouchManager::AddIgnoreLayer(std::string_view layer) {}
void TouchManager::RemoveIgnoreLayer(std::string_view layer) {}
void TouchManager::EnableDragEvent(bool on) {}

void RegUICameraClickEvent(std::function<void(Object touched)> handler) {}
void RegUICameraDragStartEvent(std::function<void()> handler) {}
void RegUICameraDragEndEvent(std::function<void(Object dragged)> handler) {}
void UnRegUICameraClickEvent() {}
void UnRegUICameraDragStartEvent() {}
void UnRegUICameraDragEndEvent() {}
// A position comes back even though there is no touch; that nothing is pressed shows in IsPressed.
Vec3 PointerPosition() { return {}; }
Vec3 LastTouchPosition() { return {}; }
Object SelectedObject() { return {}; }
bool IsPressed() { return false; }

}  // namespace host
