#pragma once

#include "host/Device.h"

namespace game {

// The quality of the device, by which scenes and effects are chosen.
host::DevicePropertyLevel DEVICE_LEVEL();
void LuaMainSetDeviceLevel(int level);
void TakeDeviceLevel();  // from the host, at the start

}  // namespace game
