#pragma once

#include <typeinfo>

namespace game {

namespace single {

struct Slot {
  const std::type_info& type;
  void (*destroy)(void* object);
  void* object = nullptr;
  bool gone = false;
};

void Keep(Slot& slot, void* object);  // remembers the order of making
[[noreturn]] void StopBecauseGone(const Slot& slot);

}  // namespace single

// The one instance of a manager, store or window. It is built on first use and lives until
// DropEverything; asking for one that is gone stops the program with its name.
template <class T>
T& The() {
  static single::Slot slot{typeid(T), [](void* object) { delete static_cast<T*>(object); }};
  if (!slot.object) [[unlikely]] {
    if (slot.gone) single::StopBecauseGone(slot);
    single::Keep(slot, new T);
  }
  return *static_cast<T*>(slot.object);
}

// Ends all of them, latest first.
void DropInstances();
// Lets a new run build them again.
void AllowInstances();

}  // namespace game
