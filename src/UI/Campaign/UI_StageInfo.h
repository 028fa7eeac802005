#pragma once

#include <string>

#include "host/Objects.h"

namespace game {

// Where the newbie guide points. None as long as the widget moves.
host::Object UI_StageInfo_FindNewbieGuideTarget(const std::string& widget);

}  // namespace game
