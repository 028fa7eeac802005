/*
 * Carries the host's calls into a window and its parts. After Load has bound the view, Call turns
 * each Hook into the matching virtual method, while touches arrive through handlers registered in
 * scope. FindNewbieGuideTarget walks the same bound view to find a widget by its key.
 */
#include "UI/WindowBase.h"

#include "Global/Whole.h"
#include "UI/CellList.h"
#include "host/Entry.h"

namespace game::ui {

void WindowBase::On(std::string_view id, host::Press press, Handler<host::Object> handler) {
  scope.On(WidgetEvent(id, press), [this, handler = std::move(handler)](host::Object widget) {
    if (view_.Holds(widget)) handler(widget);
  });
}

void WindowBase::Load(std::string_view name, host::Object root) {
  view_.Bind(root, name);
  OnInit();
}

// The window listens before its parts show themselves: a fault in one of them leaves its buttons working.
void WindowBase::Call(Hook hook) {
  // Set before any hook runs, so IsCovered already has the new state inside them.
  if (hook == Hook::OnShow || hook == Hook::OnResume) isCovered_ = false;
  if (hook == Hook::OnStop) isCovered_ = true;
  if (hook == Hook::OnShow) Events();
  if (hook == Hook::OnHide) scope.End();
  view_.Call(hook);
  switch (hook) {
    case Hook::OnShow: return OnShow();
    case Hook::Update: return Update();
    case Hook::OnHide: return OnHide();
    case Hook::OnDestroy: return OnDestroy();
    case Hook::OnStop: return OnStop();
    case Hook::OnResume: return OnResume();
    case Hook::OnMaskLayerClick: return OnMaskLayerClick();
    case Hook::OnAnimationForwardFinished: return OnAnimationForwardFinished();
    case Hook::OnAnimationBackwardFinished: return OnAnimationBackwardFinished();
  }
}

host::Object WindowBase::FindNewbieGuideTarget(const std::vector<std::string>& key) {
  host::Object found = view_.root;
  for (std::size_t i = 0; i < key.size(); ++i) {
    // Even places are names and odd ones are cells: {"list", "3", "button"} finds list, takes its
    // cell of index 2, then button in that cell. The max keeps a place of 0 or less from giving a
    // negative index.
    found = i % 2 == 0 ? found.FindChild(key[i]) : ShownCell(found, std::max(ToWhole(key[i]), 1) - 1);
  }
  return found.IsActiveInHierarchy() ? found : host::Object();
}

}  // namespace game::ui
