/*
 * Computes the experience bar of a player and the growth of a card, which is limited by the
 * player's level and paced by the star the card began with.
 */
#include "server/Growth.h"

namespace server {

protomessage::PlayerExpInfo PlayerExp(const Account& account) {
  protomessage::PlayerExpInfo exp;
  exp.set_level(account.level);
  exp.set_exp(account.exp);
  exp.set_maxexp(expToNextLevel);
  return exp;
}

int HighestCardLevel(Tables& tables, const Account& account) {
  // With 80 rows, a player of level 12 has cards up to 12, and one of level 90 has cards up to 80.
  return std::min<int>(account.level, tables["Card_upgrade_exp"].size());
}

void AddExp(Tables& tables, const Account& account, protomessage::BagSoldierInfo& card, std::int64_t gained) {
  const std::string column = "type" + std::to_string(FirstStar(tables, card.cardid())) + "_exp";
  Growth growth{card.level(), card.experience()};
  // A card of level 3 with 20 experience gains 150: if level 3 needs 100 and level 4 needs 120, it
  // ends at level 4 with 70.
  growth.Add(gained, HighestCardLevel(tables, account),
             [&](int level) { return tables.Row("Card_upgrade_exp", level).Whole<std::int64_t>(column); });
  card.set_level(growth.level);
  card.set_experience(growth.exp);
}

int FirstStar(Tables& tables, const game::RowId& card) {
  return tables.Row("Card_basic", card).Whole("initial_color");
}

}  // namespace server
