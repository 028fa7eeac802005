/*
 * Splits, trims and counts text and converts between text and numbers. ToNumber strips blanks and
 * the sign, then sends hexadecimal text straight to Read and decimal text through ToFraction. Read
 * does the conversion for both and accepts a text only as a whole.
 */
#include "Global/Texts.h"

#include <algorithm>
#include <cerrno>
#include <clocale>
#include <cmath>
#include <cstdlib>
#include <fmt/format.h>

namespace game {

namespace {

// Written in these letters alone: the library also takes blanks and "inf".
std::optional<double> Read(std::string_view text, std::string_view letters) {
  if (text.empty() || text.find_first_not_of(letters) != text.npos) return {};
  std::string whole(text);
  // It expects the decimal point of the device's language.
  if (const auto point = whole.find('.'); point != whole.npos)
    whole.replace(point, 1, std::localeconv()->decimal_point);
  char* end;
  errno = 0;
  const double number = std::strtod(whole.c_str(), &end);
  // ERANGE is also set for tiny numbers that a double still holds with less precision. Those are
  // kept; only an overflow to infinity or a fall to 0 is refused.
  const bool isOutOfRange = errno == ERANGE && (number == 0 || std::isinf(number));
  // The letters alone don't make a number: "1-2" passes the first check, but strtod stops after
  // the 1.
  if (isOutOfRange || end != whole.c_str() + whole.size()) return {};
  return number;
}

}  // namespace

std::vector<std::string> GlobalFunction_String_split(std::string_view text, std::string_view separator) {
  // "\r" stands for a line end of two bytes: "a\r\nb" gives "a" and "b".
  const std::size_t step = separator == "\r" ? 2 : separator.size();
  std::vector<std::string> fields;
  for (std::size_t end; (end = text.find(separator)) != text.npos;) {
    fields.emplace_back(text.substr(0, end));
    // The limit matters when the text ends in "\r" and the step would lead past its end.
    text.remove_prefix(std::min(end + step, text.size()));
  }
  fields.emplace_back(text);
  return fields;
}

std::vector<std::string> GlobalFunction_lua_string_split(std::string_view text, char separator) {
  if (text.empty()) return {""};
  return lua_string_split(text, separator);
}

std::vector<std::string> lua_string_split(std::string_view text, char separator) {
  std::vector<std::string> fields = GlobalFunction_String_split(text, {&separator, 1});
  std::erase(fields, "");
  return fields;
}

std::string_view trim(std::string_view text) {
  constexpr std::string_view white = " \t\n\r\v\f";
  const std::size_t begin = text.find_first_not_of(white);
  if (begin == text.npos) return {};
  // The result points into the given text and must not outlive it.
  return text.substr(begin, text.find_last_not_of(white) - begin + 1);
}

std::size_t GlobalFunction_GetStringLen(std::string_view text) {
  // Every character has one byte that does not continue another.
  return std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; });
}

std::string ToText(double number) {
  // Below this bound a whole number has at most 14 digits and fits into long long. 1e14 itself
  // comes out as "1e+14".
  if (std::abs(number) < 1e14 && number == std::trunc(number)) {
    return fmt::to_string(static_cast<long long>(number));
  }
  return fmt::format("{:.14g}", number);
}

std::optional<double> ToFraction(std::string_view text) {
  // strtod would take a leading plus; one in the exponent, as in "1e+5", is still allowed.
  return text.starts_with('+') ? std::nullopt : Read(text, "0123456789.eE+-");
}

std::optional<double> ToNumber(std::string_view text) {
  text = trim(text);
  const bool negative = text.starts_with('-');
  if (negative || text.starts_with('+')) text.remove_prefix(1);
  // A second sign is refused, or "--5" would be read as -5 and turned into 5.
  if (text.starts_with('-')) return {};
  const bool isHexadecimal = text.starts_with("0x") || text.starts_with("0X");
  // The sign is already gone, so "-0x10" is seen as hexadecimal and gives -16.
  const auto number = isHexadecimal ? Read(text, "0123456789abcdefABCDEFxXpP.+-") : ToFraction(text);
  return number && negative ? -*number : number;
}

}  // namespace game
