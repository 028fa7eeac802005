#pragma once

#include <functional>
#include <string>

namespace game {

struct ConsumeConfirm {
  std::string before, amount, behind;  // beside the icon of the currency
  std::function<void(bool isConfirmed)> onAnswer;
};

// Asks whether to pay. Who is told of a yes closes the box.
void ShowConsumeConfirmBox(ConsumeConfirm question);
void HideConsumeConfirmBox();

}  // namespace game
