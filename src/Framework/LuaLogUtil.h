#pragma once

#include <string_view>

namespace game {

// What of the log reaches the host. Errors always do in practice: nothing switches them off.
struct LuaLogUtil {
  bool LogOn = true;
  bool WarningOn = true;
  bool ErrorOn = true;
};

void Log(std::string_view message);
void LogWarning(std::string_view message);
void LogError(std::string_view message);

}  // namespace game
