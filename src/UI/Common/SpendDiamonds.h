#pragma once

#include <cstdint>
#include <functional>

namespace game {

// Asks the player before diamonds are spent. Who has too few of them is told so, and spends nothing.
void SpendDiamonds(std::int64_t price, std::function<void()> onOK);

}  // namespace game
