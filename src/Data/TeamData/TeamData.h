#pragma once

#include <array>
#include <cstdint>
#include <map>

#include "Data/TeamData/Army.h"
#include "Framework/The.h"

namespace google::protobuf {
template <class>
class RepeatedPtrField;
}

namespace protomessage {
class ArmyInfo;
class ArmySoldierInfo;
enum ProtoArmyState : int;
}  // namespace protomessage

namespace game {

constexpr int TEAMDATA_MAX_SOLDIERCOUNT = 5;  // cards in an army

// The server counts armies from 0, the game from 1. None, and a log line, when there is no such army.
std::optional<int> ReadArmyIndex(int index);

// The cards of an army. Some places may be empty.
using SoldierPlaces = std::array<std::optional<std::string>, TEAMDATA_MAX_SOLDIERCOUNT>;
ArmyCards CardsIn(const SoldierPlaces& places);

// As the server writes them: the filled places, counted from 0.
using ServerPlaces = google::protobuf::RepeatedPtrField<protomessage::ArmySoldierInfo>;
SoldierPlaces ReadPlaces(const ServerPlaces& slots);
void WritePlaces(const SoldierPlaces& places, ServerPlaces& slots);

struct Team {
  std::string TeamName;
  std::optional<std::string> GeneralID;
  protomessage::ProtoArmyState state{};
  SoldierPlaces SoliderCardList;

  ArmyCards GetCards() const { return CardsIn(SoliderCardList); }
  void Remove(const std::string& card);  // those behind it move up
};
using Teams = std::map<int, Team>;  // by number

// The armies of the player, each a general and up to five soldier cards. They are numbered from 1 to 5.
// TeamDataHelper changes who is in them.
class TeamData : public OfAccount {
 public:
  void ParseArmyInfo(const protomessage::ArmyInfo& army);
  // As the server has them, without the changes that it has still to accept.
  Teams& GetAcceptedTeams() { return accepted_; }

  // An army that the server has not told of is logged, and is null for the first and empty for the second.
  Team* FindTeam(int army);
  const Team& GetTeamByTeamIndex(int army);
  Team* FindTeamOfGeneral(const std::string& general);  // null when there is none

  // The player no longer has them.
  void RemoveCard(const std::string& card);
  void RemoveGeneral(const std::string& general);
  void SetTeamState(int army, protomessage::ProtoArmyState state);
  void SafeResetTeamStateFromReadyState(int army);  // it is not going to battle after all
  bool IsTeamHooking(int army);                     // away, farming a stage

  bool IsCardInTeam(const std::string& card) const;
  bool IsTheTeamSoldierInTreat(int army);
  int GetFreeTeamCount() const;      // those that could go to battle
  int GetRecoveryTeamCount() const;  // those with a card in treatment

  std::int64_t GetFightNumberByTeamIndex(int army);
  double GetTotalGoldConsume(int army);  // of sending each card to battle once
  int GetAverageGoldConsume(int army);

  // The player's level that opens an army, and how the screens say it.
  static std::optional<int> GetUnlockTeamState(int army);
  static std::optional<std::string> GetUnlockTeamExplain(int army);

 private:
  Teams dynamicTeamData_, accepted_;
};

}  // namespace game
