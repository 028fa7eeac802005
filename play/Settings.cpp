/*
 * Changes one property of the headless device, given its name and a text. ChangeSetting looks the
 * name up in a table of functions, which write to the shared settings or, for the language, to a
 * preference. A function that refuses a text throws a description of what it would take, and
 * ChangeSetting puts the name and the refused text around it.
 */
#include "play/Settings.h"

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <filesystem>
#include <fmt/format.h>
#include <iomanip>
#include <sstream>
#include <stdexcept>
#include <vector>

#include "host/Clock.h"
#include "host/headless/Device.h"

namespace {

using host::headless::settings;

// Returns the position in the list, so the order of the choices matters: "low", "normal", "high"
// become 0, 1, 2.
int Choose(const std::vector<std::string>& choices, const std::string& value) {
  const auto chosen = std::ranges::find(choices, value);
  if (chosen == choices.end()) throw std::runtime_error(fmt::format("one of {}", fmt::join(choices, ", ")));
  return int(chosen - choices.begin());
}

bool ReadSwitch(const std::string& value) { return Choose({"off", "on"}, value) == 1; }

void SetTime(const std::string& value) {
  std::istringstream text(value);
  std::tm time{};
  text >> std::get_time(&time, "%Y-%m-%dT%H:%M:%S");
  if (!text) throw std::runtime_error("a time like 2026-01-31T23:50:00");
  // The time since the start is taken off, so that a clock counting on from startTime reads the
  // given time now. After 5000 ms the new start lies 5 seconds before it. timegm takes the text as
  // UTC, whatever the zone.
  const std::int64_t sinceStart = host::WallClock() - settings().startTime;
  settings().startTime = std::int64_t(timegm(&time)) * 1000 - sinceStart;
}

void SetZone(const std::string& value) {
  if (value.empty() || !std::filesystem::is_regular_file("/usr/share/zoneinfo/" + value))
    throw std::runtime_error("a zone like Europe/Berlin");
  settings().zone = value;
}

void SetResolution(const std::string& value) {
  int width = 0, height = 0;
  // At most five characters for a number keep it within an int; "123456x720" fails because no x
  // follows the fifth. Both numbers are checked before either is stored, so a refused text leaves
  // the old size.
  if (std::sscanf(value.c_str(), "%5dx%5d", &width, &height) != 2 || width <= 0 || height <= 0)
    throw std::runtime_error("a size like 1280x720");
  settings().screenWidth = width;
  settings().screenHeight = height;
}

struct Setting {
  std::string_view name;
  void (*change)(const std::string& value);  // throws what would be a value
};

constexpr Setting all[] = {
    {"time", SetTime},
    {"zone", SetZone},
    {"device",
     [](const std::string& value) {
       settings().deviceLevel = Choose({"low", "normal", "high"}, value);
     }},
    {"resolution", SetResolution},
    {"language",
     [](const std::string& value) {
       // Called for its check alone; the preference keeps the text, not the position.
       Choose({"chn_simp", "english"}, value);
       host::SetPreference("CurrentLanguageType", value);
     }},
    {"isOpenDebug", [](const std::string& value) { settings().isOpenDebug = ReadSwitch(value); }},
    {"isOpenLog", [](const std::string& value) { settings().isOpenLog = ReadSwitch(value); }},
    {"isOpenTestLogin", [](const std::string& value) { settings().isOpenTestLogin = ReadSwitch(value); }},
    {"IsEditor", [](const std::string& value) { settings().isEditor = ReadSwitch(value); }},
    {"STR_CLIENT_VERSION", [](const std::string& value) { settings().clientVersion = value; }},
    {"newsContent", [](const std::string& value) { settings().newsContent = value; }},
};

}  // namespace

void ChangeSetting(std::string_view name, const std::string& value) {
  const auto setting = std::ranges::find(all, name, &Setting::name);
  if (setting == std::end(all)) throw std::runtime_error(fmt::format("no setting is named {}", name));
  try {
    setting->change(value);
  } catch (const std::runtime_error& wanted) {
    // "yes" for isOpenLog gives: isOpenLog wants one of off, on, not "yes".
    throw std::runtime_error(fmt::format("{} wants {}, not {:?}", name, wanted.what(), value));
  }
}
