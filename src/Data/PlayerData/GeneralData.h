#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Global/CardColor.h"

namespace protomessage {
class BagHeroInfo;
enum ProtoBagSoldierState : int;
enum ProtoBattleType : int;
enum ProtoSkillIndex : int;
enum ProtoSkillState : int;
}  // namespace protomessage

namespace game {

struct GeneralSkill {
  std::string SkillItemID;  // this skill of this general
  std::string SkillID;      // its kind
  protomessage::ProtoSkillIndex skillIndex{};
  protomessage::ProtoSkillState state{};
};
using GeneralSkills = std::vector<GeneralSkill>;

// The skill in a slot: the one that the general's row has there, or else the one that the server put there.
// Null when there is none.
const GeneralSkill* FindSkill(const GeneralSkills& skills, std::string_view configured,
                              protomessage::ProtoSkillIndex slot);

// A general. Store, windows and battle share it: what the server changes, all of them see.
struct GeneralData {
  std::string GeneralItemid;  // of an owned one the same as CardID: a player has each general once
  std::string CardID;         // its kind
  int Level = 0;
  game::Quality Quality{};
  int Star = 0;
  int PieceCount = 0;
  std::int64_t Experience = 0;  // within the level
  std::int64_t FightingForce = 0;
  std::optional<std::string> ExclusiveEquipmentId, WeaponID, ArmorID;

  GeneralSkills SkillList;                // passive
  GeneralSkills initiativeSkillList;      // active
  std::vector<std::string> AdjutantList;  // their kinds, "" for an empty place

  protomessage::ProtoBagSoldierState state{};
  std::optional<int> teamId;                             // the army that it leads, from 1
  std::vector<protomessage::ProtoBattleType> armyTypes;  // the modes whose own armies it leads
  std::int64_t remainingUpgradeTime = 0;                 // milliseconds; 0 or less: no upgrade runs

  void Update(const protomessage::BagHeroInfo& general);
  // A new general that the server doesn't know, with every skill open. Without such a kind nothing changes.
  void UpdateFromLocal(const std::string& kind);

  bool IsGeneralInTeam() const { return teamId.has_value(); }
};

protomessage::BagHeroInfo GeneralFormatClient2Server(const GeneralData& general);

}  // namespace game
