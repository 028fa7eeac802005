#pragma once

#include <string_view>

namespace host {

namespace LogUtil {
void Log(std::string_view text);
void LogWarning(std::string_view text);
void LogError(std::string_view text);
}  // namespace LogUtil

}  // namespace host
