#pragma once

#include <cstdint>
#include <string>

#include "Data/Table.h"

namespace game {

enum class E_Value_Type;

// Texts for labels, made from names, numbers and templates.

int QualityColor(int quality);  // 0xRRGGBB; 1 to 5, any other number is white
std::string FormatNameWithQuality(const std::string& name, int quality);  // in that colour
std::string FormatNum(std::int64_t number);  // "1,234,567"; "0" for everything below 1

// Rounded as a text with so many decimals would be: 2.346 gives 2.35.
double GetPreciseDecimalN(double number, int decimals);
double GetPreciseDecimal(double number);  // two decimals
// To a whole number, unless there is no more over than binary fractions leave: 14 percent of 100 are a hair
// more than 14.
double RoundUp(double number);

struct PropertyText {
  std::string text;
  bool isZero;  // as shown
};
PropertyText GetPropertyByFormat(double value, E_Value_Type form);  // "12.5%" or "3.25"

// Fills the places of a text that is written for printf, whatever they ask for: "%s", "%d", "%.1f". A place
// without a value stays empty, and "%%" is a percent sign.
std::string FormatText(std::string_view text, const std::vector<std::string>& values);

// Fills the places of a description: #column& with the row's own cell, #newBuff~column& with one of its buff.
// Values are filled in turn. Throws when there is no such cell, or when a value leads back to its own place.
std::string GlobalFunction_GetPropertyDesc(std::string_view description, const Row& row);

}  // namespace game
