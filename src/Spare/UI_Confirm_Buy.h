#pragma once

#include "Spare/UI_ConfirmDialog.h"

namespace game {

// Asks how many of it the player wants. The callback hears of his first answer, and does the buying.
void ShowMilitaryShopBuyDialog(ShopGoods goods);

}  // namespace game
