/*
 * Keeps the title and text in the single window object before showing it, because OnShow reads
 * them from there.
 */
#include "UI/Common/UI_Instruction.h"

namespace game {

void ShowHelpUI(std::string title, std::string text) {
  The<UI_Instruction>().title_ = std::move(title);
  The<UI_Instruction>().text_ = std::move(text);
  ui::Show<UI_Instruction>();
}

void UI_Instruction::Events() {
  On(GLOBAL_EVENT_UI::INSTRUCTION_BACK_BUTTON, [this] { Hide(); });
}

void UI_Instruction::OnShow() {
  view.title.SetText(title_);
  view.text.SetText(text_);
}

}  // namespace game
