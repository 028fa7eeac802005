#include "Framework/LuaEventManager.h"

#include "Framework/Fault.h"

namespace game {

namespace {

void Check(const std::string& name, const std::type_info& known, const std::type_info& carried) {
  if (known != carried) throw Fault(name + " carries something else");
}

}  // namespace

host::Subscription LuaEventManager::Add(const std::string& name, const std::type_info& carried, Erased call) {
  std::shared_ptr<Listeners>& listeners = listeners_[name];
  if (!listeners) listeners = std::make_shared<Listeners>(&carried);
  Check(name, *listeners->carried, carried);
  const auto listener = std::make_shared<Listener>(std::move(call));
  listeners->all.push_back(listener);
  return host::Subscription([listener, known = std::weak_ptr(listeners)] {
    listener->gone = true;
    if (const auto left = known.lock()) std::erase(left->all, listener);
  });
}

void LuaEventManager::Call(const std::string& name, const std::type_info& type, const void* carried) {
  const auto known = listeners_.find(name);
  if (known == listeners_.end()) return;
  Check(name, *known->second->carried, type);
  // A copy: whoever is called may add and remove others and himself.
  for (const auto& listener : std::vector(known->second->all)) {
    if (!listener->gone) listener->call(carried);
  }
}

}  // namespace game
