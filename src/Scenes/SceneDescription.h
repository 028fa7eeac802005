#pragma once

#include <map>
#include <string>

#include "Framework/LuaEventManager.h"
#include "host/Assets.h"

namespace game {

namespace GLOBAL_EVENT_CLIENT {
// The scene of this name is loaded and its objects are in place.
inline const Event<std::string> SCENCE_LOAD_FINISH{"EVENT_CLIENT_SCENCE_LOAD_FINISH"};
}  // namespace GLOBAL_EVENT_CLIENT

struct Bunker {
  host::Vec3 FriendPos{0}, EnemyPos{0};
  bool bUse = false;
};

// What the map tool wrote about the scene that was loaded last.
struct SceneDescription {
  std::string m_strLoadSceneName;
  std::string ParseSceneResource_CameraMoveList;
  std::map<std::string, Bunker> bunkerList;  // by the name of its object
  host::Object o_enemyBase, o_selfBase;
  std::map<std::string, host::Texture2D> m_tableDependT2D;  // of earlier scenes too
};

}  // namespace game
