/*
 * Asks the player to confirm a payment and reports the answer through the callback in given. A no
 * closes the box here, while a yes leaves it open for the receiver to close.
 */
#include "Spare/UI_ConsumeConfirmBox.h"

#include "UI/Window.h"

namespace game {

namespace {

struct View : ui::View {
  ui::Label before{this, "m_Label1"}, amount{this, "m_Coast_Diamond"}, behind{this, "m_Label2"};
};

}  // namespace

class UI_ConsumeConfirmBox final : public ui::Window<View, ConsumeConfirm> {
  void Events() override {
    On({"UI_ConsumeConfirmBox_m_determineBtn_OnClick"}, [this] { Answer(true); });
    On({"UI_ConsumeConfirmBox_m_cancelBtn_OnClick"}, [this] {
      // Hidden before the answer, so a box that the callback opens anew isn't closed again.
      Hide();
      Answer(false);
    });
  }

  void OnShow() override {
    view.before.SetText(given.before);
    view.amount.SetText(given.amount);
    view.behind.SetText(given.behind);
  }

  void Answer(bool isConfirmed) const {
    // Called through a copy, which outlives a change of given during the call.
    if (const auto onAnswer = given.onAnswer) onAnswer(isConfirmed);
  }
};

void ShowConsumeConfirmBox(ConsumeConfirm question) { ui::Show<UI_ConsumeConfirmBox>(std::move(question)); }
void HideConsumeConfirmBox() { ui::Hide<UI_ConsumeConfirmBox>(); }

template ui::WindowBase& ui::Listed<UI_ConsumeConfirmBox>();

}  // namespace game
