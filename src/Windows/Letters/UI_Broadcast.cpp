/*
 * Shows the texts queued in ChatManager one after another, for ten seconds each. The present text
 * stays at the front of the queue until its time is over; then it is popped and the next is shown,
 * or the window finishes.
 */
#include "Windows/Letters/UI_Broadcast.h"

#include "GameSystem/ChatManager.h"
#include "UI/Window.h"
#include "host/Clock.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label text{this, "m_lbl"};
};

}  // namespace

class UI_Broadcast final : public ui::Window<View> {
  void OnShow() override { ShowFirst(); }

  void Update() override {
    elapsed_ += host::FrameTime();
    if (elapsed_ <= 10) return;
    std::queue<std::string>& texts = The<ChatManager>().broadcasts;
    if (!texts.empty()) texts.pop();
    ShowFirst();
  }

  void ShowFirst() {
    const std::queue<std::string>& texts = The<ChatManager>().broadcasts;
    if (texts.empty()) return Finish();
    view.text.SetText(texts.front());
    elapsed_ = 0;
  }

  double elapsed_ = 0;  // seconds of the present text
};

void setBroadcastWindowInfo(std::string text) {
  if (text.empty()) return;
  The<ChatManager>().broadcasts.push(std::move(text));
  // For an open window the push is enough, since Update reaches the text in its turn.
  if (!ui::IsShown<UI_Broadcast>()) ui::Show<UI_Broadcast>();
}

template ui::WindowBase& ui::Listed<UI_Broadcast>();

}  // namespace game
