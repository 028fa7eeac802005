#pragma once

#include "host/Screen.h"

namespace game {

// One frame of a flight that begins steep and flattens towards its target. True once it has arrived.
bool SetEffectFlyParabola(host::Object effect, const host::Vec3& start, const host::Vec3& target,
                          double speed, double elevation);

// Moves an object to the finger: in the camera's world, or without a camera on a screen whose middle is 0.
void GlobalFunction_SetObjToMousePos(host::Object object, host::Camera camera);

}  // namespace game
