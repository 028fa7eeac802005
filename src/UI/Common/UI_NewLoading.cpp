/*
 * Drives the loading window through free functions that share its single instance. Showing it sets
 * the bar to zero, progress calls move it, and the value 1 hides it. The bar itself holds the
 * progress; no other copy is kept.
 */
#include "UI/Common/UI_NewLoading.h"

#include "Data/ConfigData/LoadingTipsConfigData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Framework/LuaLogUtil.h"
#include "UI/Common/Background.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Texture background{this, "m_bg"};
  ui::ProgressBar bar{this, "m_Progress_bar"};
  ui::Label tip{this, "m_tips_lb"};
};

struct Given {
  int mode = 1;
};

}  // namespace

class UI_NewLoading final : public ui::Window<View, Given> {
 public:
  double Value() const { return view.bar.Value(); }
  void SetValue(double value) {
    view.bar.SetValue(value);
    if (value == 1) Hide();
  }

 private:
  void OnInit() override {
    view.bar.SetValue(0);
    // Picked once on loading; a later show with another mode keeps this tip. Without a row the
    // label is empty.
    const Row tip = The<LoadingTipsConfigData>().GetRandomByType(given.mode);
    view.tip.SetText(tip ? GetText(tip.Text("textID")) : "");
    BackgroundMakePixelPerfect(view.background);
  }

  // The bar would otherwise still stand at the 1 that ended the previous load.
  void OnShow() override { view.bar.SetValue(0); }
};

void UI_NewLoading_Show(int mode) { ui::Show<UI_NewLoading>({mode}); }

void UI_NewLoading_Progress(double value) { The<UI_NewLoading>().SetValue(value); }

void UI_NewLoading_Progress_RestProceed(double fraction) {
  const double value = The<UI_NewLoading>().Value();
  // From 0.4 a fraction of 0.5 leads to 0.7.
  UI_NewLoading_Progress(value + (1 - value) * fraction);
}

void UI_NewLoading_ServerInitDataSendOver() { LogWarning("[Key Point]UI_NewLoading_ServerInitDataSendOver"); }

template ui::WindowBase& ui::Listed<UI_NewLoading>();

}  // namespace game
