#pragma once

#include <string_view>

namespace game {

// What of the log reaches the host. Errors always do.
struct LuaLogUtil {
  bool LogOn = true, WarningOn = true;
};

void Log(std::string_view message);
void LogWarning(std::string_view message);
void LogError(std::string_view message);

}  // namespace game
