#pragma once

#include "host/Objects.h"

namespace game {

// The mark that something new waits behind the button.
void ShowRedDot(host::Object button, bool on);

// This tap was refused, and the player hears it.
void GlobalFunction_SetBtnFailSound(host::Object button);

}  // namespace game
