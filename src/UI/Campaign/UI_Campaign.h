#pragma once

#include <string>
#include <vector>

#include "host/Objects.h"

namespace game {

// Where the newbie guide points: at a widget by its name, at the n-th chapter of the list (from 1), at
// something in it, or there at the m-th stage. None as long as it can't be seen.
host::Object UI_Campaign_FindNewbieGuideTarget(const std::vector<std::string>& key);

}  // namespace game
