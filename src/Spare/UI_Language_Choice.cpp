#include "UI/Window.h"

namespace game {

// Nothing opens it: the settings have a choice of their own.
class UI_Language_Choice final : public ui::Window<ui::View> {
  void Events() override {
    On("SHEZHI_LANGUAGE_BACK_BUTTON", [this] { Hide(); });
    On("SHEZHI_CHOOSE_LANGUAGE_BUTTON", [this] { Hide(); });
  }
};

template ui::WindowBase& ui::Listed<UI_Language_Choice>();

}  // namespace game
