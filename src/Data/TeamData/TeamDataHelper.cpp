/*
 * Changes who is in the player's armies and keeps each Team's lists in step with the teamId of the
 * cards and generals. Edits take effect at once. SendTeamChangeMsg then queues a snapshot of the
 * army in sent_, and OnTeamChangeAnswered takes snapshots off in the same order: an accepted one
 * goes into the accepted teams, a refused one makes the armies be rebuilt. The rest remembers the
 * last army per battle type and adds up force and cost.
 */
#include "Data/TeamData/TeamDataHelper.h"

#include <algorithm>
#include <cmath>

#include "Data/Formulas/CardHelper.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerGeneralsData.h"
#include "Data/TeamData/SelectMaxForceTeam.h"
#include "Framework/Fault.h"
#include "Framework/LuaLogUtil.h"
#include "Global/Whole.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game {

using namespace protomessage;

namespace {

constexpr auto noGeneral = "-1";  // on the wire

void DismissGeneral(Team& team) {
  if (const auto general = The<PlayerGeneralsData>().GetGeneralDataById(team.GeneralID)) {
    general->state = SO_NONE;
    general->teamId.reset();
  }
  team.GeneralID.reset();
}

void SetCardTeam(const std::optional<std::string>& id, std::optional<int> army) {
  if (const auto card = The<PlayerCardsData>().GetCardDataById(id)) card->teamId = army;
}

void AppointGeneral(Team& team, int army, GeneralData& general) {
  team.GeneralID = general.GeneralItemid;
  general.state = SO_USE;
  general.teamId = army;
}

// Releases the old cards first, so a card that is in both lists ends up with this army, not with
// none.
void SetSoldiers(Team& team, int army, const SoldierPlaces& cards) {
  for (const auto& card : team.SoliderCardList) SetCardTeam(card, {});
  team.SoliderCardList = cards;
  for (const auto& card : cards) SetCardTeam(card, army);
}

// As the server does it: whoever joins an army leaves the one that had him.
void Apply(const std::pair<int, Team>& change, Teams& teams) {
  const auto& [changed, members] = change;
  for (auto& [army, team] : teams) {
    if (team.GeneralID == members.GeneralID) team.GeneralID.reset();
    for (const std::string& card : members.GetCards()) team.Remove(card);
  }
  // Comes after the loop, which also strips the changed army of the general and cards it is about
  // to get.
  teams[changed] = members;
}

// All but where they are: an army may have left or come back meanwhile.
void Restore(const Teams& teams) {
  TeamData& data = The<TeamData>();
  // Empties every army before filling one. If a card goes back from army 2 to army 1, a single
  // pass would give it to army 1 and then wipe its teamId while emptying army 2.
  for (const auto& [army, team] : teams) {
    DismissGeneral(*data.FindTeam(army));
    SetSoldiers(*data.FindTeam(army), army, {});
  }
  for (const auto& [army, known] : teams) {
    Team& team = *data.FindTeam(army);
    team.TeamName = known.TeamName;
    team.GeneralID = known.GeneralID;
    if (const auto general = The<PlayerGeneralsData>().GetGeneralDataById(known.GeneralID))
      AppointGeneral(team, army, *general);
    SetSoldiers(team, army, known.SoliderCardList);
  }
}

bool CanFight(const CardData& card) {
  return card.GetCardType2() == E_CardTypeId::Soldier && card.state != SO_TREAT;
}

}  // namespace

// ---- Generals ----

bool TeamDataHelper::GeneralLeaveTeam(int army) {
  Team* team = The<TeamData>().FindTeam(army);
  if (!team || team->state == ON_HOOK) return false;
  DismissGeneral(*team);
  return true;
}

bool TeamDataHelper::ChangeGeneral(int army, GeneralData& general) {
  Team* team = The<TeamData>().FindTeam(army);
  Team* old = The<TeamData>().FindTeamOfGeneral(general.GeneralItemid);
  if (!team || team->state == ON_HOOK || (old && old->state == ON_HOOK)) return false;
  // Both armies have passed the check before either is touched. Appointing comes last, since
  // dismissing the general from his old army clears his state and teamId.
  if (old) DismissGeneral(*old);
  DismissGeneral(*team);
  AppointGeneral(*team, army, general);
  return true;
}

void TeamDataHelper::MakeMaxForceGeneral(int army) {
  // The present general steps down first, so he is a candidate too. With nobody free, the army
  // stays without one.
  if (!GeneralLeaveTeam(army)) return;
  const auto free = The<PlayerGeneralsData>().GetAvailableGeneralList();
  const auto strongest = std::ranges::max_element(free, {}, &GeneralData::FightingForce);
  if (strongest != free.end()) std::ignore = ChangeGeneral(army, **strongest);
}

// ---- Soldier cards ----

void TeamDataHelper::SoldierLeaveTeamByIndex(int army, int place) {
  Team* team = The<TeamData>().FindTeam(army);
  if (!team) return;
  // Leaves a gap; the cards behind it stay put. A place outside 1 to 5 makes at() throw before
  // anything changes.
  SetCardTeam(std::exchange(team->SoliderCardList.at(place - 1), {}), {});
}

