#pragma once

#include "host/Objects.h"

namespace host::headless {

bool IsWidget(const Object& thing);  // of the screen, not of the scene

}  // namespace host::headless
