#pragma once

#include "UI/Part.h"

namespace game {

// What the screens have in common on which a card or a piece of equipment grows: a bar, and the button that
// asks for it, with its price.
class GrowthPanel final : public ui::Part {
 public:
  GrowthPanel(ui::View* window, std::string_view button, std::string_view caption)
      : Part(window), button_{this, button}, caption_{this, caption} {}

  void SetEnabled(bool on);  // the button
  void ShowProgress(std::int64_t has, std::int64_t needs);

  ui::Label cost{this, "m_cost_lbl"};
  ui::ProgressBar bar{this, "m_progress"};
  ui::Label progress{this, "m_progress_lbl"};

 private:
  void OnInit() override;

  ui::Button button_;
  ui::Label caption_;
  ui::Sprite coin_{this, "m_coin_icon"}, fill_{this, "m_fg"};
  ui::Object edge_{this, "m_thumb"};
};

}  // namespace game
