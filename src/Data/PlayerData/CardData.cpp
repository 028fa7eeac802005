/*
 * Carries a soldier card between the server's message, the shared record and the message that goes
 * back, and answers questions about it. The record holds only what belongs to this card; soldiers,
 * stars and prices are looked up by CardID and Star in the card table at each call, so they follow
 * an update at once. Promotion and equipment also ask the player's stores of cards and pieces.
 */
#include "Data/PlayerData/CardData.h"

#include <algorithm>

#include "Data/ConfigData/CardConfigData.h"
#include "Data/PlayerData/CharacterGuid.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Data/PlayerData/PlayerEquipsData.h"
#include "Data/PlayerData/ServerFields.h"
#include "Framework/The.h"
#include "struct.pb.h"

namespace game {

using namespace protomessage;

void CardData::Update(const BagSoldierInfo& card) {
  ItemID = card.itemid();
  CardID = std::to_string(card.cardid());
  Level = InRange(card.level());
  Quality = game::Quality(InRange(card.quality()));
  Star = InRange(card.star());
  Count = InRange(card.count());
  Experience = InRange(card.experience());
  FightingForce = InRange(card.fightingforce());
  state = card.state();
  treatEndTime = InRange(card.treatendtime());
  teamId = OptionalArmy(card.teamid());
  armyTypes = BattleTypes(card.armytypes());
  // The record has four places, but the message may list fewer. With two ids sent, places 2 and 3
  // are cleared, so pieces worn before don't linger; ids beyond the fourth are ignored.
  for (int place = 0; place < int(equipIds.size()); ++place) {
    equipIds[place] = place < card.equipids_size() ? OptionalId(card.equipids(place)) : std::nullopt;
  }
}

void CardData::UpdateFromLocal(const std::string& kind) {
  // The check comes first so that an unknown kind neither alters the record nor uses up an id.
  if (!The<CardConfigData>().Get(kind)) return;
  ItemID = NextCharacterGuid();
  CardID = kind;
  Level = 1;
  Quality = game::Quality(1);
  Star = The<CardConfigData>().GetInitStar(kind);
  Count = 1;
  state = SO_NONE;
}

bool CardData::IsInSpectionTeam() const {
  return std::ranges::any_of(armyTypes, [](ProtoBattleType type) {
    return type == BATTLE_ARENA_TYPE || type == BATTLE_GUERDON_TYPE || type == BATTLE_SPECIAL_OPS_TYPE;
  });
}

// An unknown kind gives None instead of failing.
E_CardTypeId CardData::GetCardType2() const {
  const Row row = The<CardConfigData>().Find(CardID);
  return row ? row.Kind<E_CardTypeId>("type_2") : E_CardTypeId::None;
}

int CardData::GetSoldierCount() const { return The<CardConfigData>().GetSoldierCount(CardID, Star); }

std::string CardData::GetSoldierType() const {
  return The<CardConfigData>().GetSoldierSecondType(CardID, Star);
}

std::optional<IdCount> CardData::PriceOfNextStar() const {
  // The price stands in the row of the star to be reached: a card with 2 stars reads the row of
  // star 3. Without such a row there is no price, which CanAdvance takes as a no.
  const auto next = The<CardConfigData>().GetStar(CardID, Star + 1);
  return next ? next->promotion : std::nullopt;
}

bool CardData::CanAdvance() const {
  const auto price = PriceOfNextStar();
  // The card itself is passed along with the kind that the price asks for; having exactly the
  // required count is enough.
  return price && The<PlayerCardsData>().CountForPromotion(*this, price->id) >= price->count;
}

bool CardData::IsEquipUpdated() const {
  // An empty first place or a piece that the store doesn't hold counts as not updated, as does a
  // piece of level 1.
  const auto piece = The<PlayerEquipsData>().GetSoldierEquipDataByUUID(equipIds[0]);
  return piece && piece->level > 1;
}

bool GlobalFunction_IsInTheSpecTeam(const std::vector<ProtoBattleType>& armyTypes) {
  // One entry of another mode is enough, whatever else is listed; an empty list gives false.
  return std::ranges::any_of(armyTypes, [](ProtoBattleType type) { return type != BATTLE_PVE_TYPE; });
}

std::vector<IdCount> GlobalFunction_GetSoliderIDFromCard(const CardData& card) {
  return GlobalFunction_GetSoliderList(card.Quality, card.Star, card.CardID);
}

BagSoldierInfo CardFormatClient2Server(const CardData& card) {
  BagSoldierInfo info;
  info.set_itemid(card.ItemID);
  info.set_level(card.Level);
  info.set_cardid(ServerId(card.CardID));
  info.set_quality(int(card.Quality));
  info.set_star(card.Star);
  info.set_state(card.state);
  info.set_experience(card.Experience);
  info.set_fightingforce(card.FightingForce);
  info.set_treatendtime(card.treatEndTime);
  // Armies count from 1, so 0 stands for a card that is in none.
  info.set_teamid(card.teamId.value_or(0));
  info.set_count(card.Count);
  return info;
}

}  // namespace game
