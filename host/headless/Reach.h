#pragma once

#include <string>

#include "host/Objects.h"

namespace host::headless {

bool IsWidget(const Object& thing);               // of the screen, not of the scene
std::string FindWhatCovers(const Object& thing);  // the name of a window or widget; empty for none

}  // namespace host::headless
