/*
 * Writes a card's numbers together with what its equipment changes. GetEquippedStats reads the
 * equipment once, then runs each row of costs and values through shown, which takes the card's own
 * value, derives the bonus from it and hands both to a join function. Costs become one sum, while
 * values keep the two apart.
 */
#include "UI/Soldiers/EquippedStats.h"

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

struct Stat {
  E_PropertyType property;
  bool isWhole;      // the card's own value is rounded up
  int decimals = 0;  // of what equipment gives; 0 rounds it up
};

constexpr Stat costs[] = {{Population, false}, {FightGoldCost, true}, {TreatTime, true, 3}};
// There must be no more rows than the eight places of EquippedStats::values, since transform
// doesn't check the end of its output.
constexpr Stat values[] = {
    {HpMax, true},    {Attack, true},       {AttackSpeed, false, 3},    {AttackDistance, false, 3},
    {Crit, false, 2}, {CoolDown, false, 2}, {DecreaseDamage, false, 2}, {MemberNum, true}};

std::string Sum(double own, double bonus) { return ToText(own + bonus); }

std::string SideBySide(double own, double bonus) {
  if (bonus == 0) return ToText(own);
  return ToText(own) + (bonus > 0 ? "[00ff00]+" : "[ff0000]-") + ToText(std::abs(bonus));
}

}  // namespace

EquippedStats GetEquippedStats(const CardData& card) {
  const EquipProperties equipment = SoldierEquipHelper::GetSoldierEquipsPropInfoByCardUID(card.ItemID);
  const auto shown = [&](std::string (*join)(double own, double bonus)) {
    return [&, join](const Stat& stat) {
      const double value = CardHelper::GetCardProperty(card, stat.property);
      const double own = stat.isWhole ? std::ceil(value) : value;
      const double bonus = SoldierEquipHelper::AddEquipProp(equipment, stat.property, own);
      // Ceil rounds upwards: 4.3 becomes 5, while -0.4 becomes zero, and SideBySide then shows no
      // bonus at all.
      return join(own, stat.decimals ? GetPreciseDecimalN(bonus, stat.decimals) : std::ceil(bonus));
    };
  };
  EquippedStats stats;
  std::ranges::transform(costs, stats.costs.begin(), shown(Sum));
  std::ranges::transform(values, stats.values.begin(), shown(SideBySide));
  return stats;
}

}  // namespace game
