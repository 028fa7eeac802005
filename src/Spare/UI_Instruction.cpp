/*
 * Shows a help window with a title and a text, which ShowHelpUI moves into the window's given and
 * OnShow copies to the labels; the back button hides it.
 */
#include "Spare/UI_Instruction.h"

#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label title{this, "m_title"}, text{this, "m_Instruction"};
};

struct Given {
  std::string title, text;
};

}  // namespace

class UI_Instruction final : public ui::Window<View, Given> {
  void Events() override {
    On("INSTRUCTION_BACK_BUTTON", [this] { Hide(); });
  }

  void OnShow() override {
    view.title.SetText(given.title);
    view.text.SetText(given.text);
  }
};

void ShowHelpUI(std::string title, std::string text) {
  ui::Show<UI_Instruction>({std::move(title), std::move(text)});
}

template ui::WindowBase& ui::Listed<UI_Instruction>();

}  // namespace game
