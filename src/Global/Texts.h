#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace game {

// Every field between the separators, empty ones too: "a,,b," has four. At "\r" the line feed after it goes
// with it.
std::vector<std::string> GlobalFunction_String_split(std::string_view text, std::string_view separator);
// Without the empty fields. Only for an empty text do the two differ: the first gives one empty field.
std::vector<std::string> GlobalFunction_lua_string_split(std::string_view text, char separator);
std::vector<std::string> lua_string_split(std::string_view text, char separator);

// Without white space at both ends.
std::string_view trim(std::string_view text);

std::size_t GlobalFunction_GetStringLen(std::string_view text);  // in characters, not bytes

// A number as players and messages see it: 14 digits at most, no zeros behind, a whole number without a
// point.
std::string ToText(double number);
// A decimal number as messages have it, without blanks; none when no double can hold it.
std::optional<double> ToFraction(std::string_view text);
// Decimal, or hexadecimal after 0x, with blanks around it. None for anything else, "" and "inf" included.
std::optional<double> ToNumber(std::string_view text);

}  // namespace game
