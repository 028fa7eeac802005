#pragma once

#include <optional>
#include <string>

#include "Framework/LuaEventManager.h"
#include "host/Input.h"

namespace game {

// What the bus calls the touch of a widget. It carries the widget.
Event<host::Object> WidgetEvent(std::string_view id, host::Press press = host::Press::Click);

// Brings the touches of widgets onto the bus and plays the widget's own sound afterwards.
class GuiEventMgr {
 public:
  void Init();

  // While the newbie guide points at a widget, only widgets of that name pass.
  void SetFilter(std::optional<std::string> widgetName) { filter_ = std::move(widgetName); }

 private:
  void OnReceiveMessage(std::string_view id, host::Press press, host::Object widget);

  std::optional<std::string> filter_;
};

}  // namespace game
