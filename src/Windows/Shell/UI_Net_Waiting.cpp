#include "Net/Question.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::AlphaTween loading{this, "m_loading_ani_10"};
};

}  // namespace

// Covers the screen while the player waits for a reply. Whoever shows it hides it when the reply comes; a
// break of the connection hides it, too, and so does a server that takes too long.
class UI_Net_Waiting final : public ui::Window<View> {
  void OnShow() override {
    view.loading.PlayForward();
    scope.After(Question::patience, [this] { Hide(); });
  }
  void OnHide() override { view.loading.ResetToBeginning(); }
};

template ui::WindowBase& ui::Listed<UI_Net_Waiting>();

}  // namespace game
