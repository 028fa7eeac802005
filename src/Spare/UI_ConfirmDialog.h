#pragma once

#include <functional>
#include <optional>
#include <string>

#include "Data/Table.h"

namespace game {

// Something on sale, and how many of it the player has bought.
struct ShopGoods {
  int color = 0;  // of its frame: 1 to 5
  IconPair atlas;
  std::string name, coinNum;  // coinNum is the price
  bool isPatchShow = false;   // whether it is a fragment
  int canBuyNum = 0;          // today
  std::function<void(const ShopGoods& bought)> BuyCallBack;
  std::optional<int> BuyCount;
};

// Shows what was bought. The goods are kept until they were shown once; without any nothing happens.
void UI_ConfirmDialogSetData(ShopGoods goods);
void UI_ShowConfirmDialog();
void UI_ShowConfirmDialogWithData(ShopGoods goods);

}  // namespace game
