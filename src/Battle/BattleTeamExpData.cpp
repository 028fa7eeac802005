/*
 * Copies the levels and experience by value, so later gains leave the old figures alone; SetOldExp
 * therefore has to run before the gains are booked.
 */
#include "Battle/BattleTeamExpData.h"

#include "Data/PVPData/BattlePlayerTeamData.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerData.h"
#include "Framework/The.h"

namespace game {

void BattleTeamExpData::SetOldExp(const BattlePlayerTeamData& team) {
  const PlayerData& player = The<PlayerData>();
  player_ = {player.GetLevel(), player.GetExp(), player.GetMaxExp()};
  cards_.clear();
  for (const auto& card : team.cardList)
    cards_.push_back({.ID = card->ItemID, .OldLevel = card->Level, .OldExp = card->Experience});
}

std::vector<BattleTeamExpData::Card> BattleTeamExpData::GetBattleTeamExpData() const {
  std::vector<Card> cards;
  // Works on a copy of each record, so the snapshot stays unchanged and can be asked again.
  for (Card card : cards_) {
    const auto now = The<PlayerCardsData>().GetCardDataById(card.ID);
    if (!now) break;
    card.newLevel = now->Level;
    card.newExp = now->Experience;
    cards.push_back(card);
  }
  return cards;
}

}  // namespace game
