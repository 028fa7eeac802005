/*
 * Shows the drop, gold and experience of a victory and tells the caller when the window is gone.
 * The show call moves its three values into given, OnShow fills the widgets from them, and the
 * callback waits there until the closing animation has ended.
 */
#include "Windows/Campaign/UI_Bounus.h"

#include <utility>

#include "Data/ConfigData/CardConfigData.h"
#include "Windows/Common/RewardList.h"

namespace game {

namespace {

struct View : ui::View {
  ui::ScrollView scroll{this, "m_ItemScrollView"};
  RewardList rewards{this, "m_Grid"};
  ui::Label gold{this, "m_item_count"}, exp{this, "m_Exp_count"};
};

struct Given {
  Drop drop;
  std::int64_t gold = 0;
  std::function<void()> closed;
};

// Goods of another type leave the row empty, which fails the test before a card type is read.
// Material cards share the item type of soldiers and are ruled out here.
bool IsSoldier(const Goods& goods) {
  Row card = goods.type == E_ItemType::SoldierCard ? GlobalDataFunction_GetCardInfoList(goods.id) : Row();
  return card && card.Kind<E_CardTypeId>("type_2") != E_CardTypeId::Material;
}

}  // namespace

class UI_Bounus final : public ui::Window<View, Given> {
  void Events() override {
    On("MATERIALS_CENTER_BACK_BUTTON", [this] { Hide(); });
    On("BONUSREWARD_PREVIEW_BTN", view.rewards.cells, [](const RewardCell& cell) {
      if (IsSoldier(cell.item.goods)) host::UIManger::ShowUIWindow("UI_Soldier_Detail");
    });
  }

  void OnShow() override {
    view.rewards.InitConfigRewardList({}, given.drop);
    view.scroll.ResetPosition();
    view.gold.SetText(std::to_string(given.gold));
    view.exp.SetText(std::to_string(GetDropExpCount(given.drop)));
  }

  // The callback is taken out of given before it runs, so it runs once at most and may itself show
  // this window again with a new one.
  void OnAnimationBackwardFinished() override {
    if (const auto closed = std::exchange(given.closed, {})) closed();
  }
};

void Show_UI_Bounus(Drop drop, std::int64_t gold, std::function<void()> closed) {
  ui::Show<UI_Bounus>({std::move(drop), gold, std::move(closed)});
}

template ui::WindowBase& ui::Listed<UI_Bounus>();

}  // namespace game
