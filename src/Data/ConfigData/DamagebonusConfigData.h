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
  // The greatest first, from the columns "1" to "18" instead of "type_1" to "type_18". Nothing calls it yet.
  std::vector<TypeBonus> GetTypes(E_SOLDIERSECONDTYPE attacker, bool positive) const;

 private:
  void OnRead() override;

  std::map<std::pair<E_SOLDIERSECONDTYPE, E_SOLDIERSECONDTYPE>, double> bonuses_;
};

}  // namespace game
