/*
 * Shows a title and a text in a scrolling window, both handed over as given; ShowRules first looks
 * them up by their ids.
 */
#include "Windows/Common/UI_Arena_Rules.h"

#include "Data/ConfigData/TextConfigData.h"
#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label title{this, "m_TitleLabel"};
  ui::TextList text{this, "m_TextArea"};
  ui::ScrollBar bar{this, "m_ScrollBar"};
};

struct Given {
  std::string title, text;
};

}  // namespace

class UI_Arena_Rules final : public ui::Window<View, Given> {
  void Events() override {
    On("UI_ARENARULE_CLOSE_BUTTON", [this] { Hide(); });
  }

  void OnShow() override {
    view.title.SetText(given.title);
    // Add appends, so the lines of an earlier showing have to go first.
    view.text.Clear();
    view.text.Add(given.text);
    // Set after the text is in, so that reading starts from the same end each time.
    view.bar.SetValue(0);
  }
};

void Show_UI_Arena_Rules(std::string title, std::string text) {
  ui::Show<UI_Arena_Rules>({std::move(title), std::move(text)});
}

void ShowRules(const char* titleId, const char* textId) {
  Show_UI_Arena_Rules(GetText(titleId), GetText(textId));
}

template ui::WindowBase& ui::Listed<UI_Arena_Rules>();

}  // namespace game
