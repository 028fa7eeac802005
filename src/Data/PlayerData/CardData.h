#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "Global/CardColor.h"
#include "Global/Enums.h"
#include "Global/IdCount.h"

namespace protomessage {
class BagSoldierInfo;
enum ProtoBagSoldierState : int;
enum ProtoBattleType : int;
}  // namespace protomessage

namespace game {

// A soldier card, or a stack of cards that improve others. Store, windows and battle share it: what the
// server changes, all of them see.
struct CardData {
  std::string ItemID;  // this card
  std::string CardID;  // its kind
  int Level = 0;
  game::Quality Quality{};
  int Star = 0;
  int Count = 0;
  std::int64_t Experience = 0;  // within the level
  std::int64_t FightingForce = 0;

  protomessage::ProtoBagSoldierState state{};
  std::int64_t treatEndTime = 0;                         // milliseconds since 1970
  std::optional<int> teamId;                             // the army that it is in, from 1
  std::vector<protomessage::ProtoBattleType> armyTypes;  // the modes whose own armies hold it
  std::array<std::optional<std::string>, 4> equipIds;    // the pieces that it wears, by their place

  void Update(const protomessage::BagSoldierInfo& card);
  // A new card that the server doesn't know. Without such a kind nothing changes.
  void UpdateFromLocal(const std::string& kind);

  bool IsCardInTeam() const { return teamId.has_value(); }
  bool IsInSpectionTeam() const;  // in an army of the arena, the daily dungeon or special operations
  E_CardTypeId GetCardType2() const;
  int GetSoldierCount() const;
  std::string GetSoldierType() const;  // the name of the kind of its first soldiers
  // The cards that the next star takes. None: it has all its stars.
  std::optional<IdCount> PriceOfNextStar() const;
  bool CanAdvance() const;  // whether the player has them
  // Both look at the first place alone.
  bool IsEquiped() const { return equipIds[0].has_value(); }
  bool IsEquipUpdated() const;
};

// Whether a card or a general is in an army of any mode but the campaign.
bool GlobalFunction_IsInTheSpecTeam(const std::vector<protomessage::ProtoBattleType>& armyTypes);

// The soldiers that it brings, in the order in which they take the field. Empty, and logged, when its kind is
// unknown.
std::vector<IdCount> GlobalFunction_GetSoliderIDFromCard(const CardData& card);

// As the server writes it, without the equipment and the modes.
protomessage::BagSoldierInfo CardFormatClient2Server(const CardData& card);

}  // namespace game
