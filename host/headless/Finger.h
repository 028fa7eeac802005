#pragma once

#include <string>

#include "host/Objects.h"

// What a finger does on the glass.
namespace host::headless {

// Why a finger can't reach the widget now: hidden, disabled, covered; empty when it can.
std::string WhyUntouchable(const Object& widget);

void Tap(const Object& widget);

}  // namespace host::headless
