#pragma once

#include <optional>
#include <string>

#include "Battle/BattleEvent/ReplayRecord.h"
#include "Data/ConfigData/SoldierTables.h"
#include "Data/PVPData/BattlePlayerTeamData.h"
#include "Data/PlayerData/stageDataManger.h"

namespace protomessage {
enum ProtoBattleType : int;
}

namespace game {

enum class E_BATTLE_MODE { Normal = 1, PlayBack, FirstBattle };

// All that a battle has to know of the mode that it is fought for.
struct BattleEntry {
  bool IsCampaign() const;
  bool IsChallenge() const;
  bool IsArena() const;

  protomessage::ProtoBattleType battleType;
  E_BATTLE_MODE battleMode = E_BATTLE_MODE::Normal;
  std::string sceneName;    // the map
  std::string displayName;  // on its screens
  std::string hudName;      // while it is fought; "" is the same

  std::string stage;                                 // whose row has the stars; empty for none
  bool isScaledByStage = false;                      // the row makes monsters and bases stronger
  std::optional<double> timeLimit;                   // seconds; none: that of the stage
  double baseHealth = 1;                             // a factor for both bases, beside that of the stage
  std::optional<MonsterConfigData::Grade> monsters;  // of the daily dungeon and of special operations
  std::optional<StageRecord> history;                // the player's best on the stage so far
  std::int64_t gold = 0;                             // that the daily dungeon gives for a victory

  // What the result names: the chapter and the army of a campaign battle, the id of any other.
  std::string chapter, id;
  int army = 0;  // from 1

  std::optional<ReplayRecord> playBack;  // what a replay plays

  BattlePlayerTeamData self, opponent;  // without a general and cards the enemies come from the map
};

// Leaves the present scene and all its windows for a battle. Nothing happens without a map, nor for a replay
// without its record.
void BattleManager_EnterBattle(BattleEntry entry);
// The battle of a new player, under the guide.
void BattleManager_EnterFirstBattle();

// Whether a battle runs: up to its result, or until the player stops it to fight again. Meanwhile no late
// answer opens a window or another battle.
bool IsFighting();

}  // namespace game
