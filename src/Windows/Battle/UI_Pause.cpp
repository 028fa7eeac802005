/*
 * Runs a countdown before a battle begins. The start button plays the first banner, whose end
 * calls CountDown(3). Each number's end then calls the next, and the end of the last banner calls
 * StartBattle. The chain is driven wholly by tweens that finish.
 */
#include "Battle/BattleScene.h"
#include "UI/Common/Background.h"
#include "UI/Common/Tweens.h"
#include "UI/Window.h"

namespace game {

class UI_Battle;

namespace {

// A picture that plays its tweens each time it appears.
struct Banner {
  ui::View* in;
  std::string_view name;
  // Built from the two members above, so it must stay declared after them.
  ui::Sprite sprite{in, name};

  // Both tweens restart in any case; the template argument only chooses whose end calls then.
  template <class Tween = host::AlphaTween>
  void Play(std::function<void()> then) const {
    sprite.SetActive(true);
    Restart(sprite.GetComponent<host::ScaleTween>());
    Restart(sprite.GetComponent<host::AlphaTween>());
    sprite.GetComponent<Tween>().SetOnFinished(std::move(then));
  }
};

struct View : ui::View {
  ui::Texture background{this, "m_bg"};
  ui::Object start{this, "m_btn_Start"}, startSign{this, "m_sp_start"};
  Banner begin{this, "m_tween_Start"}, number{this, "m_tween_Num"}, go{this, "m_tween_go"};
};

}  // namespace

// Lets the player start a battle himself: his tap, 3, 2, 1, go. Nothing opens it yet.
class UI_Pause final : public ui::Window<View> {
  void OnInit() override { BackgroundMakePixelPerfect(view.background); }

  void Events() override {
    On("UIPAUSE_START_BUTTON", [this] {
      view.start.SetActive(false);
      view.begin.Play(scope.Late([this] { CountDown(3); }));
    });
  }

  void OnShow() override {
    view.start.SetActive(true);
    view.startSign.SetActive(true);
    for (const Banner* banner : {&view.begin, &view.number, &view.go}) banner->sprite.SetActive(false);
  }

  void CountDown(int number) {
    // At 0 the last number is hidden before the final banner plays. Before that come the sprites
    // time3, time2 and time1.
    if (number == 0) {
      view.number.sprite.SetActive(false);
      return view.go.Play<host::ScaleTween>(scope.Late([this] { StartBattle(); }));
    }
    view.number.sprite.SetSpriteName("time" + std::to_string(number));
    view.number.sprite.MakePixelPerfect();
    view.number.Play(scope.Late([=, this] { CountDown(number - 1); }));
  }

  void StartBattle() {
    Finish();
    // The battle window is opened before the battle is released from its pause and started.
    ui::Show<UI_Battle>();
    BattleScene* battle = The<SceneManager>().Battle();
    if (!battle) return;
    battle->SetPause(false);
    battle->StartBattle();
  }
};

template ui::WindowBase& ui::Listed<UI_Pause>();

}  // namespace game