void TeamDataHelper::SoldierLeaveTeamBySodierID(int army, const std::string& card) {
  Team* team = The<TeamData>().FindTeam(army);
  if (!team) return;
  // Otherwise a card of another army would lose its teamId while that army still lists it.
  if (std::ranges::count(team->SoliderCardList, card) == 0) return;
  SetCardTeam(card, {});
  team->Remove(card);
}

void TeamDataHelper::ChangeSoldier(int army, int place, const std::string& card) {
  Team* team = The<TeamData>().FindTeam(army);
  if (!team) return;
  SoldierLeaveTeamByIndex(army, place);
  team->SoliderCardList.at(place - 1) = card;
  SetCardTeam(card, army);
}

void TeamDataHelper::ClearAllSodier(int army) { ChangeSoldierList(army, {}); }

void TeamDataHelper::ChangeSoldierList(int army, const ArmyCards& cards) {
  // Checked first, as the copy below would run past the five places.
  if (cards.size() > TEAMDATA_MAX_SOLDIERCOUNT) throw Fault("too many cards for an army");
  Team* team = The<TeamData>().FindTeam(army);
  if (!team) return;
  SoldierPlaces places;
  std::ranges::copy(cards, places.begin());
  SetSoldiers(*team, army, places);
}

void TeamDataHelper::MakeMaxForceSoldierList(int army) {
  // Releases the army's own cards, so that they can be chosen again.
  ClearAllSodier(army);
  const auto free = The<PlayerCardsData>().GetAvailableCardList();
  ChangeSoldierList(army, SelectMaxForceTeam(Where(free, CanFight)));
}

// ---- The server ----

void TeamDataHelper::SendTeamChangeMsg(int army) {
  const Team* team = The<TeamData>().FindTeam(army);
  if (!team) return;
  CSUpdateArmyInfo request;
  ArmyInfo& info = *request.mutable_armyinfo();
  info.set_armyindex(army - 1);
  info.set_armyname(team->TeamName);
  info.set_heroid(team->GeneralID.value_or(noGeneral));
  WritePlaces(team->SoliderCardList, *info.mutable_soldierids());
  // A copy, so later edits to the army don't alter what the answer settles.
  sent_.push_back({army, *team});
  The<NetManagerBridge>().Send(request);
}

// The answer names no army, so order alone matches it to a change. If A and B are waiting and A is
// refused, the armies become the accepted ones plus B, and edits not yet sent go too.
void TeamDataHelper::OnTeamChangeAnswered(bool isAccepted) {
  if (sent_.empty()) return;
  const auto answered = std::move(sent_.front());
  sent_.pop_front();
  Teams& accepted = The<TeamData>().GetAcceptedTeams();
  if (isAccepted) return Apply(answered, accepted);
  Teams teams = accepted;
  for (const auto& change : sent_) Apply(change, teams);
  Restore(teams);
  Brocast(GLOBAL_EVENT_SEVERMSG::TEAM_CHANGE_UNDONE);
}

int TeamDataHelper::GetRecordTeamIDByBattleType(ProtoBattleType battle) const {
  const auto found = lastArmies_.find(battle);
  return found != lastArmies_.end() ? found->second : 1;
}

void TeamDataHelper::SetRecordTeam(ProtoBattleType battle, int army) {
  // A battle type without a record starts at 0, which is no army, so even a first choice of army 1
  // is sent.
  int& last = lastArmies_[battle];
  if (last == army) return;
  last = army;
  CSRecordLastArmyId request;
  request.set_battletype(battle);
  request.set_armyid(army);
  The<NetManagerBridge>().Send(request);
}

void TeamDataHelper::ParseSCRecordLastArmyIdMsg(const SCRecordLastArmyId& message) {
  lastArmies_.clear();
  for (const ArmyClickInfo& last : message.pbarmyclickinfo()) {
    // Unlike armyindex, these ids count from 1 on the wire: 5 is checked as 4 and kept as 5.
    if (ReadArmyIndex(InRange(last.armyid()) - 1)) lastArmies_.emplace(last.battletype(), last.armyid());
  }
}

// ---- Figures ----

TeamFigures TeamDataHelper::GetTeamFightForceAvgCost(const Army& army) {
  const auto& [general, cards] = army;
  TeamFigures figures;
  for (const std::string& id : cards) {
    if (const auto card = The<PlayerCardsData>().GetCardDataById(id)) {
      figures.fightForce += card->FightingForce;
      figures.totalCost += CardHelper::GetCardProperty(*card, E_PropertyType::FightGoldCost);
    } else {
      LogError("PlayerData:GetCardDataById not exist ID:" + id);
    }
  }
  // Halves round up: costs of 10 and 11 average 10.5 and give 11. With a missing card as the
  // third, 21 / 3 gives 7. An empty army keeps 0.
  if (!cards.empty()) figures.avgCost = ToWhole(std::floor(figures.totalCost / double(cards.size()) + 0.5));
  if (const auto leader = The<PlayerGeneralsData>().GetGeneralDataById(general))
    figures.fightForce += leader->FightingForce;
  return figures;
}

}  // namespace game
