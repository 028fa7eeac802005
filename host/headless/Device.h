#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "host/Device.h"

namespace host::headless {

// The device on which the game runs. It outlives the game.
struct Settings {
  int deviceLevel = 2;
  int screenWidth = 1920, screenHeight = 1080;
  std::int64_t startTime = 1767268800000;  // 2026-01-01T12:00:00 UTC, in milliseconds
  std::string zone = "UTC";
  bool isOpenDebug = false, isOpenLog = true, isOpenTestLogin = true, isEditor = false;
  std::string clientVersion = "1.0", newsContent;
  bool isMusicMute = false, isSoundMute = false;
  std::map<std::string, std::string, std::less<>> preferences;
};
Settings& settings();
void NewDevice();  // with the first settings, nothing stored and an empty journal

struct LogLine {
  enum class Level { Info, Warning, Error } level;
  std::string text;
};
const std::vector<LogLine>& LogLines();  // since the start of the game
void PrintLog(bool on);                  // to standard error, at first on
void PrintOnlyErrors();

}  // namespace host::headless
