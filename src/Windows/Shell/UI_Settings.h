#pragma once

#include "Framework/LuaEventManager.h"

namespace game {

namespace GLOBAL_EVENT_CLIENT {
inline const Event<> LOG_OUT{"LOG_OUT"};  // the player wants to
}

}  // namespace game
