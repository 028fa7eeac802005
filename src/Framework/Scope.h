#pragma once

#include <concepts>
#include <list>
#include <memory>
#include <vector>

#include "Framework/LuaEventManager.h"
#include "Framework/SimpleTimer.h"

namespace game {

// What ends with somebody: listeners, timers and late answers. A window's scope ends when it hides, a
// scene's at its exit.
class Scope {
 public:
  Scope() = default;
  Scope(const Scope&) = delete;
  Scope& operator=(const Scope&) = delete;
  ~Scope() { End(); }

  template <class... Carried>
  void On(const Event<Carried...>& event, std::type_identity_t<Handler<Carried...>> handler) {
    listeners_.push_back(The<LuaEventManager>().AddListener(event, std::move(handler)));
  }

  void After(double seconds, std::function<void()> function, TimeKind kind = TimeKind::Unscaled);

  // An answer for the host that does nothing once the scope has ended.
  template <class Function>
  auto Late(Function function) {
    return [ alive = std::weak_ptr(alive_), function = std::move(function) ](
        auto&&... answer) mutable requires std::invocable<Function&, decltype(answer)...> {
      if (!alive.expired()) function(std::forward<decltype(answer)>(answer)...);
    };
  }

  // Ends all of it. The scope can be used anew.
  void End();

 private:
  std::vector<host::Subscription> listeners_;
  std::list<SimpleTimer> timers_;
  std::shared_ptr<int> alive_ = std::make_shared<int>();
};

}  // namespace game
