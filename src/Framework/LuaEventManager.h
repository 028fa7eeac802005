#pragma once

#include <algorithm>
#include <functional>
#include <list>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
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
    const auto& listeners = Find<Carried...>(event.name);
    auto listener = std::make_shared<Listener<Carried...>>(MakeHandler<Carried...>(std::move(handler)));
    listeners->all.push_back(listener);
    return host::Subscription([listener, known = std::weak_ptr(listeners)] {
      listener->gone = true;
      if (const auto left = known.lock()) left->Tidy();
    });
  }

  // For the next time only, also when whoever asked has gone by then. Back at the login all of it is
  // forgotten.
  template <class... Carried, class Handler>
  void Once(const Event<Carried...>& event, Handler handler) {
    const auto waiting = _once.emplace(_once.end());
    *waiting = AddListener(
        event, [this, waiting, handler = MakeHandler<Carried...>(std::move(handler))](Carried... carried) {
          _once.erase(waiting);
          handler(carried...);
        });
  }
  void ForgetOnce() { _once.clear(); }

  template <class... Carried>
  void Brocast(const Event<Carried...>& event, std::type_identity_t<Carried>... carried) {
    const auto known = _listeners.find(event.name);
    if (known == _listeners.end()) return;
    const auto listeners = Cast<Carried...>(event.name, known->second);
    const Running running(*listeners);
    const std::size_t present = listeners->all.size();
    for (std::size_t i = 0; i < present; ++i) {
      Listener<Carried...>& listener = *listeners->all[i];
      if (!listener.gone) listener.handler(carried...);
    }
  }

 private:
  template <class... Carried>
  struct Listener {
    std::function<void(Carried...)> handler;
    bool gone = false;
  };

  // Nothing is taken out of the list while it runs.
  struct ListenersBase {
    const std::type_info* carried = nullptr;
    int running = 0;
    bool untidy = false;  // somebody left while it ran
    virtual ~ListenersBase() = default;
    virtual void Tidy() = 0;
  };
  template <class... Carried>
  struct Listeners : ListenersBase {
    std::vector<std::shared_ptr<Listener<Carried...>>> all;
    void Tidy() override {
      this->untidy = this->running > 0;
      if (!this->untidy) std::erase_if(all, [](const auto& listener) { return listener->gone; });
    }
  };
  struct Running {
    explicit Running(ListenersBase& listeners) : listeners(listeners) { ++listeners.running; }
    ~Running() {
      if (--listeners.running == 0 && listeners.untidy) listeners.Tidy();
    }
    ListenersBase& listeners;
  };

  template <class... Carried>
  std::shared_ptr<Listeners<Carried...>> Find(const std::string& name) {
    std::shared_ptr<ListenersBase>& known = _listeners[name];
    if (!known) {
      known = std::make_shared<Listeners<Carried...>>();
      known->carried = &typeid(void(Carried...));
    }
    return Cast<Carried...>(name, known);
  }

  template <class... Carried>
  static std::shared_ptr<Listeners<Carried...>> Cast(const std::string& name,
                                                     const std::shared_ptr<ListenersBase>& known) {
    if (*known->carried != typeid(void(Carried...))) throw Fault(name + " carries something else");
    return std::static_pointer_cast<Listeners<Carried...>>(known);
  }

  std::unordered_map<std::string, std::shared_ptr<ListenersBase>> _listeners;
  std::list<host::Subscription> _once;
};

}  // namespace game
