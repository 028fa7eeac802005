#pragma once

#include "Data/Table.h"
#include "host/Widgets.h"

namespace game {

// Puts a picture on a widget.
void SetIcon(host::Sprite widget, const IconPair& icon);

}  // namespace game
