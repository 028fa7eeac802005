#pragma once

// The texts that code shows, by name.
namespace game::TextConfigMapping {

inline constexpr const char* QuitApp = "20000212";

}  // namespace game::TextConfigMapping
