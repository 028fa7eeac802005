#pragma once

#include "Data/TeamData/TeamData.h"
#include "Framework/LuaEventManager.h"
#include "GameSystem/OpenQuestions.h"
#include "enum.pb.h"

namespace protomessage {
class CommonArmyInfo;
}

namespace game {

struct BattleEntry;

// The server has told of another army than the one that was known.
namespace UI_CommonTeam_Event {
inline const Event<> DUNGEON_TEAM_CHANGE{"DUNGEON_TEAM_CHANGE"};
inline const Event<> SPECOPS_TEAM_CHANGE{"SPECOPS_TEAM_CHANGE"};
}  // namespace UI_CommonTeam_Event

// The army that the daily dungeon or special operations have for themselves. Whoever serves in it can serve
// elsewhere, too; whom the player no longer has is no longer in it.
class CommonArmy {
 public:
  explicit CommonArmy(protomessage::ProtoBattleType mode) : mode_(mode) {}

  void Ask();  // the server for it, also once it has refused a change
  // Both do nothing for that of another mode.
  void Parse(const protomessage::CommonArmyInfo& army);
  void ParseAnswer(const protomessage::CommonArmyInfo& army);  // to Ask

  std::optional<std::string> GetGeneralId() const;
  ArmyCards GetSoldierIds() const;

  // The server hears of both. If it refuses, the army is again as the server has it.
  [[nodiscard]] bool SetGeneral(const std::string& general);  // false for the one who leads it
  void SetSoldiers(const ArmyCards& cards);

  // Into a battle on the map of its stage. Without a general or soldiers the player is
  // told so and stays.
  void EnterBattle(BattleEntry battle) const;

 private:
  void SendTeamChangeMsg();
  SoldierPlaces Present() const;

  protomessage::ProtoBattleType mode_;
  std::optional<std::string> general_;
  SoldierPlaces soldiers_;
  OpenQuestions questions_;
};

}  // namespace game
