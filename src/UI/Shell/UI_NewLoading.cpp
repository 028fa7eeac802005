/*
 * Moves the bar of the loading screen and picks its tip, and hides the window when the bar is set
 * to exactly 1.
 */
#include "UI/Shell/UI_NewLoading.h"

#include "Data/ConfigData/LoadingTipsConfigData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Framework/LuaLogUtil.h"
#include "UI/Background.h"

namespace game {

void UI_NewLoading::OnInit() {
  view.bar.SetValue(0);
  const Row* tip = The<LoadingTipsConfigData>().GetRandomByType(mode_);
  // Without a row for mode_ the label is emptied.
  view.tip.SetText(tip ? The<TextConfigData>().GetText(tip->Text("textID")) : "");
  BackgroundMakePixelPerfect(view.background);
}

void UI_NewLoading::OnShow() { view.bar.SetValue(0); }

void UI_NewLoading::Show(int mode) {
  mode_ = mode;
  ui::Show<UI_NewLoading>();
}

void UI_NewLoading::Progress(double value) {
  view.bar.SetValue(value);
  if (value == 1) Hide();
}

void UI_NewLoading::Progress_RestProceed(double fraction) {
  const double value = view.bar.Value();
  // Closes part of the gap to 1: from 0.4, a fraction of 0.5 gives 0.4 + 0.6 * 0.5 = 0.7.
  Progress(value + (1 - value) * fraction);
}

void UI_NewLoading::ServerInitDataSendOver() {
  LogWarning("[Key Point]UI_NewLoading_ServerInitDataSendOver");
}

}  // namespace game
