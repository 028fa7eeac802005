#pragma once

#include "UI/Window.h"

namespace game {

struct NewLoadingView : ui::View {
  ui::Texture background{this, "m_bg"};
  ui::ProgressBar bar{this, "m_Progress_bar"};
  ui::Label tip{this, "m_tips_lb"};
};

// Covers the screen while a scene loads: a bar and a tip. Who starts the load shows it, the bar hides it.
class UI_NewLoading final : public ui::Window<NewLoadingView> {
 public:
  // The mode picks the tips: 1 for most scenes, 3 for the way into the base. It counts when the window is
  // loaded.
  void Show(int mode);
  void Progress(double value);                 // 0 to 1; at 1 the window hides
  void Progress_RestProceed(double fraction);  // of the way that is left
  void ServerInitDataSendOver();               // after the login's reply

 private:
  void OnInit() override;
  void OnShow() override;

  int mode_ = 1;
};

}  // namespace game
