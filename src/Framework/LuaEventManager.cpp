/*
 * Keeps the listeners of each event name with the type they expect, and calls them in order. Add
 * and Call both compare types first, because the carried values travel as a bare pointer that the
 * listener casts back.
 */
#include "Framework/LuaEventManager.h"

#include "Framework/Fault.h"

namespace game {

namespace {

void Check(const std::string& name, const std::type_info& known, const std::type_info& carried) {
  if (known != carried) throw Fault(name + " carries something else");
}

}  // namespace

host::Subscription LuaEventManager::Add(const std::string& name, const std::type_info& carried, Erased call) {
  Listeners& listeners = names_->try_emplace(name, &carried).first->second;
  Check(name, *listeners.carried, carried);
  const auto listener = std::make_shared<Listener>(std::move(call));
  listeners.all.push_back(listener);
  return host::Subscription([name, listener, known = std::weak_ptr(names_)] {
    // Tells a broadcast that is already running on its copy to skip this listener.
    listener->gone = true;
    const auto names = known.lock();
    if (!names) return;
    const auto left = names->find(name);
    std::erase(left->second.all, listener);
    if (left->second.all.empty()) names->erase(left);
  });
}

void LuaEventManager::Call(const std::string& name, const std::type_info& type, const void* carried) {
  const auto known = names_->find(name);
  if (known == names_->end()) return;
  Check(name, *known->second.carried, type);
  try {
    // A copy: whoever is called may add and remove others and himself.
    for (const auto& listener : std::vector(known->second.all)) {
      // The copy shares ownership, so a listener that removes itself, as those of Once do, lives
      // until its call returns.
      if (!listener->gone) listener->call(carried);
    }
  } catch (...) {
    // Drops those waiting under this name that the failed broadcast never reached.
    once_.erase(name);  // what was awaited is here all the same
    throw;
  }
}

}  // namespace game
