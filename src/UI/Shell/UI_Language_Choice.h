#pragma once

#include "UI/Window.h"

namespace game {

// Nothing opens it: the settings have a choice of their own.
class UI_Language_Choice final : public ui::Window<ui::View> {
  void Events() override;
};

}  // namespace game
