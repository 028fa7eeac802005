#pragma once

#include <array>
#include <optional>

#include "Data/ConfigData/RecordTable.h"
#include "Global/Enums.h"

namespace game {

struct IdCount;

// What a soldier is before levels, stars and equipment.
struct SoldierBasic {
  explicit SoldierBasic(const Row& row);

  std::string id, name;  // the name is a text id
  std::string modelId, aiId;
  E_SOLDIERTYPE type;
  E_SOLDIERSECONDTYPE secondType;
  bool isBoss;

  double attack, defense, health, burnResist, explosionResist;
  double critical;  // a chance from 0 to 1
  double speed, alertRange;
  double population, energyUse, supply;
  double treatTime;                      // for each lost soldier
  double enterFireDelay, exitFireDelay;  // seconds
  bool coversInfantry, followsTanks;

  // The common skill, the special one, one that is only shown, and one that returns every skillPeriod
  // seconds.
  std::array<std::optional<std::string>, 4> skills;
  double skillPeriod;
  // The special skill waits for 100 rage and for health to fall to a share of the whole, where these are set.
  std::optional<double> ragePerShot, specialHealth;
  std::vector<E_SOLDIERTYPE> specialTargets;
  double firstRage;

  double energyBallChance;  // percent
  std::optional<std::string> energyBall;
};

// The player's soldiers, the enemies and the friends of the map. They stand in three tables and share their
// ids.
class SoldierBasicInfo : public RecordTable<SoldierBasic, "_SoldierBasicInfo"> {
 public:
  void Init(std::string text);  // adds the soldiers of one table

  // Of the soldiers that a card brings, those who stand for it on screens; null without any.
  const SoldierBasic* GetFirst(const std::vector<IdCount>& soldiers) const;
};

}  // namespace game
