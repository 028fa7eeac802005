/*
 * Shows broadcast texts one after another from a queue, for a little over ten seconds each, and
 * finishes when none is left.
 */
#include "UI/Services/UI_Broadcast.h"

#include <queue>

#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label text{this, "m_lbl"};
};

}  // namespace

class UI_Broadcast final : public ui::Window<View> {
 public:
  std::queue<std::string> texts;

 private:
  void OnShow() override {
    if (texts.empty() || texts.front().empty()) {
      if (!texts.empty()) texts.pop();
      return Finish();
    }
    ShowNext();
  }

  void Update(double seconds) override {
    elapsed_ += seconds;
    if (elapsed_ > 10) texts.empty() ? Finish() : ShowNext();
  }

  void ShowNext() {
    view.text.SetText(texts.front());
    texts.pop();
    elapsed_ = 0;
  }

  double elapsed_ = 0;  // seconds of the present text
};

void setBroadcastWindowInfo(std::string text) {
  // Pushed before showing, since OnShow reads the queue; a window already shown finds the text in
  // Update.
  The<UI_Broadcast>().texts.push(std::move(text));
  if (!ui::IsShown<UI_Broadcast>()) ui::Show<UI_Broadcast>();
}

template <>
ui::WindowBase& ui::Listed<UI_Broadcast>() {
  // The same instance whose queue setBroadcastWindowInfo fills.
  return The<UI_Broadcast>();
}

}  // namespace game
