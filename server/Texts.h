#pragma once

#include <string_view>

#include "Global/Texts.h"

namespace server {

// Players read the texts of others, so these have an end.
constexpr std::size_t longestName = 100, longestLine = 1000;  // characters

inline bool IsLonger(std::string_view text, std::size_t characters) {
  constexpr std::size_t bytesOfACharacter = 4;  // at most; text that is none may have no beginning of any
  return text.size() > bytesOfACharacter * characters || game::GlobalFunction_GetStringLen(text) > characters;
}

}  // namespace server
