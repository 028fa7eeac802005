/*
 * Fills the settings from the text of settings.json. A text that is no JSON object ends in a
 * Fault, while a single missing or mistyped entry is logged by name and left empty.
 */
#include "Global/Settings.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include "Framework/Fault.h"
#include "Framework/LuaLogUtil.h"

namespace game {

namespace {

using json = nlohmann::ordered_json;

// The parser's own message would quote the file, and with it a password.
json Parse(const std::string& text) try {
  // The last two arguments make the parser throw on errors and skip comments in the file.
  json settings = json::parse(text, nullptr, true, true);
  if (!settings.is_object()) throw Fault("settings.json is no object");
  return settings;
} catch (const json::parse_error& fault) {
  throw Fault(fmt::format("settings.json can't be read from byte {} on", fault.byte));
}

std::string Text(const json& settings, const char* name) {
  const auto found = settings.find(name);
  if (found != settings.end() && found->is_string()) return *found;
  LogError(fmt::format("settings.json has no text {}", name));
  return "";
}

std::vector<Settings::Server> ReadServers(const json& settings, const char* name) {
  std::vector<Settings::Server> servers;
  // A missing list counts as an empty one and is not logged. The ordered JSON type keeps the
  // servers in the order of the file.
  const json list = settings.value(name, json::object());
  if (!list.is_object()) {
    LogError(fmt::format("{} in settings.json is no object", name));
    return servers;
  }
  // A server whose address is no text stays in the list with an empty address.
  for (const auto& [label, address] : list.items()) servers.emplace_back(label, Text(list, label.c_str()));
  return servers;
}

}  // namespace

void Settings::Init(const std::string& text) {
  // Parse throws before a member is touched, so a broken text leaves the earlier settings in
  // place.
  const json settings = Parse(text);
  newsAddress_ = Text(settings, "newsAddress");
  mainServer_ = Text(settings, "mainServer");
  testServers_ = ReadServers(settings, "testServers");
  loginCode_ = Text(settings, "loginCode");
  loginPassword_ = Text(settings, "loginPassword");
}

}  // namespace game
