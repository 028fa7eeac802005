#pragma once

#include "Framework/ClassName.h"
#include "UI/WindowBase.h"

namespace game::ui {

// What a window shows to which nothing is handed over.
struct Nothing {};

// A window with its widgets and with what was handed over when it was last shown:
//
//   class UI_Instruction final : public ui::Window<View, Given> { ... };
//   void ShowHelpUI(std::string title, std::string text) { ui::Show<UI_Instruction>({title, text}); }
//   template ui::WindowBase& ui::Listed<UI_Instruction>();
//
// The last line, which ends its file, makes it known to the table of windows.
template <class ItsView, class ItsGiven = Nothing>
class Window : public WindowBase {
 public:
  using Given = ItsGiven;
  Window() : WindowBase(view) {}

  Given given;

 protected:
  ItsView view;
};

template <class Named>
WindowBase& Listed() {
  return The<Named>();
}

// Windows are named by their class, of which a declaration is enough.
template <class Named>
host::Object Show() {
  return host::UIManger::ShowUIWindow(ClassName<Named>());
}
template <class Named>
host::Object Show(typename Named::Given given) {
  The<Named>().given = std::move(given);
  return Show<Named>();
}
template <class Named>
void ShowTab(std::string_view host) {
  host::UIManger::ShowUITab(host, ClassName<Named>());
}
template <class Named>
void ShowTab(std::string_view host, typename Named::Given given) {
  The<Named>().given = std::move(given);
  ShowTab<Named>(host);
}
template <class Named>
void Hide() {
  host::UIManger::HideUI(ClassName<Named>());
}
template <class Named>
void Destroy() {
  host::UIManger::DestroyUI(ClassName<Named>());
}
template <class Named>
bool IsShown() {
  return host::UIManger::GetUIState(ClassName<Named>()) == host::UIWindowsState::Show;
}

}  // namespace game::ui
