#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Framework/LuaEventManager.h"
#include "host/Assets.h"

namespace game {

namespace GLOBAL_EVENT_CLIENT {
// The scene of this name is loaded and its objects are in place.
inline const Event<std::string> SCENCE_LOAD_FINISH{"EVENT_CLIENT_SCENCE_LOAD_FINISH"};
}  // namespace GLOBAL_EVENT_CLIENT

struct Bunker {
  std::string name;
  host::Vec3 FriendPos{0}, EnemyPos{0};
  bool bUse = false;
};

// Counts down in a battle and then acts on it. Names are empty and times absent where there is none.
struct StageTimer {
  struct Target {
    int Type = 0;  // 0 opens a counter or pauses a spawn point, 1 closes it
    std::string Name;
  };
  struct GeneralSkill {
    std::string ID;
    host::Vec3 position{0};
  };
  enum class DecidedBy { EnemyBase, OwnBase };

  std::string name;
  host::Object sprite;
  double TotalTime = 0;                   // seconds
  std::optional<double> OpenByStartTime;  // seconds after the battle's start
  std::string OpenByTriggerName, OpenByCounterName, OpenByDeadBuildingName;
  std::optional<DecidedBy> AffectGameOver;  // ends the battle
  std::optional<Target> AffectCounterName, AffectBornPointName;
  std::optional<GeneralSkill> AffectGeneralSkill;
};

// What the map tool wrote about the scene that was loaded last.
struct SceneDescription {
  std::string m_strLoadSceneName;  // also set ahead by who chooses a battle
  std::string ParseSceneResource_CameraMoveList;
  std::vector<StageTimer> TimerInfo;
  std::vector<Bunker> bunkerList;
  host::Object o_enemyBase, o_selfBase;
  std::map<std::string, host::Texture2D> m_tableDependT2D;  // of earlier scenes too
};

}  // namespace game
