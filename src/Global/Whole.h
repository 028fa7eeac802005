#pragma once

#include <algorithm>
#include <cmath>
#include <concepts>
#include <cstdint>

#include "Global/Texts.h"

// Whole numbers that come from outside. They are brought into a range that leaves the game room to add and
// subtract them: up to 10^9 for int, up to 10^15 for std::int64_t.
namespace game {

template <std::signed_integral Type>
constexpr Type wholeLimit = sizeof(Type) > sizeof(int) ? Type(1'000'000'000'000'000) : Type(1'000'000'000);

template <std::signed_integral Type>
Type InRange(Type number) {
  return std::clamp(number, -wholeLimit<Type>, wholeLimit<Type>);
}

// Without the fraction; 0 for what is no number.
template <std::signed_integral Type = int>
Type ToWhole(double number) {
  if (std::isnan(number)) return 0;
  return Type(std::clamp(number, -double(wholeLimit<Type>), double(wholeLimit<Type>)));
}
template <std::signed_integral Type = int>
Type ToWhole(std::string_view text) {
  return ToWhole<Type>(ToNumber(text).value_or(0));
}

}  // namespace game
