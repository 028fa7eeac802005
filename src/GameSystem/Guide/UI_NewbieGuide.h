#pragma once

#include "host/Objects.h"

namespace game {

class Row;
class UI_NewbieGuide;

// Shows a step of the newbie guide. As long as it is there, only widgets with the target's name report taps;
// all of them do without a target.
void UI_NewbieGuide_Show(const Row& step, host::Object target);

void UI_NewbieGuide_EndTarget();  // as long as the cover stays, no taps pass at all

}  // namespace game
