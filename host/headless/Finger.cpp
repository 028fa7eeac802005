/*
 * Plays touches on widgets and scene objects and tells the game what came of them. One shared
 * finger holds the touch: PutDown starts it, the first MoveTo makes it a drag, RestFinger can make
 * it long, and Lift takes it away and reports what it was. Tap is PutDown and Lift at once, while
 * TapMask and Type work without the touch.
 */
#include "host/headless/Finger.h"

#include <algorithm>
#include <fmt/format.h>

#include "host/Clock.h"
#include "host/Entry.h"
#include "host/Screen.h"
#include "host/headless/Components.h"
#include "host/headless/Headless.h"
#include "host/headless/Input.h"
#include "host/headless/Lists.h"
#include "host/headless/Reach.h"
#include "host/headless/Steps.h"
#include "host/headless/Windows.h"

namespace host {

namespace headless {

namespace {

struct Touch {
  Object thing;
  std::int64_t sinceFrame = 0;
  Vec3 from{0};
  // longPressBegan is set only where LongPressBegin was reported, so that LongPressUp never goes
  // out alone; isLong by itself just rules out a tap.
  bool isLong = false, isDrag = false, longPressBegan = false;
};

struct Finger {
  std::optional<Touch> touch;  // none while it is in the air
  Object under;                // the widget below it
  Object selected;
  Vec3 place{0}, lastTouch{0};  // pixels
};
Finger finger;

// At 0.02 seconds a frame this is half a second.
constexpr int longPressFrames = 25;

Object WidgetOrNone(const Object& thing) { return IsWidget(thing) ? thing : Object(); }

Vec3 PixelOf(const Object& thing) {
  const Vec3 pixel = (IsWidget(thing) ? UICamera() : MainCamera()).WorldToScreen(thing.Position());
  return {pixel.x, pixel.y, 0};
}

bool ReportsPress(const Object& widget) { return Get(widget, &EventSenderData::reportsPress); }

void MoveTo(const Object& under, const Vec3& pixel) {
  if (!finger.touch) return;
  finger.under = under;
  finger.place = pixel;
  // The exchange gives the old value, so the drag begins once and later moves only change the
  // place and the widget below.
  if (std::exchange(finger.touch->isDrag, true)) return;
  BeginDragIn(finger.touch->thing);
  ReportDragStart();
}

void Switch(const Toggle& toggle) {
  // A toggle in a group can't be tapped off; one without a group goes back and forth.
  const bool staysOn = toggle.Value() && Get(toggle, &ToggleData::group) != 0;
  if (!staysOn) toggle.SetValue(!toggle.Value());
}

void Click(const Object& widget) {
  Switch(widget.GetComponent<Toggle>());
  if (!ReportsPress(widget)) ReportWidget(widget, Press::Click);
  TapRow(widget);
}

void ReportLift(const Touch& touch, bool isTap) {
  const Object& thing = touch.thing;
  if (!IsShown(thing)) return;
  if (!IsWidget(thing)) {
    ReportTouch(thing, E_TouchType::FingerUp);
    if (isTap) ReportTouch(thing, E_TouchType::FingerTap);
    return;
  }
  if (ReportsPress(thing)) ReportWidget(thing, Press::PressUp);
  if (touch.longPressBegan) ReportWidget(thing, Press::LongPressUp);
  if (isTap) Click(thing);
}

}  // namespace

std::string PutDown(const Object& thing) {
  Lift();
  std::string why = WhyUntouchable(thing);
  if (!why.empty()) return why;
  finger.under = finger.selected = WidgetOrNone(thing);
  finger.place = finger.lastTouch = PixelOf(thing);
  finger.touch = Touch{.thing = thing, .sinceFrame = FrameCount(), .from = finger.place};
  if (ReportsPress(thing)) ReportWidget(thing, Press::Press);
  return "";
}

void MoveTo(const Object& thing) { MoveTo(WidgetOrNone(thing), PixelOf(thing)); }
void MoveTo(const Vec3& ground) { MoveTo(Object(), MainCamera().WorldToScreen(ground)); }

void Lift() {
  if (!finger.touch) return;
  // The finger is up before the reports go out, so whoever asks IsPressed during them gets false.
  const Touch touch = *std::exchange(finger.touch, std::nullopt);
  finger.lastTouch = finger.place;
  // Worked out before any report, as a handler may hide or cover the thing. After a long press the
  // widget gets no Click, but ReportClick still goes out.
  const bool isTap = !touch.isDrag && WhyUntouchable(touch.thing).empty();
  ReportLift(touch, isTap && !touch.isLong);
  if (isTap) ReportClick(touch.thing);
  if (!touch.isDrag) return;
  EndDragIn(touch.thing, UICamera().ScreenToWorld(finger.place).x - UICamera().ScreenToWorld(touch.from).x);
  ReportDragEnd(touch.thing);
}

std::string Tap(const Object& thing) {
  std::string why = PutDown(thing);
  if (why.empty()) Lift();
  return why;
}

std::string TapMask(std::string_view name) {
  const std::vector<ShownWindow> windows = ShownWindows();
  const auto window = std::ranges::find(windows, name, &ShownWindow::name);
  if (window == windows.end() || window->layer != E_UIType::ModalDialog) return "not there";
  if (const std::string cover = FindWhatCovers(window->root); !cover.empty()) return "covered by " + cover;
  Guard([&] { game::WindowHook(window->name, game::Hook::OnMaskLayerClick); });
  ReportClick({});
  return "";
}

std::string Type(const Object& widget, std::string_view text) {
  std::string why = WhyUntouchable(widget);
  if (!why.empty()) return why;
  if (const PopupListData* list = FindData<PopupListData>(widget)) {
    if (std::ranges::find(list->items, text) == list->items.end())
      return fmt::format("without the choice \"{}\"", text);
    widget.GetComponent<PopupList>().SetValue(text);
    return "";
  }
  const Input input = widget.GetComponent<Input>();
  if (!input) return "no text input";
  input.SetValue(text);
  return "";
}

void RestFinger() {
  if (!finger.touch || finger.touch->isDrag || finger.touch->isLong) return;
  // Put down in frame 100, the touch becomes long in frame 125: in 124 the difference is only 24.
  if (FrameCount() - finger.touch->sinceFrame < longPressFrames) return;
  finger.touch->isLong = true;
  const Object thing = finger.touch->thing;
  // Widgets that report presses get no long press, though the touch counts as long from here on.
  if (ReportsPress(thing) || !WhyUntouchable(thing).empty()) return;
  finger.touch->longPressBegan = true;
  ReportWidget(thing, Press::LongPressBegin);
}

void ForgetFinger() { finger = {}; }

}  // namespace headless

using headless::finger;

Vec3 PointerPosition() { return finger.place; }
Vec3 LastTouchPosition() { return finger.lastTouch; }
Object SelectedObject() { return finger.selected; }
// The selected widget stays after the finger is lifted, hence the look at the touch; for objects
// of the scene it is empty, so they never count as pressed.
bool IsPressed() { return finger.touch && finger.selected && finger.under == finger.selected; }

}  // namespace host
