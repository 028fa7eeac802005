/*
 * Shows the goods of a gift in a panel at the last touch, moved as far as needed to fit the
 * screen. ToolBoxPreview_SetData looks the gift up and opens the window; OnShow then sizes the
 * background to the number of goods, places the panel and fills the grid.
 */
#include "Spare/ToolBoxPreview.h"

#include <algorithm>
#include <cmath>

#include "Data/ConfigData/ShopTables.h"
#include "Windows/Common/RewardList.h"
#include "host/Screen.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Object panel{this, "m_Root"};  // extends to the right and down
  ui::Sprite background{this, "m_Sprite_BG"};
  ui::Bound<host::UIDynamicGrid> grid{this, "m_Grid"};
  ui::DynamicList<RewardCell> goods{this, "m_Grid", UIPrefabDefines::pathRewardItem};
};

}  // namespace

class ToolBoxPreview final : public ui::Window<View, std::vector<Goods>> {
  void OnShow() override {
    constexpr int border = 20;
    const int width = int(view.grid.CellWidth() * double(given.size())) + border;
    view.background.SetSize(width, view.background.Height());
    // Place reads the background's size, so this comes after SetSize.
    Place();
    view.goods.Fill(given, [](RewardCell& cell, const Goods& goods) { cell.item.Show(goods); });
  }

  // At the finger, but within the screen.
  void Place() {
    const host::Camera camera = host::UICamera();
    // An orthographic camera sees twice its size in height. With a screen 1080 high, a size of 1
    // and a parent scale of 1/540, a unit is 540 / 540 = 1 pixel.
    const double pixels = host::ScreenHeight() / 2. / camera.OrthographicSize() *
                          view.panel.GetParent().WorldScale().y;  // of a unit
    const double width = pixels * view.background.Width() / host::ScreenWidth();
    const double height = pixels * view.background.Height() / host::ScreenHeight();
    const host::Vec3 touch = host::LastTouchPosition();
    const double x = std::clamp(touch.x / host::ScreenWidth(), 0., 1.);
    const double y = std::clamp(touch.y / host::ScreenHeight(), 0., 1.);
    // The viewport runs from 0 to 1 with y upwards. A panel 0.25 wide and 0.4 high, touched at
    // (0.9, 0.1), gets its upper left corner at (0.75, 0.4).
    view.panel.SetPosition(camera.ViewportToWorld({std::min(x, 1 - width), std::max(y, height), 0}));
    host::Vec3 place = view.panel.LocalPosition();
    place.x = std::nearbyint(place.x);
    place.y = std::nearbyint(place.y);
    view.panel.SetLocalPosition(place);
  }
};

void ToolBoxPreview_SetData(const std::string& gift) {
  // Hidden first, so an unknown gift doesn't leave the previous one on show.
  ui::Hide<ToolBoxPreview>();
  if (host::UICamera() && GlobalDataFunction_GetGiftData(gift))
    ui::Show<ToolBoxPreview>(The<GeneralGiftInfo>().GetGoods(gift));
}

template ui::WindowBase& ui::Listed<ToolBoxPreview>();

}  // namespace game
