/*
 * Shows a web page in a window, laid out between four anchor widgets whose places on the screen
 * become the page's margins.
 */
#include <cmath>

#include "Global/Settings.h"
#include "UI/Window.h"
#include "host/Presentation.h"
#include "host/Screen.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Bound<host::WebView> page{this, "m_News_Bg"};
  ui::Anchor top{this, "m_atop"}, left{this, "m_aleft"}, bottom{this, "m_abottom"}, right{this, "m_aright"};
};

struct Pixel {
  int x, y;
};

Pixel OnScreen(const host::Object& widget) {
  // Rounded to the nearest pixel: 99.6 becomes 100, where a bare conversion to int would give 99.
  const host::Vec3 point = host::UICamera().WorldToScreen(widget.Position());
  return {int(std::lround(point.x)), int(std::lround(point.y))};
}

}  // namespace

// A page of the web about the game.
class UI_News final : public ui::Window<View> {
  void Events() override {
    On("NEWS_BACK_BTN", [this] { Hide(); });
  }

  void OnShow() override {
    // Screen points count from the bottom left, so top and right are subtracted from the screen's
    // size: height 1000 with the top anchor at 900 leaves a margin of 100.
    view.page.LoadHtml(The<Settings>().NewsAddress(), host::ScreenHeight() - OnScreen(view.top).y,
                       OnScreen(view.left).x, OnScreen(view.bottom).y,
                       host::ScreenWidth() - OnScreen(view.right).x);
  }
};

template ui::WindowBase& ui::Listed<UI_News>();

}  // namespace game
