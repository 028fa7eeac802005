#pragma once

#include <any>
#include <functional>
#include <list>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "Framework/Fault.h"
#include "Framework/The.h"
#include "host/Types.h"

namespace game {

// A name on the bus and what travels under it. It is declared once, with the subsystem that raises it;
// names are unique over the whole game.
template <class... Carried>
struct Event {
  std::string name;
};

// A handler may leave out what an event carries: [this] { Hide(); }
template <class... Carried, class Handler>
std::function<void(Carried...)> MakeHandler(Handler handler) {
  if constexpr (std::is_invocable_v<Handler&, Carried...>) {
    return handler;
  } else {
    return [handler = std::move(handler)](Carried...) mutable { handler(); };
  }
}

// The one bus of the game. A broadcast calls the listeners that are there when it begins, in the order
// in which they came; one that is removed before its turn is skipped. A failing listener ends it.
class LuaEventManager {
 public:
  template <class... Carried, class Handler>
  [[nodiscard]] host::Subscription AddListener(const Event<Carried...>& event, Handler handler) {
    std::any& known = listeners_[event.name];
    if (!known.has_value()) known = std::make_shared<Listeners<Carried...>>();
    const auto listeners = Of<Carried...>(event, known);
    const auto listener = std::make_shared<Listener<Carried...>>(MakeHandler<Carried...>(std::move(handler)));
    listeners->push_back(listener);
    return host::Subscription([listener, known = std::weak_ptr(listeners)] {
      listener->gone = true;
      if (const auto left = known.lock()) std::erase(*left, listener);
    });
  }

  // For the next time only, also when whoever asked has gone by then. Back at the login all of it is
  // forgotten.
  template <class... Carried, class Handler>
  void Once(const Event<Carried...>& event, Handler handler) {
    const auto waiting = once_.emplace(once_.end());
    *waiting = AddListener(
        event, [this, waiting, handler = MakeHandler<Carried...>(std::move(handler))](Carried... carried) {
          once_.erase(waiting);
          handler(carried...);
        });
  }
  void ForgetOnce() { once_.clear(); }

  template <class... Carried>
  void Brocast(const Event<Carried...>& event, std::type_identity_t<Carried>... carried) {
    const auto known = listeners_.find(event.name);
    if (known == listeners_.end()) return;
    // A copy: whoever is called may add and remove others and himself.
    for (const auto& listener : std::vector(*Of<Carried...>(event, known->second))) {
      if (!listener->gone) listener->handler(carried...);
    }
  }

 private:
  template <class... Carried>
  struct Listener {
    std::function<void(Carried...)> handler;
    bool gone = false;
  };
  template <class... Carried>
  using Listeners = std::vector<std::shared_ptr<Listener<Carried...>>>;

  template <class... Carried>
  static std::shared_ptr<Listeners<Carried...>> Of(const Event<Carried...>& event, const std::any& known) {
    const auto* listeners = std::any_cast<std::shared_ptr<Listeners<Carried...>>>(&known);
    if (!listeners) throw Fault(event.name + " carries something else");
    return *listeners;
  }

  std::unordered_map<std::string, std::any> listeners_;
  std::list<host::Subscription> once_;
};

}  // namespace game
