#pragma once

#include <string>

#include "host/Objects.h"

namespace host::headless {

bool IsWidget(const Object& thing);                             // of the screen, not of the scene
[[nodiscard]] std::string WhyUntouchable(const Object& thing);  // empty when a finger can touch it
std::string FindWhatCovers(const Object& thing);  // the name of a window or widget; empty for none

}  // namespace host::headless
