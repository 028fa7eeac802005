#include "UI/Common/UI_Instruction.h"

namespace game {

void ShowHelpUI(std::string title, std::string text) {
  The<UI_Instruction>()._title = std::move(title);
  The<UI_Instruction>()._text = std::move(text);
  ui::Show<UI_Instruction>();
}

void UI_Instruction::Events() {
  On(GLOBAL_EVENT_UI::INSTRUCTION_BACK_BUTTON, [this] { Hide(); });
}

void UI_Instruction::OnShow() {
  view.title.SetText(_title);
  view.text.SetText(_text);
}

}  // namespace game
