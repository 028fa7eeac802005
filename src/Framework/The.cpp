/*
 * Keeps the instances that The built, in the order of making. A login reset walks the list
 * forwards; the shutdown takes it from the back and marks each slot as gone, until AllowInstances
 * clears the marks.
 */
#include "Framework/The.h"

#include <cstdio>
#include <cstdlib>
#include <vector>

namespace game {

namespace single {

namespace {

std::vector<Slot*>& InOrderOfMaking() {
  static std::vector<Slot*> slots;
  return slots;
}

std::vector<Slot*>& Gone() {
  static std::vector<Slot*> slots;
  return slots;
}

}  // namespace

void Keep(Slot& slot, void* object) {
  slot.object = object;
  InOrderOfMaking().push_back(&slot);
}

void StopBecauseGone(const Slot& slot) {
  std::fprintf(stderr, "%.*s was asked for after its end\n", int(slot.name.size()), slot.name.data());
  std::abort();
}

}  // namespace single

void Back2LoginAndReset2OriginData() {
  // A copy, because a reset may build further instances through The, and their push_back would
  // invalidate the iteration.
  const std::vector<single::Slot*> slots = single::InOrderOfMaking();
  for (const single::Slot* slot : slots)
    if (slot->empty) slot->empty(slot->object);
}

void DropInstances() {
  auto& slots = single::InOrderOfMaking();
  while (!slots.empty()) {
    // Popped before it is destroyed: a destructor may build another instance, which then lands at
    // the back and is ended by this loop too.
    single::Slot& slot = *slots.back();
    slots.pop_back();
    slot.destroy(slot.object);
    slot.object = nullptr;
    slot.gone = true;
    single::Gone().push_back(&slot);
  }
}

void AllowInstances() {
  for (single::Slot* slot : single::Gone()) slot->gone = false;
  single::Gone().clear();
}

}  // namespace game
