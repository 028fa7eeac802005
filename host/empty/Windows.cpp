#include <host/Windows.h>
#include <iostream>

namespace host {

// None: as if there were no such window. To show one: ask GetUIType, make its root object, call WindowInit,
// then WindowHook with OnShow, and return the root.
Object UIManger::ShowUIWindow(std::string_view name) {
  std::cout << "The game asks for " << name << "\n";
  return {};
}
Object UIManger::ShowUITab(std::string_view host, std::string_view tab) { return {}; }
void UIManger::HideUI(std::string_view name) {}
void UIManger::FinishUIWindow(std::string_view name) {}
void UIManger::DestroyUI(std::string_view name) {}
void UIManger::FinishAllUI() {}
UIWindowsState UIManger::GetUIState(std::string_view name) { return {}; }
int UIManger::GetPreUICount(std::string_view name) { return 0; }
double UIManger::activeWidth() { return 0; }
double UIManger::activeHeight() { return 0; }

}  // namespace host
