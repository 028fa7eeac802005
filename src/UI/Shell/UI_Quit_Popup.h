#pragma once

#include "UI/Window.h"

namespace game {

struct QuitPopupView : ui::View {
  ui::Label content{this, "m_content_label"};
};

// Asks whether to leave the game. The phone's back key opens and closes it.
class UI_Quit_Popup final : public ui::Window<QuitPopupView> {
  void Events() override;
  void OnInit() override;
};

}  // namespace game
