#pragma once

#include "UI/Window.h"

namespace game {

struct NetWaitingView : ui::View {
  ui::AlphaTween loading{this, "m_loading_ani_10"};
};

// Covers the screen while the player waits for a reply. Whoever shows it hides it when the reply comes; a
// break of the connection hides it, too.
class UI_Net_Waiting final : public ui::Window<NetWaitingView> {
  void OnShow() override { view.loading.PlayForward(); }
  void OnHide() override { view.loading.ResetToBeginning(); }
};

}  // namespace game
