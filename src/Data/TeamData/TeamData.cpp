/*
 * Keeps the player's armies by number in two copies, dynamicTeamData_ and accepted_. ParseArmyInfo
 * fills both from a server record, and removing a card or a general changes both, while state
 * changes and the queries here use only dynamicTeamData_. The server counts armies from 0 and the
 * game from 1; ReadArmyIndex converts between them. Free functions translate the soldier places to
 * and from the server's form, and fighting force and costs are worked out by TeamDataHelper on
 * each call.
 */
#include "Data/TeamData/TeamData.h"

#include <algorithm>
#include <fmt/format.h>

#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/Labels.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/ServerFields.h"
#include "Data/TeamData/TeamDataHelper.h"
#include "Data/TextConfigMapping.h"
#include "Framework/Find.h"
#include "Framework/LuaLogUtil.h"
#include "Framework/The.h"
#include "struct.pb.h"

namespace game {

using namespace protomessage;

namespace {

constexpr int armies = 5;

bool HasWounded(const Team& team) {
  return std::ranges::any_of(team.GetCards(), [](const std::string& id) {
    // A card the player doesn't have counts as not wounded.
    const auto card = The<PlayerCardsData>().GetCardDataById(id);
    return card && card->state == SO_TREAT;
  });
}

bool IsFree(const Team& team) {
  // The state alone isn't enough: one card in treatment keeps an open army from being free.
  return (team.state == OPEN || team.state == READY_TO_PLAY) && !HasWounded(team);
}

TeamFigures FiguresOf(const Team& team) {
  return TeamDataHelper::GetTeamFightForceAvgCost({team.GeneralID, team.GetCards()});
}

}  // namespace

std::optional<int> ReadArmyIndex(int index) {
  // The server's 0 to 4 become 1 to 5; other indices are logged and give nothing.
  if (index >= 0 && index < armies) return index + 1;
  LogWarning(fmt::format("armyIndex {} is no army", index));
  return {};
}

SoldierPlaces ReadPlaces(const ServerPlaces& slots) {
  SoldierPlaces places;
  for (const ArmySoldierInfo& slot : slots) {
    if (slot.index() >= 0 && slot.index() < TEAMDATA_MAX_SOLDIERCOUNT) {
      // The slot's own index decides the place, not its order in the message, so places that
      // aren't sent stay empty.
      places[slot.index()] = OptionalId(slot.soldierid());
    } else {
      LogWarning(fmt::format("index {} is no place in an army", slot.index()));
    }
  }
  return places;
}

void WritePlaces(const SoldierPlaces& places, ServerPlaces& slots) {
  for (int index = 0; index < TEAMDATA_MAX_SOLDIERCOUNT; ++index) {
    // Empty places are left out, and the index keeps the position: a lone card in place 2 is
    // written as one slot with index 2. Slots are appended, so the target should start empty.
    if (!places[index]) continue;
    ArmySoldierInfo& slot = *slots.Add();
    slot.set_index(index);
    slot.set_soldierid(*places[index]);
  }
}

// Closes the gaps: places holding a, nothing, b give the list a, b.
ArmyCards CardsIn(const SoldierPlaces& places) {
  ArmyCards cards;
  for (const auto& card : places) {
    if (card) cards.push_back(*card);
  }
  return cards;
}

void Team::Remove(const std::string& card) {
  const auto left = std::ranges::find(SoliderCardList, card);
  if (left == SoliderCardList.end()) return;
  // Later places move up by one: a, b, c without b becomes a, c.
  std::shift_left(left, SoliderCardList.end(), 1);
  // The shift leaves the last place with a moved-from value, or with the card itself if it stood
  // there, so it has to be cleared.
  SoliderCardList.back().reset();
}

void TeamData::ParseArmyInfo(const ArmyInfo& info) {
  const std::optional<int> army = ReadArmyIndex(info.armyindex());
  if (!army) return;
  // Both copies start out equal, and an earlier record of the same army is replaced whole.
  dynamicTeamData_[*army] = accepted_[*army] = {.TeamName = info.armyname(),
                                                .GeneralID = OptionalId(info.heroid()),
                                                .state = info.state(),
                                                .SoliderCardList = ReadPlaces(info.soldierids())};
}

void TeamData::RemoveCard(const std::string& card) {
  // Removed from both copies, so that neither goes on naming a card that is gone.
  for (Teams* teams : {&dynamicTeamData_, &accepted_})
    for (auto& [army, team] : *teams) team.Remove(card);
}

void TeamData::RemoveGeneral(const std::string& general) {
  for (Teams* teams : {&dynamicTeamData_, &accepted_})
    for (auto& [army, team] : *teams)
      if (team.GeneralID == general) team.GeneralID.reset();
}

// Null, with a warning, for an army that isn't known; callers must check.
Team* TeamData::FindTeam(int army) {
  if (Team* team = FindIn(dynamicTeamData_, army)) return team;
  LogWarning(fmt::format("Team is not exist TeamIndex:{}", army));
  return nullptr;
}

const Team& TeamData::GetTeamByTeamIndex(int army) {
  // One shared empty team stands in for a missing army, so callers can read the result without a
  // check.
  static const Team missing;
  const Team* team = FindTeam(army);
  return team ? *team : missing;
}

Team* TeamData::FindTeamOfGeneral(const std::string& general) {
  for (auto& [army, team] : dynamicTeamData_) {
    // An army without a general never matches. Unlike FindTeam, finding nothing is not logged.
    if (team.GeneralID == general) return &team;
  }
  return nullptr;
}

void TeamData::SetTeamState(int army, ProtoArmyState state) {
  // Only the dynamic copy changes; an unknown army is logged and ignored.
  if (Team* team = FindTeam(army)) team->state = state;
}

void TeamData::SafeResetTeamStateFromReadyState(int army) {
  // Only a ready army goes back to open, so one that is on hook, for example, keeps its state.
  if (GetTeamByTeamIndex(army).state == READY_TO_PLAY) SetTeamState(army, OPEN);
}

bool TeamData::IsTeamHooking(int army) { return GetTeamByTeamIndex(army).state == ON_HOOK; }

bool TeamData::IsCardInTeam(const std::string& card) const {
  return std::ranges::any_of(dynamicTeamData_, [&](const auto& numbered) {
    return std::ranges::count(numbered.second.SoliderCardList, card) > 0;
  });
}

bool TeamData::IsTheTeamSoldierInTreat(int army) { return HasWounded(GetTeamByTeamIndex(army)); }

int TeamData::GetFreeTeamCount() const {
  // The map's entries are pairs of number and team, and the projection hands only the team to the
  // test.
  return int(std::ranges::count_if(dynamicTeamData_, IsFree, &std::pair<const int, Team>::second));
}

int TeamData::GetRecoveryTeamCount() const {
  return int(std::ranges::count_if(dynamicTeamData_, HasWounded, &std::pair<const int, Team>::second));
}

std::int64_t TeamData::GetFightNumberByTeamIndex(int army) {
  return FiguresOf(GetTeamByTeamIndex(army)).fightForce;
}

double TeamData::GetTotalGoldConsume(int army) { return FiguresOf(GetTeamByTeamIndex(army)).totalCost; }

int TeamData::GetAverageGoldConsume(int army) { return FiguresOf(GetTeamByTeamIndex(army)).avgCost; }

std::optional<int> TeamData::GetUnlockTeamState(int army) {
  // The constant's name is built from the number, so army 3 reads "Level_Team_3". Without such a
  // constant there is no level.
  const auto level = The<PublicConstVariable>().Find("Level_Team_" + std::to_string(army));
  return level ? std::optional(ToWhole(*level)) : std::nullopt;
}

std::optional<std::string> TeamData::GetUnlockTeamExplain(int army) {
  const std::optional<int> level = GetUnlockTeamState(army);
  if (!level) return {};
  // The level is put into the text as its argument; an army without an unlock level has returned
  // above with no text.
  return FormatText(GetText(TextConfigMapping::UnlockLevel), {std::to_string(*level)});
}

}  // namespace game
