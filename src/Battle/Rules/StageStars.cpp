/*
 * Decides whether a battle meets one condition of a stage. The row's type selects the fact to
 * compare and its value is the limit or the wanted ID; limits are inclusive, so finishing in
 * exactly the allowed seconds still counts.
 */
#include "Battle/Rules/StageStars.h"

#include <algorithm>

#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/StageStarInfo.h"
#include "Data/PlayerData/CardData.h"
#include "Data/PlayerData/GeneralData.h"
#include "Framework/Find.h"
#include "Framework/The.h"

namespace game {

bool limitSoliderType(const Row& condition, const BattleFacts& facts) {
  return std::ranges::any_of(facts.cards, [&](const auto& card) {
    // A card without a config row matches no type.
    const Row row = The<CardConfigData>().Find(card->CardID);
    return row && row.Text("Type") == condition.Text("value");
  });
}

bool JudgeSingleStar(const Row& condition, const BattleFacts& facts) {
  // The same column is read both as text and as a number, since the type decides which of them
  // applies.
  const std::string name = condition.Text("value");
  const double value = condition.Number("value");
  switch (condition.Kind<StageClearance>("type")) {
    case StageClearance::clearanceLevel: return true;
    case StageClearance::limitConsumption: return double(facts.gold) <= value;
    case StageClearance::limitTime: return facts.seconds <= value;
    case StageClearance::limitArms: return limitSoliderType(condition, facts);
    case StageClearance::limitDamage: return facts.losses <= value;
    case StageClearance::designatedCard:
      return std::ranges::any_of(facts.cards, [&](const auto& card) { return card->CardID == name; });
    // Without a general this and the hero condition fail.
    case StageClearance::designatedSkill: return facts.general && Contains(facts.general->AdjutantList, name);
    case StageClearance::designatedHero: return facts.general && facts.general->GeneralItemid == name;
    case StageClearance::enemyDamage:
    case StageClearance::refugeeDamage: return facts.enemyLosses >= value;
  }
  // A type outside the list earns no star.
  return false;
}

}  // namespace game
