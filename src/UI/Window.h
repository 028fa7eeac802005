#pragma once

#include <string_view>

#include "Framework/ClassName.h"
#include "Framework/GuiEventMgr.h"
#include "Framework/Scope.h"
#include "Global/WidgetIds.h"
#include "UI/View.h"
#include "host/Windows.h"

namespace game::ui {

// A window lives for the whole run; its view is bound anew each time the host loads it. It overrides the
// hooks that it needs.
class WindowBase {
 public:
  explicit WindowBase(View& view) : view_(view) {}
  virtual ~WindowBase() = default;

  virtual void OnInit() {}  // after each load, the view is bound and its fixed labels are filled
  virtual void Events() {}  // before OnShow: what the window listens to while it is shown
  virtual void OnShow() {}
  virtual void OnHide() {}  // the scope has ended
  virtual void OnDestroy() {}
  virtual void Update(double /*seconds*/) {}
  virtual void OnStop() {}    // another window covers this one
  virtual void OnResume() {}  // nothing covers it any more
  virtual void OnMaskLayerClick() {}
  virtual void OnAnimationForwardFinished() {}
  virtual void OnAnimationBackwardFinished() {}

  void Load(std::string_view name, host::Object root);
  void Open();
  void Close();

 protected:
  template <class Handler>
  void On(const WidgetId& id, Handler handler) {
    On(id, host::Press::Click, std::move(handler));
  }
  template <class Handler>
  void On(const WidgetId& id, host::Press press, Handler handler) {
    scope.On(WidgetEvent(id.name, press), std::move(handler));
  }
  void Hide() const { host::UIManger::HideUI(name_); }

  Scope scope;  // ends when the window hides

 private:
  View& view_;
  std::string_view name_;
};

template <class ItsView>
class Window : public WindowBase {
 public:
  Window() : WindowBase(view) {}

 protected:
  ItsView view;
};

// Windows are named by their class, of which a declaration is enough.
template <class Named>
host::Object Show() {
  return host::UIManger::ShowUIWindow(ClassName<Named>());
}
template <class Named>
void Hide() {
  host::UIManger::HideUI(ClassName<Named>());
}
template <class Named>
bool IsShown() {
  return host::UIManger::GetUIState(ClassName<Named>()) == host::UIWindowsState::Show;
}

}  // namespace game::ui
