#include "UI/GuiEventMgr.h"

#include "UI/AudioManager.h"
#include "host/Widgets.h"

namespace game {

namespace {

// A widget reports either Click or Press, so the two need no names of their own.
std::string_view Suffix(host::Press press) {
  switch (press) {
    case host::Press::Click:
    case host::Press::Press: return "";
    case host::Press::PressUp: return "_PressUP";
    case host::Press::LongPressBegin: return "_LONG_PRESSBEGIN";
    case host::Press::LongPressUp: return "_LONG_PRESSUP";
  }
  return "";
}

}  // namespace

Event<host::Object> WidgetEvent(std::string_view id, host::Press press) {
  return {"WIDGET_" + std::string(id) + std::string(Suffix(press))};
}

void GuiEventMgr::Init() {
  host::LuaEventBridge::SetEventHandler([](std::string id, host::Press press, host::Object widget) {
    The<GuiEventMgr>().OnReceiveMessage(id, press, widget);
  });
}

void GuiEventMgr::OnReceiveMessage(std::string_view id, host::Press press, host::Object widget) {
  if (filter_ && widget.Name() != *filter_) return;
  Brocast(WidgetEvent(id, press), widget);
  // The sound comes last: a handler may still turn it into the fail sound.
  const std::string sound = widget.GetComponent<host::UIEventSender>().GetSoundID();
  if (!sound.empty()) The<AudioManager>().PlayOneShotByDefaultPosition(sound);
}

}  // namespace game
