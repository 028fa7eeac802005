#pragma once

#include <cstdint>
#include <deque>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Data/TeamData/TeamData.h"
#include "Framework/LuaEventManager.h"

namespace protomessage {
class SCRecordLastArmyId;
enum ProtoBattleType : int;
}  // namespace protomessage

namespace game {

namespace GLOBAL_EVENT_SEVERMSG {
inline const Event<> TEAM_CHANGE_UNDONE{"TEAM_CHANGE_UNDONE"};  // the server has refused it
}

struct GeneralData;

// What the cards and the general of an army add up to.
struct TeamFigures {
  std::int64_t fightForce = 0;
  double totalCost = 0;  // gold, for sending each card to battle once
  int avgCost = 0;
};

// Changes the player's armies, numbered from 1 to 5. The cards and generals know at once where they are; the
// server hears of it from SendTeamChangeMsg, and what it refuses is undone.
class TeamDataHelper : public OfAccount {
 public:
  // False when an army that would lose its general is on hook, or there is no such army. Nothing has changed
  // then.
  bool GeneralLeaveTeam(int army);
  [[nodiscard]] bool ChangeGeneral(int army, GeneralData& general);
  void MakeMaxForceGeneral(int army);  // the strongest one who leads no army

  // Places are numbered from 1 to 5. A card that joins must have left its old army.
  void SoldierLeaveTeamByIndex(int army, int place);
  void SoldierLeaveTeamBySodierID(int army, const std::string& card);  // those behind it move up
  void ChangeSoldier(int army, int place, const std::string& card);
  void ClearAllSodier(int army);
  void ChangeSoldierList(int army, const ArmyCards& cards);
  void MakeMaxForceSoldierList(int army);  // the strongest ones in no army

  void SendTeamChangeMsg(int army);
  void OnTeamChangeAnswered(bool isAccepted);  // the oldest one that was sent

  // The army that the player last chose for a kind of battle; at first it is army 1.
  int GetRecordTeamIDByBattleType(protomessage::ProtoBattleType battle) const;
  void SetRecordTeam(protomessage::ProtoBattleType battle, int army);  // and tells the server
  void ParseSCRecordLastArmyIdMsg(const protomessage::SCRecordLastArmyId& message);

  // Of any army of the player; a card that he no longer has counts only for the average.
  static TeamFigures GetTeamFightForceAvgCost(const Army& army);

 private:
  std::deque<std::pair<int, Team>> sent_;  // changes that the server has still to answer
  std::map<protomessage::ProtoBattleType, int> lastArmies_;
};

}  // namespace game
