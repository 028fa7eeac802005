#include "UI/Window.h"

namespace game {

// Turns while the game reconnects.
class UI_Net_Loading final : public ui::Window<ui::View> {};

template ui::WindowBase& ui::Listed<UI_Net_Loading>();

}  // namespace game
