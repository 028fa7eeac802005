/*
 * Plays the device for the game: it keeps the log, answers queries from one shared Settings object
 * and notes requests such as Quit in the journal instead of carrying them out. Setters write to
 * the same Settings, so a change shows at the next query and lasts until NewDevice puts back the
 * first values.
 */
#include "host/Device.h"

#include <cstdio>
#include <optional>
#include <utility>

#include "host/headless/Device.h"
#include "host/headless/Journal.h"
#include "host/headless/Platform.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {
std::vector<LogLine> lines;
std::optional printedFrom = LogLine::Level::Info;

// Keeps every line, printed or not. The levels are ordered, so those from printedFrom upwards are
// printed; without a value there, none is.
void WriteLog(LogLine::Level level, std::string_view text) {
  constexpr const char* names[] = {"info", "warning", "error"};
  lines.push_back({level, std::string(text)});
  // A string_view needn't end in a zero byte, so its length is passed along.
  if (printedFrom && level >= *printedFrom)
    std::fprintf(stderr, "%s: %.*s\n", names[int(level)], int(text.size()), text.data());
}
}  // namespace

Settings& settings() {
  static Settings settings;
  return settings;
}

// The log isn't touched; StartLog clears that.
void NewDevice() {
  settings() = {};
  platform() = {};
  TakeJournal();
}

const std::vector<LogLine>& LogLines() { return lines; }
void StartLog() { lines.clear(); }
void PrintLog(bool on) { printedFrom = on ? std::optional(LogLine::Level::Info) : std::nullopt; }
void PrintOnlyErrors() { printedFrom = LogLine::Level::Error; }

}  // namespace headless

using headless::Journal;
using headless::LogLine;
using headless::settings;

void LogUtil::Log(std::string_view text) { headless::WriteLog(LogLine::Level::Info, text); }
void LogUtil::LogWarning(std::string_view text) { headless::WriteLog(LogLine::Level::Warning, text); }
void LogUtil::LogError(std::string_view text) { headless::WriteLog(LogLine::Level::Error, text); }

DevicePropertyLevel DeviceLevel() { return DevicePropertyLevel(settings().deviceLevel); }
void SetDevicePropertyLevel(int level) { settings().deviceLevel = level; }

bool isOpenDebug() { return settings().isOpenDebug; }
bool isOpenLog() { return settings().isOpenLog; }
bool isOpenTestLogin() { return settings().isOpenTestLogin; }
bool IsEditor() { return settings().isEditor; }
std::string STR_CLIENT_VERSION() { return settings().clientVersion; }
std::string newsContent() { return settings().newsContent; }

void Quit() { Journal(__func__); }

bool HasPreference(std::string_view key) { return settings().preferences.contains(key); }
// A missing key and a stored empty text give the same result; HasPreference tells them apart.
std::string GetPreference(std::string_view key) {
  const auto found = settings().preferences.find(key);
  return found == settings().preferences.end() ? "" : found->second;
}
void SetPreference(std::string_view key, std::string_view value) {
  settings().preferences.insert_or_assign(std::string(key), std::string(value));
}
// Numbers are stored as text, so 0.5 is read back as "0.5".
void SetPreference(std::string_view key, double value) { SetPreference(key, fmt::to_string(value)); }

void SimpleLoading::DestroySimpleLoading() { Journal(__func__); }

}  // namespace host
