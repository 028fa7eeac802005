/*
 * Tells listeners by event that a scene has finished loading, passing its name.
 */
#include "Data/SceneDescription.h"

#include "host/Entry.h"

namespace game {

void ParseScene_Analyze_depend(std::string_view scene) {
  The<LuaEventManager>().Brocast(GLOBAL_EVENT_CLIENT::SCENCE_LOAD_FINISH, std::string(scene));
}

}  // namespace game
