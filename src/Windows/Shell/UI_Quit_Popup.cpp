#include "Data/ConfigData/TextConfigData.h"
#include "Data/TextConfigMapping.h"
#include "UI/Window.h"
#include "host/Device.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label content{this, "m_content_label"};
};

}  // namespace

// Asks whether to leave the game. The phone's back key opens and closes it.
class UI_Quit_Popup final : public ui::Window<View> {
  void OnInit() override { view.content.SetText(GetText(TextConfigMapping::QuitApp)); }

  void Events() override {
    On("QUIT_POPUP_OK", [this] {
      Hide();
      host::Quit();
    });
    On("QUIT_POPUP_CANCEL", [this] { Hide(); });
  }
};

template ui::WindowBase& ui::Listed<UI_Quit_Popup>();

}  // namespace game
