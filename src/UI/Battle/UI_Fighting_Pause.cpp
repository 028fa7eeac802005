/*
 * Offers a resting battle its two ways on: continue lifts the pause and hides the window, quit
 * does the same after setting the result. Without a battle the window just hides.
 */
#include "Battle/BattleScene.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label stageName{this, "m_Chapter_Name"};
};

}  // namespace

// Stands over a battle that rests.
class UI_Fighting_Pause final : public ui::Window<View> {
  void Events() override {
    On(GLOBAL_EVENT_UI::UI_PAUSE_CONTINUE_BTN, [this] { GoOn(); });
    On(GLOBAL_EVENT_UI::UI_PAUSE_QUIT_BTN, [this] {
      // The result is set while the battle still rests, before GoOn lets it run.
      if (BattleScene* battle = The<SceneManager>().Battle()) battle->result.SetBattleResult(false);
      GoOn();
    });
  }

  void OnShow() override {
    if (const BattleScene* battle = The<SceneManager>().Battle())
      view.stageName.SetText(battle->entry.displayName);
  }

  void GoOn() const {
    if (BattleScene* battle = The<SceneManager>().Battle()) battle->SetPause(false);
    Hide();
  }
};

template <>
ui::WindowBase& ui::Listed<UI_Fighting_Pause>() {
  return The<UI_Fighting_Pause>();
}

}  // namespace game
