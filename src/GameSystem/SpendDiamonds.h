#pragma once

#include <cstdint>
#include <functional>

namespace game {

class Row;

// Asks the player before diamonds are spent. Who has too few of them is told so, and led to the
// shop.
void SpendDiamonds(std::int64_t price, std::function<void()> onOK);

// The same for what a row of the shop costs, in any currency. Whether the player has enough is the server's
// word.
void SpendOnShopItem(const Row& item, std::function<void()> onOK);
// One of it. Only who pays in diamonds is asked.
void BuyShopItem(const Row& item);

}  // namespace game
