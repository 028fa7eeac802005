#include "UI/Window.h"

#include "Data/ConfigData/TextConfigData.h"

namespace game::ui {

namespace {

void FillFixedLabels(const host::Object& root) {
  for (const auto& fixed : root.FindAllChildWithComponent<host::UILabelTextIDConfig>())
    fixed.GetComponent<host::Label>().SetText(GetText(fixed.GetTextId()));
}

}  // namespace

void WindowBase::On(const WidgetId& id, host::Press press, Handler<host::Object> handler) {
  scope.On(WidgetEvent(id.name, press), std::move(handler));
}

void WindowBase::Load(std::string_view name, host::Object root) {
  name_ = name;
  view_.Bind(root, name);
  FillFixedLabels(root);
  OnInit();
}

void WindowBase::Open() {
  Events();
  OnShow();
}

void WindowBase::Close() {
  scope.End();
  OnHide();
}

}  // namespace game::ui
