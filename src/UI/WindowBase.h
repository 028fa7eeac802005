#pragma once

#include <functional>
#include <string_view>
#include <type_traits>
#include <vector>

#include "Framework/Scope.h"
#include "UI/GuiEventMgr.h"
#include "UI/View.h"
#include "host/Windows.h"

namespace game::ui {

// A list of cells, see List.h.
template <class Cells>
concept IsCells = requires(const Cells& cells, host::Object widget) {
  cells.Of(widget);
};

// A window lives for the whole run; its view is bound anew each time the host loads it. It overrides the
// hooks that it needs. Those of its parts (see Part.h) run before its own.
class WindowBase {
 public:
  virtual ~WindowBase() = default;

  void Load(std::string_view name, host::Object root);
  void Call(Hook hook);
  bool IsCovered() const { return isCovered_; }  // by another window, while it is shown

  // Where the newbie guide points: at a widget by its name, at a cell of it by its place from 1, at a widget
  // of that cell, and so on. None while it is hidden.
  virtual host::Object FindNewbieGuideTarget(const std::vector<std::string>& key);

 protected:
  explicit WindowBase(View& view) : view_(view) {}

  virtual void OnInit() {}  // after each load, the view is bound and its fixed labels are filled
  virtual void Events() {}  // before OnShow: what the window listens to while it is shown
  virtual void OnShow() {}
  virtual void OnHide() {}  // the scope has ended
  virtual void OnDestroy() {}
  virtual void Update() {}    // in every frame; host::FrameTime() tells how long it takes
  virtual void OnStop() {}    // another window covers this one
  virtual void OnResume() {}  // nothing covers it any more
  virtual void OnMaskLayerClick() {}
  virtual void OnAnimationForwardFinished() {}
  virtual void OnAnimationBackwardFinished() {}

  // A touch of its widgets that report this id: a layout names it with event= or press=. Other windows may
  // have the same ids.
  void On(std::string_view id, Handler<host::Object> handler) {
    On(id, host::Press::Click, std::move(handler));
  }
  void On(std::string_view id, host::Press press, Handler<host::Object> handler);

  // A touch within a cell of this list. The function takes the cell and, if it likes, the widget.
  template <class Cells, class Function>
  requires IsCells<Cells>
  void On(std::string_view id, const Cells& cells, Function function) {
    On(id, host::Press::Click, cells, std::move(function));
  }
  template <class Cells, class Function>
  requires IsCells<Cells>
  void On(std::string_view id, host::Press press, const Cells& cells, Function function) {
    On(id, press, [&cells, function = std::move(function)](host::Object widget) {
      auto* cell = cells.Of(widget);
      if (!cell) return;
      if constexpr (std::is_invocable_v<const Function&, decltype(*cell), host::Object>) {
        std::invoke(function, *cell, widget);
      } else {
        std::invoke(function, *cell);
      }
    });
  }
  void Hide() const { host::UIManger::HideUI(view_.owner); }
  void Finish() const { host::UIManger::FinishUIWindow(view_.owner); }  // a screen that is left for good

  Scope scope;  // ends when the window hides

 private:
  View& view_;
  bool isCovered_ = false;
};

// The window of a class that only its own file knows. That file makes it: see Window.h.
template <class Named>
WindowBase& Listed();

}  // namespace game::ui
