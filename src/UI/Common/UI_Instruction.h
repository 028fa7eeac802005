/*
 * Declares the help window with its two labels; ShowHelpUI is a friend because it writes the
 * private title and text directly.
 */
#pragma once

#include <string>

#include "UI/Window.h"

namespace game {

void ShowHelpUI(std::string title, std::string text);

struct InstructionView : ui::View {
  ui::Label title{this, "m_title"}, text{this, "m_Instruction"};
};

class UI_Instruction final : public ui::Window<InstructionView> {
  friend void ShowHelpUI(std::string title, std::string text);
  void Events() override;
  void OnShow() override;

  std::string title_, text_;
};

}  // namespace game
