/*
 * Condenses the values of a card's soldiers into one figure. SoldierHelper supplies the value of a
 * single kind, and the code here decides whether the first kind speaks for the card or all kinds
 * are summed. GetProperty puts equipment on top of GetCardProperty, while GetBaseProperty needs no
 * CardData and starts from the config tables.
 */
#include "Data/Formulas/CardHelper.h"

#include <algorithm>

#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/Formulas/SoldierEquipHelper.h"
#include "Data/Formulas/SoldierHelper.h"
#include "Data/PlayerData/CardData.h"
#include "Framework/The.h"

namespace game::CardHelper {

using enum E_PropertyType;

namespace {

// Doesn't multiply by the count itself: valueOf gets the whole IdCount and has to weigh it. An
// empty list sums to 0.
template <class Value>
double Sum(const std::vector<IdCount>& soldiers, Value valueOf) {
  double sum = 0;
  for (const IdCount& kind : soldiers) sum += valueOf(kind);
  return sum;
}

}  // namespace

double GetCardProperty(const CardData& card, E_PropertyType property) {
  const std::vector<IdCount> soldiers = GlobalFunction_GetSoliderIDFromCard(card);
  // Guards soldiers[0] below.
  if (soldiers.empty()) return 0;
  switch (property) {
    case AttackSpeed:
    case AttackDistance:
    case MoveSpeed:
    case Attack:
    // Speeds and distances don't add up over soldiers, so the first kind answers for the card.
    case HpMax: return SoldierHelper::GetProperty(card, soldiers[0].id, property);
    case DecreaseDamage: return 0;
    case MemberNum: return Sum(soldiers, [](const IdCount& kind) { return kind.count; });
    case FightGoldCost:
      // The count goes into the helper, so it must not be multiplied in again as in the default
      // case.
      return Sum(soldiers, [&](const IdCount& kind) {
        return SoldierHelper::GetGoldConsume(card, kind.id, kind.count);
      });
    case TreatTime:
      return Sum(soldiers, [&](const IdCount& kind) {
        return SoldierHelper::GetFullTreatTime(card, kind.id, kind.count);
      });
    default:
      return Sum(soldiers, [&](const IdCount& kind) {
        // Three soldiers worth 2 each and one worth 5 make 3 * 2 + 5 = 11.
        return SoldierHelper::GetProperty(card, kind.id, property) * kind.count;
      });
  }
}

double GetProperty(const CardData& card, E_PropertyType property) {
  const double own = GetCardProperty(card, property);
  // The card's own value is passed along with the property. A bonus can outweigh it: 10 with a
  // bonus of -15 gives 0, not -5.
  return std::max(0.0, own + SoldierEquipHelper::AddEquipProp(card.ItemID, property, own));
}

// Sums over all soldiers whatever the property is, with no special case for the first kind.
double GetPropertyRito(const CardData& card, E_PropertyType property) {
  return Sum(GlobalFunction_GetSoliderIDFromCard(card), [&](const IdCount& kind) {
    return SoldierHelper::GetPropertyRito(card, kind.id, property) * kind.count;
  });
}

double GetBaseProperty(const RowId& kind, int star, E_PropertyType property) {
  const bool isOfOne = property == AttackSpeed || property == AttackDistance || property == MoveSpeed;
  double sum = 0;
  for (const auto& [id, count] : The<CardConfigData>().GetSoldiers(kind, star, CardColor::White)) {
    const SoldierBasic* soldier = The<SoldierBasicInfo>().Get(id);
    // A soldier without a record counts as 0, and the others still add up.
    const double value = soldier ? SoldierHelper::GetBaseProperty(*soldier, property) : 0;
    // Leaves in the first pass, so only the first kind is looked at.
    if (isOfOne) return value;
    sum += value * count;
  }
  return sum;
}

}  // namespace game::CardHelper
