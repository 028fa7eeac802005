#pragma once

#include <functional>
#include <string>

namespace game {

struct CommonPopup {
  std::string titleStr, contentStr;  // an empty title takes no room
  std::function<void()> okCallback, cancelCallback;
  bool isViewCancel = false;
  std::string okStr, cancelStr;  // on the buttons; "Confirm" and "Cancel" when empty
};

// Takes the place of a popup that is still open; that one's callbacks never run.
void ShowCommonPopup(CommonPopup popup);

}  // namespace game
