/*
 * Passes messages on to the host's log, plain ones and warnings only while their switch in the
 * shared LuaLogUtil is on.
 */
#include "Framework/LuaLogUtil.h"

#include "Framework/The.h"
#include "host/Device.h"

namespace game {

void Log(std::string_view message) {
  if (The<LuaLogUtil>().LogOn) host::LogUtil::Log(message);
}

void LogWarning(std::string_view message) {
  if (The<LuaLogUtil>().WarningOn) host::LogUtil::LogWarning(message);
}

void LogError(std::string_view message) { host::LogUtil::LogError(message); }

}  // namespace game
