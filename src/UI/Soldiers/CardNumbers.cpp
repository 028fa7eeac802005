/*
 * Turns a card's properties into label texts, either bare or with the effect of its equipment. The
 * tables costs and values say which properties are written and how each is rounded, and
 * std::ranges::transform writes one text per row. GetEquippedNumbers fetches the equipment once
 * and joins it to costs as a sum and to values as a coloured addition.
 */
#include "UI/Soldiers/CardNumbers.h"

#include <algorithm>
#include <cmath>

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

// The row order is the order of the texts, so a moved row ends up at another place in the result.
constexpr Number costs[] = {{Population, false}, {FightGoldCost, true}, {TreatTime, true, 3}};
constexpr Number values[] = {
    {HpMax, true},    {Attack, true},       {AttackSpeed, false, 3},    {AttackDistance, false, 3},
    {Crit, false, 2}, {CoolDown, false, 2}, {DecreaseDamage, false, 2}, {MemberNum, true}};

std::string Sum(double own, double bonus) { return ToText(own + bonus); }

std::string SideBySide(double own, double bonus) {
  if (bonus == 0) return ToText(own);
  // The sign is written by hand, so abs keeps a loss from showing two: 3 with -0.5 gives
  // "3[ff0000]-0.5".
  return ToText(own) + (bonus > 0 ? "[00ff00]+" : "[ff0000]-") + ToText(std::abs(bonus));
}

}  // namespace

CardNumbers GetCardNumbers(const CardData& card) {
  const auto write = [&](const Number& number) {
    const double value = CardHelper::GetProperty(card, number.property);
    return ToText(number.isWhole ? std::ceil(value) : GetPreciseDecimal(value));
  };
  CardNumbers numbers;
  std::ranges::transform(costs, numbers.costs.begin(), write);
  std::ranges::transform(values, numbers.values.begin(), write);
  return numbers;
}

CardNumbers GetEquippedNumbers(const CardData& card) {
  const EquipProperties equipment = SoldierEquipHelper::GetSoldierEquipsPropInfoByCardUID(card.ItemID);
  const auto writer = [&](std::string (*join)(double own, double bonus)) {
    return [&, join](const Number& number) {
      const double value = CardHelper::GetCardProperty(card, number.property);
      const double own = number.isWhole ? std::ceil(value) : value;
      // The bonus is worked out from the rounded value, so 99.2 of a whole property counts as 100.
      const double bonus = SoldierEquipHelper::AddEquipProp(equipment, number.property, own);
      return join(own, number.decimals ? GetPreciseDecimalN(bonus, number.decimals) : std::ceil(bonus));
    };
  };
  CardNumbers numbers;
  std::ranges::transform(costs, numbers.costs.begin(), writer(Sum));
  std::ranges::transform(values, numbers.values.begin(), writer(SideBySide));
  return numbers;
}

}  // namespace game
