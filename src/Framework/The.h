#pragma once

#include <type_traits>

#include "Framework/ClassName.h"

namespace game {

// What holds things of an account says so by this base. Only data: it becomes as new with each login, or what
// its own ResetData leaves.
class OfAccount {};

namespace single {

struct Slot {
  std::string_view name;
  void (*destroy)(void* object);
  void (*empty)(void* object);  // null for what belongs to no account
  void* object = nullptr;
  bool gone = false;
};

void Keep(Slot& slot, void* object);  // remembers the order of making
[[noreturn]] void StopBecauseGone(const Slot& slot);

template <class T>
void Empty(void* object) {
  T& store = *static_cast<T*>(object);
  if constexpr (requires { store.ResetData(); }) {
    store.ResetData();
  } else {
    store = {};
  }
}

template <class T>
constexpr auto EmptyOf() -> void (*)(void*) {
  if constexpr (std::is_base_of_v<OfAccount, T>) return Empty<T>;
  return nullptr;
}

}  // namespace single

// The one instance of a manager, store or window. It is built on first use and lives until
// DropEverything; asking for one that is gone stops the program with its name.
template <class T>
T& The() {
  static single::Slot slot{ClassName<T>(), [](void* object) { delete static_cast<T*>(object); },
                           single::EmptyOf<T>()};
  if (!slot.object) [[unlikely]] {
    if (slot.gone) single::StopBecauseGone(slot);
    single::Keep(slot, new T);
  }
  return *static_cast<T*>(slot.object);
}

// Empties everything that the game holds of an account, as its login goes out and when the game is back at
// the login.
void Back2LoginAndReset2OriginData();

// Ends all of them, latest first.
void DropInstances();
// Lets a new run build them again.
void AllowInstances();

}  // namespace game
