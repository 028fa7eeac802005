/*
 * Keeps one device level for the game, taken from the host or set by number.
 */
#include "Global/DeviceLevel.h"

#include "Framework/The.h"

namespace game {

namespace {
struct Quality {
  host::DevicePropertyLevel level{};
};
}  // namespace

host::DevicePropertyLevel DEVICE_LEVEL() { return The<Quality>().level; }

void LuaMainSetDeviceLevel(int level) {
  host::SetDevicePropertyLevel(level);
  // Other numbers reach the host too, but leave the kept level unchanged.
  if (level >= 0 && level <= 2) The<Quality>().level = host::DevicePropertyLevel(level);
}

void TakeDeviceLevel() { The<Quality>().level = host::DeviceLevel(); }

}  // namespace game
