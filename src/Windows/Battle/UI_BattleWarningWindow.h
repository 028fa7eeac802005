#pragma once

#include "Data/Table.h"

namespace game {

// What the stage has to say, for a second. A second text takes the place of the first, not its time.
void UI_BattleWarningWindow_ShowWarning(const RowId& text);

}  // namespace game
