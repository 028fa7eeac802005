#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <tuple>
#include <type_traits>
#include <typeinfo>
#include <unordered_map>
#include <vector>

#include "Framework/The.h"
#include "host/Types.h"

namespace game {

// A name on the bus and what travels under it. It is declared once, with the subsystem that raises it;
// names are unique over the whole game.
template <class... Carried>
struct Event {
  std::string name;
};

// What an event calls. It may leave out what the event carries: [this] { Hide(); }
template <class... Carried>
class Handler : public std::function<void(Carried...)> {
  using Function = std::function<void(Carried...)>;

 public:
  using Function::Function;
  Handler(Function function) : Function(std::move(function)) {}
  template <class Ignorant>
  requires(sizeof...(Carried) > 0 && std::is_invocable_v<Ignorant&>) Handler(Ignorant function)
      : Function(Ignore(std::move(function))) {}

 private:
  static Function Ignore(std::function<void()> function) {
    return [function = std::move(function)](Carried...) { function(); };
  }
};

// The one bus of the game. A broadcast calls the listeners that are there when it begins, in the order
// in which they came; one that is removed before its turn is skipped. A failing listener ends it.
class LuaEventManager {
 public:
  template <class... Carried>
  [[nodiscard]] host::Subscription AddListener(const Event<Carried...>& event,
                                               std::type_identity_t<Handler<Carried...>> handler) {
    return Add(event.name, typeid(All<Carried...>), [handler = std::move(handler)](const void* carried) {
      std::apply(handler, *static_cast<const All<Carried...>*>(carried));
    });
  }

  // For the next time only, also when whoever asked has gone by then. Back at the login all of it is
  // forgotten.
  template <class... Carried>
  void Once(const Event<Carried...>& event, std::type_identity_t<Handler<Carried...>> handler) {
    const auto waiting = once_.emplace(event.name, host::Subscription());
    waiting->second = AddListener(event, [this, waiting, handler = std::move(handler)](Carried... carried) {
      once_.erase(waiting);
      handler(carried...);
    });
  }
  void ForgetOnce() { once_.clear(); }

  template <class... Carried>
  void Brocast(const Event<Carried...>& event, std::type_identity_t<Carried>... carried) {
    const All<Carried...> all(carried...);
    Call(event.name, typeid(all), &all);
  }

 private:
  template <class... Carried>
  using All = std::tuple<Carried&...>;
  using Erased = std::function<void(const void* carried)>;
  struct Listener {
    Erased call;
    bool gone = false;
  };
  struct Listeners {
    const std::type_info* carried;
    std::vector<std::shared_ptr<Listener>> all;
  };
  using Names = std::unordered_map<std::string, Listeners>;

  host::Subscription Add(const std::string& name, const std::type_info& carried, Erased call);
  void Call(const std::string& name, const std::type_info& type, const void* carried);

  // Only those with listeners: many names are made of an object's id. A subscription may outlast the bus.
  std::shared_ptr<Names> names_ = std::make_shared<Names>();
  std::multimap<std::string, host::Subscription> once_;
};

template <class... Carried>
void Brocast(const Event<Carried...>& event, std::type_identity_t<Carried>... carried) {
  The<LuaEventManager>().Brocast(event, carried...);
}

}  // namespace game
