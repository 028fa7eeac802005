/*
 * Lets the player choose a quantity of one kind of goods and passes the choice on. OnShow fills
 * the window and starts at 1, the add and subtract buttons go through SetQuantity, and Confirm
 * leaves the goods with UI_ConfirmDialog before it calls the buyer's callback.
 */
#include "Spare/UI_Confirm_Buy.h"

#include "Data/AtlasManager.h"
#include "Spare/WidgetLooks.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Button confirm{this, "m_Affirm_Buy_Btn"}, add{this, "m_Add_Btn"}, subtract{this, "m_Subtraction_Btn"};
  ui::Label quantity{this, "m_Input_Number"}, limit{this, "m_Today_Can_Buy"};
  ui::Label name{this, "m_Goods_Name"}, price{this, "m_Coast_Coin"};
  ui::Sprite frame{this, "m_item_backIcon"}, icon{this, "m_item_typeIcon"};
  ui::Sprite fragment{this, "m_item_patchIcon"};
};

}  // namespace

class UI_Confirm_Buy final : public ui::Window<View, ShopGoods> {
  void Events() override {
    On("BUYCONFIRM_BACK_BUTTON", [this] { host::UIManger::DestroyUI(view.owner); });
    On("BUYCONFIRM_CONFIRM_BUTTON", [this] { Confirm(); });
    On("BUYCONFIRM_ADD_BUTTON", [this] { SetQuantity(quantity_ + 1); });
    On("BUYCONFIRM_SUBTRACTION_BUTTON", [this] { SetQuantity(quantity_ - 1); });
  }

  void OnShow() override {
    SetRewardQualitySprite(view.frame, given.color);
    // Without a sprite name the icon stays as it is.
    if (!given.atlas.sprite.empty()) SetIconWithAtlasResourceMapping(view.icon, given.atlas);
    view.fragment.SetActive(given.isPatchShow);
    view.name.SetText(given.name);
    view.price.SetText(given.coinNum);
    view.limit.SetText(std::to_string(given.canBuyNum));
    SetQuantity(1);
  }

  void SetQuantity(int quantity) {
    quantity_ = quantity;
    view.quantity.SetText(std::to_string(quantity));
    // The disabled buttons keep the quantity in range; it isn't clamped. With canBuyNum 3,
    // subtract is off at 1 and add is off at 3. With 0, all three are off.
    view.confirm.SetEnabled(given.canBuyNum > 0);
    view.add.SetEnabled(quantity < given.canBuyNum);
    view.subtract.SetEnabled(quantity > 1);
  }

  void Confirm() {
    given.BuyCount = quantity_;
    // Comes after BuyCount is set and before the callback, which can then open the dialog with the
    // right count.
    UI_ConfirmDialogSetData(given);
    // Taking the callback out of given means that a second press finds none and buys nothing more.
    if (const auto buy = std::exchange(given.BuyCallBack, nullptr)) buy(given);
  }

  int quantity_ = 1;
};

void ShowMilitaryShopBuyDialog(ShopGoods goods) { ui::Show<UI_Confirm_Buy>(std::move(goods)); }

template ui::WindowBase& ui::Listed<UI_Confirm_Buy>();

}  // namespace game
