/*
 * Builds label texts: colour tags, grouped and rounded numbers, and two kinds of template.
 * FormatText takes its values in order from a list, while GlobalFunction_GetPropertyDesc looks
 * each one up by column name through Fill and PlaceValue. No state outlives a call.
 */
#include "Data/Labels.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/BuffConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Framework/Fault.h"
#include "Framework/Find.h"
#include "Framework/The.h"

namespace game {

namespace {

std::string OtherTableValue(const Row& row, std::string_view table, const std::string& field) {
  // A place that names another table reads as "0" instead of failing.
  if (table != "newBuff") return "0";
  const Row buff = The<BuffConfigData>().Find(row.Text("buffID"));
  if (!buff || !buff.Has(field)) throw Fault("newBuff表中[" + field + "]属性不存在");
  return buff.Text(field);
}

std::string PlaceValue(const Row& row, const std::string& place) {
  const std::size_t wave = place.find('~');
  if (wave != place.npos) return OtherTableValue(row, place.substr(0, wave), place.substr(wave + 1));
  if (!row.Has(place)) throw Fault(place + "属性不存在");
  return row.Text(place);
}

// Values may hold places themselves, hence the recursion, which keeps the outer row even for text
// from a buff. open lists the places being filled: if #a& holds #b& and that holds #a&, the second
// #a& throws. The same place twice side by side is fine, because each is popped when done.
std::string Fill(std::string_view text, const Row& row, std::vector<std::string>& open) {
  std::string filled;
  for (std::size_t begin, end; (begin = text.find('#')) != text.npos; text.remove_prefix(end + 1)) {
    end = text.find('&', begin);
    // A # without a closing & stays as written, with all that follows it.
    if (end == text.npos) break;
    filled += text.substr(0, begin);
    const std::string place(text.substr(begin + 1, end - begin - 1));
    if (Contains(open, place)) throw Fault("#" + place + "& leads back to itself");
    open.push_back(place);
    filled += Fill(PlaceValue(row, place), row, open);
    open.pop_back();
  }
  return filled += text;
}

}  // namespace

int QualityColor(int quality) {
  constexpr int colors[] = {0xffffff, 0x077828, 0x153b8a, 0x5a1386, 0xea7f00};
  return colors[quality >= 1 && quality <= 5 ? quality - 1 : 0];
}

std::string FormatNameWithQuality(const std::string& name, int quality) {
  return fmt::format("[{:06x}]{}[-]", QualityColor(quality), name);
}

std::string FormatNum(std::int64_t number) {
  std::string text = std::to_string(std::max<std::int64_t>(number, 0));
  // Works leftwards in steps of three: 1234567 becomes 1234,567 and then 1,234,567.
  for (std::size_t at = text.size(); at > 3;) text.insert(at -= 3, ",");
  return text;
}

double GetPreciseDecimalN(double number, int decimals) {
  return ToNumber(fmt::format("{:.{}f}", number, decimals)).value_or(0);
}

double GetPreciseDecimal(double number) { return GetPreciseDecimalN(number, 2); }

double RoundUp(double number) {
  constexpr double rest = 5e-7;
  // 14.0000000001 less this margin goes up to 14, while 14.1 goes to 15.
  return std::ceil(number - rest);
}

PropertyText GetPropertyByFormat(double value, E_Value_Type form) {
  const bool percent = form == E_Value_Type::Percent;
  const double shown = percent ? GetPreciseDecimalN(value * 100, 1) : GetPreciseDecimal(value);
  // Zero is tested after rounding: 0.0004 as a percentage is 0.04, which one decimal makes 0, so
  // isZero is true.
  return {ToText(shown) + (percent ? "%" : ""), shown == 0};
}

std::string FormatText(std::string_view text, const std::vector<std::string>& values) {
  std::string filled;
  auto value = values.begin();
  for (std::size_t sign; (sign = text.find('%')) != text.npos;) {
    filled += text.substr(0, sign);
    text.remove_prefix(sign + 1);
    // Skips flags, width and precision: for "%.1f" it stops at the f. In "5% off" it stops at the
    // blank, which is no conversion, so the sign is kept.
    const std::size_t kind = std::min(text.find_first_not_of("-+.0123456789"), text.size());
    const std::string_view asked = text.substr(kind, 1);
    if (!asked.empty() && std::string_view("sdiufgcxq").find(asked) != text.npos) {
      if (value != values.end()) filled += *value++;
      text.remove_prefix(kind + 1);
    } else {
      filled += '%';  // itself, written once or twice
      if (text.starts_with('%')) text.remove_prefix(1);
    }
  }
  return filled += text;
}

std::string GlobalFunction_GetPropertyDesc(std::string_view description, const Row& row) {
  std::vector<std::string> open;
  return Fill(description, row, open);
}

}  // namespace game
