#pragma once

#include "UI/Window.h"
#include "host/Presentation.h"

namespace game {

struct NewsView : ui::View {
  ui::Bound<host::WebView> page{this, "m_News_Bg"};
  ui::Anchor top{this, "m_atop"}, left{this, "m_aleft"}, bottom{this, "m_abottom"}, right{this, "m_aright"};
};

// A page of the web about the game.
class UI_News final : public ui::Window<NewsView> {
  void Events() override;
  void OnShow() override;
};

}  // namespace game
