#pragma once

#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <string_view>

namespace game {

// JSON from outside.

std::optional<nlohmann::json> ReadJsonObject(std::string_view text);  // none for anything else

// A text, or a number as a text; "" for everything else.
std::string JsonText(const nlohmann::json& object, const char* name);

}  // namespace game
