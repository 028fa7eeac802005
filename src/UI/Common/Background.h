#pragma once

#include "host/Widgets.h"

namespace game {

// Lets a widget cover the screen at the proportions for which backgrounds are drawn.
void BackgroundMakePixelPerfect(host::Widget background);
// The same for one that is drawn in two halves, its children "BgLeft" and "BgRight".
void BackgroundMakePixelPerfectByTwo(host::Widget background);

}  // namespace game
