#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "Data/PlayerData/PlayerTechsData.h"
#include "Data/TeamData/Army.h"
#include "Global/Enums.h"

namespace protomessage {
class ArenaMemberInfo;
}

namespace game {

struct CardData;
struct GeneralData;

enum class E_ARENA_TEAM { Defense = 1, Attack };  // which army of a member of the arena

// What one side brings into a battle. A new one is empty, as is the side of a map's enemies. It is filled
// once and only read from then on: what its soldiers are worth doesn't change during the battle.
class BattlePlayerTeamData {
 public:
  std::string playerId, playerName;
  int playerIcon = 0;
  std::int64_t vipExp = 0;
  int rank = 0, challengeTimes = 0;                 // in the arena
  std::shared_ptr<GeneralData> general;             // may be null
  std::vector<std::shared_ptr<CardData>> cardList;  // in the order of the army
  Techs techList;

  void Update(const protomessage::ArenaMemberInfo& member, E_ARENA_TEAM army);
  // The others are the player's own side: one of his five armies, any army (without those whom he hasn't
  // got), the army of a challenge stage, the one of the first battle.
  void UpdateSelfData(int army);
  void UpdateDataByTeam(const Army& army);
  void UpdateDataByChallengeTable(const Row& stage);
  void SetupFirstBattleData();

  // In a replay nobody wears anything: what the player's own cards have by now would count for them alone.
  void TakeOffEquipment();

  // Of a soldier of a card, with his general and his equipment; 0 at least.
  double GetProperty(const CardData& card, const std::string& soldier, E_PropertyType property) const;

 private:
  void FillOwnPlayer();
  void FillValues(bool isEquipped = true);

  struct Value {
    std::string card, soldier;
    E_PropertyType property;
    double value;
  };
  std::vector<Value> values_;  // all that units ask for
};

}  // namespace game
