#include "host/Device.h"

#include <cstdio>

namespace host::LogUtil {

void Log(std::string_view text) { std::fprintf(stderr, "info: %.*s\n", int(text.size()), text.data()); }
void LogWarning(std::string_view text) { std::fprintf(stderr, "warning: %.*s\n", int(text.size()), text.data()); }
void LogError(std::string_view text) { std::fprintf(stderr, "error: %.*s\n", int(text.size()), text.data()); }

}  // namespace host::LogUtil
