#include "UI/View.h"

#include <fmt/format.h>

#include "Framework/Fault.h"

namespace game::ui {

void View::Bind(host::Object object, std::string_view owner) {
  root = object;
  for (Binding* binding : bindings_) binding->Bind(*this, owner);
}

host::Object Binding::Find(const View& view, std::string_view name, std::string_view kind,
                           std::string_view owner) {
  const host::Object found = view.root.FindChild(name);
  if (!found) Missing(name, kind, owner);
  return found;
}

void Binding::Missing(std::string_view name, std::string_view kind, std::string_view owner) {
  throw Fault(fmt::format("{} has no {} {}", owner, kind, name));
}

}  // namespace game::ui
