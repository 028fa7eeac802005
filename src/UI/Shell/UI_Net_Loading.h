#pragma once

#include "UI/Window.h"

namespace game {

// Turns while the game reconnects.
class UI_Net_Loading final : public ui::Window<ui::View> {};

}  // namespace game
