#include "Windows/Campaign/CampaignArmy.h"

#include <algorithm>

#include "Data/PlayerData/GeneralData.h"
#include "Data/TeamData/TeamData.h"
#include "Data/TeamData/TeamDataHelper.h"
#include "Data/TextConfigMapping.h"
#include "UI/Common/UITipManger.h"
#include "enum.pb.h"

namespace game {

namespace {

bool IsAway(std::optional<int> army) { return army && The<TeamData>().IsTeamHooking(*army); }

// Those in an army come first, the last army before all others; then the strongest.
PlayerCardsData::Cards ByArmy() {
  PlayerCardsData::Cards cards = The<PlayerCardsData>().GetCards();
  std::ranges::stable_sort(cards, std::greater(), [](const PlayerCardsData::Card& card) {
    return std::pair(card->teamId, card->teamId ? 0 : card->FightingForce);
  });
  return cards;
}

void SaveSoldiers(int army, const ArmyCards& cards) {
  if (IsSameArmy(cards, The<TeamData>().GetTeamByTeamIndex(army).GetCards())) return;
  TeamDataHelper& armies = The<TeamDataHelper>();
  for (const std::string& id : cards) {
    const auto card = The<PlayerCardsData>().GetCardDataById(id);
    if (card && card->teamId) armies.SoldierLeaveTeamBySodierID(*card->teamId, id);
  }
  armies.ChangeSoldierList(army, cards);
  armies.SendTeamChangeMsg(army);
}

bool Appoint(int army, GeneralData& general) {
  const bool leadsIt = The<TeamData>().GetTeamByTeamIndex(army).GeneralID == general.GeneralItemid;
  if (leadsIt && !IsAway(army)) return false;
  if (!The<TeamDataHelper>().ChangeGeneral(army, general)) {
    ShowTipsByTextID(TextConfigMapping::GeneralLocked);
    return false;
  }
  The<TeamDataHelper>().SendTeamChangeMsg(army);
  return true;
}

}  // namespace

EditedArmy CampaignArmy(int army) {
  const Team& team = The<TeamData>().GetTeamByTeamIndex(army);
  ArmyCards cards = team.GetCards();
  std::erase_if(cards, [](const std::string& id) { return !The<PlayerCardsData>().GetCardDataById(id); });
  const auto objectIf = [](bool holds, const char* why) { return holds ? why : nullptr; };
  return {.army = {team.GeneralID, std::move(cards)},
          .soldiers = {
              .save = [army](const ArmyCards& cards) { SaveSoldiers(army, cards); },
              .list = ByArmy,
              .isCampaign = true,
              .toTouch =
                  [=](const CardData& card) {
                    return objectIf(IsAway(army) || IsAway(card.teamId), TextConfigMapping::TeamLoot);
                  },
              .toJoin =
                  [=](const CardData& card) {
                    return objectIf(card.state == protomessage::SO_TREAT, TextConfigMapping::TeamRecovery);
                  },
              .toAsk =
                  [=](const CardData& card) {
                    return objectIf(card.teamId.value_or(army) != army, TextConfigMapping::UnitsInOtherTeam);
                  }},
          .generals = {.appoint = [army](GeneralData& general) { return Appoint(army, general); },
                       .isCampaign = true}};
}

}  // namespace game
