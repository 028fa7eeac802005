/*
 * Opens the warning window unless it is already up, then sets its text; a window on view is not
 * shown anew, so a later text only changes the label.
 */
#include "Windows/Battle/UI_BattleWarningWindow.h"

#include "Data/ConfigData/TextConfigData.h"
#include "Windows/Battle/BriefText.h"

namespace game {

namespace {

struct View : ui::View {
  BriefText warning{this};
};

}  // namespace

class UI_BattleWarningWindow final : public ui::Window<View> {
 public:
  void Say(const std::string& text) { view.warning.label.SetText(text); }
};

void UI_BattleWarningWindow_ShowWarning(const RowId& text) {
  if (!ui::IsShown<UI_BattleWarningWindow>()) ui::Show<UI_BattleWarningWindow>();
  The<UI_BattleWarningWindow>().Say(GetText(text));
}

template ui::WindowBase& ui::Listed<UI_BattleWarningWindow>();

}  // namespace game
