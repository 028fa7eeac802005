/*
 * Works out what feeding would do to a card or a piece of equipment, without changing either. The
 * two functions at the end sort the food and pass it to a Feeding, which collects the plan and
 * tracks level and exp. Give takes an item whole, GiveToNextLevel only as many units of a stack as
 * the next level needs. Throughout, need_ is the cost of level_ at grade_, so both must change
 * together.
 */
#include "Data/Formulas/Feeding.h"

#include <algorithm>

#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/EquipTables.h"
#include "Framework/The.h"
#include "Global/Enums.h"

namespace game {

Feeding::Feeding(const LevelCosts& costs, int grade, int level, std::int64_t exp)
    : costs_(costs),
      grade_(grade),
      start_(level),
      level_(level),
      exp_(exp),
      need_(costs.GetExp(level, grade)) {}

// itsExp is the worth of everything given, not of one unit. One gift can bring several levels:
// with 80 exp, 250 more and costs of 100 and then 150, two levels are gained and 80 exp remain.
void Feeding::Give(IdCount item, std::int64_t itsExp) {
  plan_.push_back(std::move(item));
  given_ += itsExp;
  exp_ += itsExp;
  while (exp_ >= need_ && HasNextLevel()) {
    exp_ -= need_;
    need_ = costs_.GetExp(++level_, grade_);
  }
  // Only bites when no level is left: the exp then stops at the full bar. given_ still counts the
  // surplus.
  exp_ = std::min(exp_, std::max<std::int64_t>(need_, 0));
}

void Feeding::GiveToNextLevel(IdCount stack, std::int64_t unitExp) {
  // Also keeps the division below from a zero divisor.
  if (unitExp <= 0 || (exp_ >= need_ && !HasNextLevel())) return;
  // A level that was held back, since the player's own was too low, is full already. One unit carries it on.
  const std::int64_t missing = std::max<std::int64_t>(need_ - exp_, 1);
  // Division rounded up: 250 missing at 100 a unit gives 249 / 100 + 1 = 3 units. The stack's own
  // count is the upper limit, so the result fits an int.
  stack.count = int(std::min<std::int64_t>(stack.count, (missing - 1) / unitExp + 1));
  // Worked out before the call, which moves the stack away.
  const std::int64_t given = stack.count * unitExp;
  Give(std::move(stack), given);
}

Feeding FeedSoldierCard(const CardData& card, const PlayerCardsData::Cards& fed) {
  const auto& kinds = The<CardConfigData>();
  const auto& costs = The<SoldierUpgradeExpConfigData>();
  const auto basicExp = [&](const PlayerCardsData::Card& of) {
    const Row kind = kinds.Get(of->CardID);
    return kind ? kind.Whole<std::int64_t>("EXP_basic") : 0;
  };
  Feeding feeding(costs, kinds.GetInitStar(card.CardID), card.Level, card.Experience);
  PlayerCardsData::Cards stacks;
  for (const auto& food : fed) {
    if (food->GetCardType2() == E_CardTypeId::Material) {
      stacks.push_back(food);
    } else {
      // A fed card is worth its basic exp, what its level supplies and the exp it has gathered
      // since.
      const std::int64_t supply = costs.GetSupplyExp(food->Level, kinds.GetInitStar(food->CardID));
      feeding.Give({food->ItemID}, basicExp(food) + supply + food->Experience);
    }
  }
  // Small units go first, which wastes less when the level fills up. Equal ones keep the player's
  // order.
  std::ranges::stable_sort(stacks, {}, basicExp);
  // Taken after the whole cards are in, so levels that they brought don't stop the stacks. Once a
  // stack brings a further level, the rest are left out.
  const int reached = feeding.Levels();
  for (const auto& stack : stacks)
    if (feeding.Levels() == reached) feeding.GiveToNextLevel({stack->ItemID, stack->Count}, basicExp(stack));
  return feeding;
}

// The pieces come by value, because they are sorted here.
Feeding FeedSoldierEquip(const SoldierEquipData& piece, PlayerEquipsData::Pieces fed) {
  const auto typeOf = [](const PlayerEquipsData::Piece& food) {
    return food->KindRow().Kind<E_Equip_SubType>("type_2");
  };
  const auto& costs = The<SoldierEquipExpConfigData>();
  Feeding feeding(costs, piece.KindRow().Whole("quality"), piece.level, piece.exp);
  std::ranges::stable_sort(fed, {}, typeOf);
  for (const auto& food : fed) {
    switch (typeOf(food)) {
      case E_Equip_SubType::NormalEquip:
        // Only logged; the exp below is still that of one piece.
        if (food->count > 1) LogError("equip count can not > 1");
        feeding.Give({food->equipUUID},
                     costs.GetSupplyExp(food->level, food->KindRow().Whole("quality")) + food->exp);
        break;
      case E_Equip_SubType::ExpEquip:
        // Each stack aims at the level that is next at its turn, so several stacks can bring
        // several levels.
        feeding.GiveToNextLevel({food->equipUUID, food->count}, food->KindRow().Whole("exp"));
        break;
      default:
        LogError("unkonw equip type_2, equip id : " + food->equipTempId);
        // The piece still enters the plan, but adds no exp.
        feeding.Give({food->equipUUID}, 0);
    }
  }
  return feeding;
}

}  // namespace game
