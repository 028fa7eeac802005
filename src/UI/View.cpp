/*
 * Ties the members of a view to the host's widgets. Bind fills the fixed labels and passes on to
 * BindWithin, which sets root and owner first, because each Binding looks itself up below root and
 * names the owner in a fault. Missing throws, so the first absent widget ends the binding.
 */
#include "UI/View.h"

#include <fmt/format.h>

#include "Data/ConfigData/TextConfigData.h"
#include "Framework/Fault.h"

namespace game::ui {

void View::Bind(host::Object object, std::string_view itsOwner) {
  FillFixedLabels(object);
  BindWithin(object, itsOwner);
}

void View::BindWithin(host::Object object, std::string_view itsOwner) {
  root = object;
  // This is a view of the name, not a copy: the characters must stay alive as long as owner is
  // read.
  owner = itsOwner;
  // Parts and lists come last: what they add could bear the name of a widget.
  for (Binding* widget : widgets_) widget->Bind();
  for (Live* live : live_) live->Bind();
}

void View::Call(Hook hook) {
  for (Live* live : live_) live->Call(hook);
}

// Climbs the parents until root or the top: root itself counts as held, and a widget outside ends
// at null.
bool View::Holds(host::Object widget) const {
  while (widget && widget != root) widget = widget.GetParent();
  return bool(widget);
}

void FillFixedLabels(const host::Object& root) {
  for (const auto& fixed : root.FindAllChildWithComponent<host::UILabelTextIDConfig>())
    fixed.GetComponent<host::Label>().SetText(GetText(fixed.GetTextId()));
}

host::Object Binding::Find(std::string_view name, std::string_view kind) const {
  if (name.empty()) return in_.root;
  const bool isPath = name.find('/') != name.npos;
  const host::Object found = isPath ? in_.root.ChildAt(name) : in_.root.FindChild(name);
  if (!found) Missing(name, kind);
  return found;
}

void Binding::Missing(std::string_view name, std::string_view kind) const {
  throw Fault(fmt::format("{} has no {} {}", in_.owner, kind, name.empty() ? in_.root.Name() : name));
}

}  // namespace game::ui
