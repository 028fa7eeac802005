/*
 * Opens the news page between four anchor widgets, whose positions become margins in whole pixels
 * each time the window shows.
 */
#include "UI/Shell/UI_News.h"

#include <cmath>

#include "Global/Settings.h"
#include "host/Screen.h"

namespace game {

namespace {

struct Pixel {
  int x, y;
};

Pixel OnScreen(const host::Object& widget) {
  const host::Vec3 point = host::UICamera().WorldToScreen(widget.Position());
  return {int(std::lround(point.x)), int(std::lround(point.y))};
}

}  // namespace

void UI_News::Events() {
  On(GLOBAL_EVENT_UI::NEWS_BACK_BTN, [this] { Hide(); });
}

void UI_News::OnShow() {
  // Screen y counts up from the bottom, so a top anchor at 1000 on a screen 1080 high leaves a
  // margin of 80.
  view.page.LoadHtml(The<Settings>().NewsAddress(), host::ScreenHeight() - OnScreen(view.top).y,
                     OnScreen(view.left).x, OnScreen(view.bottom).y,
                     host::ScreenWidth() - OnScreen(view.right).x);
}

}  // namespace game
