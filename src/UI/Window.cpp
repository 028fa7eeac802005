/*
 * Drives a window's life from the host's calls. Load binds the widgets and then runs OnInit, which
 * can therefore use them. Call starts the listening on show and ends it on hide, and passes each
 * hook to the parts in the view before the window's own method.
 */
#include "UI/Window.h"

#include "host/Entry.h"

namespace game::ui {

void WindowBase::On(const WidgetId& id, host::Press press, Handler<host::Object> handler) {
  scope.On(WidgetEvent(id.name, press), std::move(handler));
}

void WindowBase::Load(std::string_view name, host::Object root) {
  view_.Bind(root, name);
  OnInit();
}

// The window listens before its parts show themselves: a fault in one of them leaves its buttons working.
void WindowBase::Call(Hook hook) {
  if (hook == Hook::OnShow) Events();
  // Without this, the next OnShow would run Events again and add each handler a second time.
  if (hook == Hook::OnHide) scope.End();
  view_.Call(hook);
  switch (hook) {
    case Hook::OnShow: return OnShow();
    case Hook::OnHide: return OnHide();
    case Hook::OnDestroy: return OnDestroy();
    case Hook::OnStop: return OnStop();
    case Hook::OnResume: return OnResume();
    case Hook::OnMaskLayerClick: return OnMaskLayerClick();
    case Hook::OnAnimationForwardFinished: return OnAnimationForwardFinished();
    case Hook::OnAnimationBackwardFinished: return OnAnimationBackwardFinished();
  }
}

void WindowBase::CallUpdate(double seconds) {
  view_.CallUpdate(seconds);
  Update(seconds);
}

}  // namespace game::ui
