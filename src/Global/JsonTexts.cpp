/*
 * Reads JSON without throwing on malformed text and takes single members out of it as text.
 */
#include "Global/JsonTexts.h"

#include <nlohmann/json.hpp>

namespace game {

using nlohmann::json;

std::optional<json> ReadJsonObject(std::string_view text) {
  std::optional<json> object;
  // With exceptions off a failed parse gives a discarded value, which is no object either.
  object.emplace(json::parse(text, nullptr, false));
  if (!object->is_object()) object.reset();
  return object;
}

std::string JsonText(const json& object, const char* name) {
  const auto found = object.find(name);
  if (found == object.end()) return "";
  if (found->is_string()) return found->get<std::string>();
  // The number 12 becomes "12".
  return found->is_number() ? found->dump() : "";
}

}  // namespace game
