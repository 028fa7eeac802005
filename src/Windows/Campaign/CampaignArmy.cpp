/*
 * Turns one army of the player into an editable copy plus the rules for changing it. CampaignArmy
 * fills in callbacks that the editor calls later: some save soldiers or appoint a general, others
 * return the text to show about a soldier. Saving goes through TeamDataHelper, which changes the
 * army before the message about it is sent.
 */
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

// A soldier without an army is never away.
bool IsAway(std::optional<int> army) { return army && The<TeamData>().IsTeamHooking(*army); }

// Those in an army come first, the last army before all others; then the strongest.
PlayerCardsData::Cards ByArmy() {
  PlayerCardsData::Cards cards = The<PlayerCardsData>().GetCards();
  // An empty teamId ranks below any number, so in descending order the unassigned come last.
  // Armies 2 and 5 with two free soldiers of force 300 and 900 give 5, 2, 900, 300. Soldiers in an
  // army get 0 as force, and the stable sort keeps their order.
  std::ranges::stable_sort(cards, std::greater(), [](const PlayerCardsData::Card& card) {
    return std::pair(card->teamId, card->teamId ? 0 : card->FightingForce);
  });
  return cards;
}

void SaveSoldiers(int army, const ArmyCards& cards) {
  // An unchanged list ends here, so no message is sent for it.
  if (IsSameArmy(cards, The<TeamData>().GetTeamByTeamIndex(army).GetCards())) return;
  TeamDataHelper& armies = The<TeamDataHelper>();
  for (const std::string& id : cards) {
    const auto card = The<PlayerCardsData>().GetCardDataById(id);
    // Each chosen soldier leaves the army he is in before the new list is set.
    if (card && card->teamId) armies.SoldierLeaveTeamBySodierID(*card->teamId, id);
  }
  armies.ChangeSoldierList(army, cards);
  armies.SendTeamChangeMsg(army);
}

bool Appoint(int army, GeneralData& general) {
  const bool leadsIt = The<TeamData>().GetTeamByTeamIndex(army).GeneralID == general.GeneralItemid;
  // Choosing the present general again changes nothing and gives no message, unless the army is
  // away.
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
  EditedArmy edited{.army = {team.GeneralID, team.GetCards()}};
  // Ids without card data are dropped from the copy only; the stored army stays as it is.
  std::erase_if(edited.army.cards,
                [](const std::string& id) { return !The<PlayerCardsData>().GetCardDataById(id); });

  SoldierPicking& soldiers = edited.soldiers;
  soldiers.isCampaign = true;
  soldiers.list = ByArmy;
  soldiers.save = [army](const ArmyCards& cards) { SaveSoldiers(army, cards); };
  soldiers.toTouch = [army](const CardData& card) {
    // A null result means there is no objection. Either army being away is enough for one: the
    // edited army or the soldier's own.
    return IsAway(army) || IsAway(card.teamId) ? TextConfigMapping::TeamLoot : nullptr;
  };
  soldiers.toJoin = [](const CardData& card) {
    return card.state == protomessage::SO_TREAT ? TextConfigMapping::TeamRecovery : nullptr;
  };
  soldiers.toAsk = [army](const CardData& card) {
    // A free soldier counts as belonging to this army. When army 2 is edited, one from army 3
    // brings the question, one from army 2 or from none does not.
    return card.teamId.value_or(army) != army ? TextConfigMapping::UnitsInOtherTeam : nullptr;
  };

  edited.generals.isCampaign = true;
  edited.generals.appoint = [army](GeneralData& general) { return Appoint(army, general); };
  return edited;
}

}  // namespace game
