#pragma once

#include <map>

#include "Data/ConfigData/ConfigTable.h"
#include "Global/Enums.h"

namespace game {

// How well each kind of soldier does against the others.
class DamagebonusConfigData : public NamedTable<"Damagebonus", "id:{}is not in Damagebonus.txt"> {
 public:
  // 0.2 is a fifth more damage, -0.2 a fifth less. 0 for a pair that the table lacks.
  double GetBonus(E_SOLDIERSECONDTYPE attacker, E_SOLDIERSECONDTYPE target) const;

  struct TypeBonus {
    E_SOLDIERSECONDTYPE target;
    double percent;
  };
  std::vector<TypeBonus> GetTypes(E_SOLDIERSECONDTYPE attacker, bool positive) const;  // the greatest first

 private:
  void OnRead() override;

  std::map<std::pair<E_SOLDIERSECONDTYPE, E_SOLDIERSECONDTYPE>, double> bonuses_;
};

}  // namespace game
