#pragma once

#include <string>

#include "Framework/LuaEventManager.h"

namespace game {

namespace GLOBAL_EVENT_CLIENT {
// The scene of this name is loaded and its objects are in place.
inline const Event<std::string> SCENCE_LOAD_FINISH{"EVENT_CLIENT_SCENCE_LOAD_FINISH"};
}  // namespace GLOBAL_EVENT_CLIENT

}  // namespace game
