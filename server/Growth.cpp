#include "server/Growth.h"

namespace server {

protomessage::PlayerExpInfo PlayerExp(const Account& account) {
  protomessage::PlayerExpInfo exp;
  exp.set_level(account.level);
  exp.set_exp(account.exp);
  exp.set_maxexp(kExpToNextLevel);
  return exp;
}

void AddExp(Tables& tables, const Account& account, protomessage::BagSoldierInfo& card, std::int64_t gained) {
  const game::Table& levels = tables["Card_upgrade_exp"];
  const std::string column = "type" + std::to_string(FirstStar(tables, card.cardid())) + "_exp";
  const int highest = std::min<int>(account.level, levels.size());
  Growth growth{card.level(), card.experience()};
  growth.Add(gained, highest, [&](int level) { return levels.Find(level)->Number(column); });
  card.set_level(growth.level);
  card.set_experience(growth.exp);
}

int FirstStar(Tables& tables, int card) { return tables.Row("Card_basic", card).Number("initial_color"); }

}  // namespace server
