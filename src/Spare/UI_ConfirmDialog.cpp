/*
 * Shows goods that were bought, with their frame, icon, name and count. The goods wait in the
 * window's own given: UI_ConfirmDialogSetData puts them there ahead of time, and
 * UI_ShowConfirmDialog opens the window only if some are waiting. OnShow uses them up.
 */
#include "Spare/UI_ConfirmDialog.h"

#include "Data/AtlasManager.h"
#include "Spare/WidgetLooks.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Sprite frame{this, "m_item_backIcon"}, icon{this, "m_item_typeIcon"};
  ui::Object fragment{this, "m_item_patchIcon"};
  ui::Label name{this, "m_result_label"}, count{this, "m_item_count"};
};

}  // namespace

class UI_ConfirmDialog final : public ui::Window<View, std::optional<ShopGoods>> {
  void Events() override {
    const auto close = [this] { host::UIManger::DestroyUI(view.owner); };
    On("SCIENCE_RESULT_BACK_BUTTON", close);
    On("SCIENCE_RESULT_CONFIRM_BUTTON", close);
  }

  void OnShow() override {
    if (!given) return;
    SetRewardQualitySprite(view.frame, given->color);
    SetIconWithAtlasResourceMapping(view.icon, given->atlas);
    view.fragment.SetActive(given->isPatchShow);
    view.name.SetText(given->name);
    // Goods without a BuyCount hide the label, so the 0 written to it below isn't seen.
    view.count.SetActive(given->BuyCount.has_value());
    view.count.SetText(std::to_string(given->BuyCount.value_or(0)));
    // Emptied once shown, so that UI_ShowConfirmDialog doesn't bring up the same goods again.
    given.reset();
  }
};

void UI_ConfirmDialogSetData(ShopGoods goods) { The<UI_ConfirmDialog>().given = std::move(goods); }

void UI_ShowConfirmDialog() {
  if (The<UI_ConfirmDialog>().given) ui::Show<UI_ConfirmDialog>();
}

void UI_ShowConfirmDialogWithData(ShopGoods goods) { ui::Show<UI_ConfirmDialog>(std::move(goods)); }

template ui::WindowBase& ui::Listed<UI_ConfirmDialog>();

}  // namespace game
