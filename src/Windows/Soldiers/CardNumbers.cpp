/*
 * Turns the properties of a card into the texts of the soldier hub. Two tables, costs and values,
 * say which properties are written, in which order and how they are rounded. The three public
 * functions run through the same tables and differ in what they write: the total, the card's own
 * number beside its equipment's share, or the gain between two states of a card.
 */
#include "Windows/Soldiers/CardNumbers.h"

#include <algorithm>
#include <cmath>
#include <fmt/format.h>

#include "Data/Formulas/CardHelper.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/Labels.h"
#include "Data/PlayerData/CardData.h"
#include "Global/Texts.h"

namespace game {

namespace {

using enum E_PropertyType;

struct Number {
  E_PropertyType property;
  bool isWhole;      // rounded up
  int decimals = 0;  // of what equipment gives; 0 rounds it up
};

// The order here is the order of the texts in CardNumbers. The tables must not outgrow its arrays
// of 3 and 8, because transform writes without checking the end.
constexpr Number costs[] = {{Population, false}, {FightGoldCost, true}, {TreatTime, true, 3}};
constexpr Number values[] = {
    {HpMax, true},    {Attack, true},       {AttackSpeed, false, 3},    {AttackDistance, false, 3},
    {Crit, false, 2}, {CoolDown, false, 2}, {DecreaseDamage, false, 2}, {MemberNum, false}};

std::string Sum(double own, double bonus) { return ToText(own + bonus); }

// The sign is written with the colour, so the bonus itself goes in without one: 20 and -3 give
// "20[ff0000]-3".
std::string SideBySide(double own, double bonus) {
  if (bonus == 0) return ToText(own);
  return ToText(own) + (bonus > 0 ? "[00ff00]+" : "[ff0000]-") + ToText(std::abs(bonus));
}

}  // namespace

CardNumbers GetCardNumbers(const CardData& card) {
  const auto write = [&](const Number& number) {
    const double value = CardHelper::GetProperty(card, number.property);
    return ToText(number.isWhole ? RoundUp(value) : number.decimals ? GetPreciseDecimal(value) : value);
  };
  CardNumbers numbers;
  std::ranges::transform(costs, numbers.costs.begin(), write);
  std::ranges::transform(values, numbers.values.begin(), write);
  return numbers;
}

CardNumbers GetEquippedNumbers(const CardData& card) {
  const EquipProperties equipment = SoldierEquipHelper::GetSoldierEquipsPropInfoByCardUID(card.ItemID);
  // Makes the function that writes one number. It captures join by value, since the parameter is
  // gone by the time the returned lambda runs.
  const auto writer = [&](std::string (*join)(double own, double bonus)) {
    return [&, join](const Number& number) {
      const double value = CardHelper::GetCardProperty(card, number.property);
      // The own value is rounded before the bonus is worked out from it, so the bonus belongs to
      // the number the player sees.
      const double own = number.isWhole ? RoundUp(value) : value;
      const double bonus = SoldierEquipHelper::AddEquipProp(equipment, number.property, own);
      // For TreatTime the own part is whole while the bonus keeps 3 decimals: 12.4 becomes 13, and
      // a bonus of -1.5 makes 11.5 in Sum.
      return join(own, number.decimals ? GetPreciseDecimalN(bonus, number.decimals) : RoundUp(bonus));
    };
  };
  CardNumbers numbers;
  std::ranges::transform(costs, numbers.costs.begin(), writer(Sum));
  std::ranges::transform(values, numbers.values.begin(), writer(SideBySide));
  return numbers;
}

CardNumbers GetGrowingNumbers(const CardData& now, const CardData& then) {
  const auto shown = [](const CardData& card, const Number& number) {
    const double value = CardHelper::GetProperty(card, number.property);
    return number.isWhole ? RoundUp(value) : value;
  };
  // Among the values, this touches just those with 2 decimals, namely Crit, CoolDown and
  // DecreaseDamage.
  const auto rounded = [](const Number& number, double value) {
    return number.decimals == 2 ? GetPreciseDecimal(value) : value;
  };
  CardNumbers numbers;
  std::ranges::transform(costs, numbers.costs.begin(),
                         [&](const Number& number) { return ToText(shown(then, number)); });
  std::ranges::transform(values, numbers.values.begin(), [&](const Number& number) {
    // The gain is the difference of the rounded numbers, so that it adds up on screen. Attack
    // going from 20.2 to 24.6 is shown as 21 and a gain of 4, not 4.4.
    const double value = shown(now, number), gain = rounded(number, shown(then, number) - value);
    return gain == 0 ? ToText(rounded(number, value)) : WithGain(ToText(value), ToText(gain));
  });
  return numbers;
}

std::string WithGain(std::string_view value, std::string_view gain) {
  return fmt::format("{}+[00FF00]{}[-]", value, gain);
}

}  // namespace game
