#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Battle/AutoBattleManager.h"
#include "Data/PVPData/BattlePlayerTeamData.h"
#include "Global/Enums.h"
#include "host/Types.h"

namespace game {

class BattleScene;
class BattleUnitActor;
class Row;

enum class E_SKILLSTATE { AVAILABLE = 1, CDSTATE };

// A card or a skill that has to rest after its use.
struct BattleSlot {
  E_SKILLSTATE State = E_SKILLSTATE::AVAILABLE;
  double CodingTime = 0;  // seconds of the present rest
  double cooldown = 0;
};

struct BattleCard : BattleSlot {
  std::shared_ptr<CardData> soldierDynamic;
  // Of all its soldiers together.
  int SoldierNum = 0;
  double TotalePopulation = 0, CardConsume = 0;
  std::int64_t goldConsume = 0;
};

struct BattleSkill : BattleSlot {
  std::string ID;
  Row SkillConfig;
};

// One side of a battle: its energy, its population, its cards and its general's skills.
class BattlePlayerData {
 public:
  BattlePlayerData(BattleScene& battle, E_CAMP camp, BattlePlayerTeamData team);

  const E_CAMP camp;
  const BattlePlayerTeamData battlePlayerTeamData;
  const std::string& playerId() const { return battlePlayerTeamData.playerId; }

  std::vector<BattleCard> cardList;
  std::vector<BattleSkill> skillList;  // the open ones, three at most

  double population = 0, maxPopulation, popCount = 0;  // the last one never falls
  double consume, maxConsume;                          // energy
  std::int64_t supplyCount = 0;                        // gold spent on cards

  void SetAutoBattleRobot();  // from now on it plays for itself
  void Update();              // in every fixed step

  // What the screen and the robot ask for. True when the call has been granted; it is carried out by the
  // queue. Cards count from 1.
  bool TryToBronCard(int index);
  void TryToReleaseAdjutantSkill(const std::string& skill, const host::Vec3& position);
  void SetSkillState(const std::string& skill, E_SKILLSTATE state);

  // What the queue carries out.
  void BronCard(int index);
  void ReleaseAdjutantSkill(const std::string& skill, const host::Vec3& position);  // of any general

  void UpdatePopulation(double change, int index, const std::string& card);
  void UpdateConsume(double change);  // of its energy
  double GetProperty(const std::string& card, const std::string& soldier, E_PropertyType property) const;

  // Its soldiers on the field.
  void OnActorBorn(const BattleUnitActor& unit);
  void OnActorDead(const BattleUnitActor& unit);
  struct Soldiers {
    std::vector<int> footSoldierList, vehicleList, tankList;
  };
  Soldiers normalList, medicList;

 private:
  void InitCards();
  void InitSkills();
  void UpdateTotalConsume();
  void UpdatePlayerBattleUI() const;  // tells its energy
  std::vector<int>& ListOf(const BattleUnitActor& unit);

  BattleScene& battle_;
  const double energyRecoveryRate_, energyRecoveryTime_;  // so much after so many seconds
  const double maxPopArena_;                              // that a side can call in one fight
  std::optional<double> lastAddConsumeTime_;
  std::optional<AutoBattleManager> robot_;
};

}  // namespace game
