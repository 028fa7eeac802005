/*
 * Keeps the player's cards under the item ids the server gives them and answers most questions by
 * filtering the whole list anew. StoreCardData and RemoveCardData also drop stocks_, a tally by
 * star that CountForPromotion builds again when it finds it empty. UpdateCardData goes through
 * StoreCardData and compares with the card held before to decide whether there is news.
 */
#include "Data/PlayerData/PlayerCardsData.h"

#include <algorithm>
#include <set>

#include "Data/ConfigData/CardConfigData.h"
#include "Data/GameStrings.h"
#include "Data/Items.h"
#include "Framework/The.h"
#include "struct.pb.h"

namespace game {

using protomessage::BagSoldierInfo;

namespace {

DropTip TipOf(const CardData& card) {
  const std::string name =
      GlobalFunction_GetIconFromTypeItem(E_ItemType::SoldierCard, card.CardID, card.Star).name;
  return {name + "( " + GameStrings::GetSoldierQuality(card.Star) + " )", 1};
}

auto IsOf(E_CardTypeId type) {
  return [type](const CardData& card) { return card.GetCardType2() == type; };
}

}  // namespace

void PlayerCardsData::StoreCardData(const BagSoldierInfo& card) {
  cards_.GetOrAdd(card.itemid()).Update(card);
  stocks_.clear();
}

void PlayerCardsData::RemoveCardData(const std::string& id) {
  cards_.Remove(id);
  stocks_.clear();
}

DropTip PlayerCardsData::UpdateCardData(const BagSoldierInfo& card) {
  const Card held = GetCardDataById(card.itemid());
  // Worked out before storing, because storing writes over the old star. A rise from 2 to 3 is
  // news, an equal or lower star is not.
  const bool isBetter = !held || card.star() > held->Star;
  StoreCardData(card);
  // A higher star on a card already held leaves the flag as it was.
  if (!held) hasNewCards_ = true;
  return isBetter ? TipOf(*GetCardDataById(card.itemid())) : DropTip();
}

auto PlayerCardsData::GetCards() const -> Cards {
  // This check only logs. A soldier card that the table lacks is still in the result.
  for (const Card& card : GetCardArray()) {
    if (!The<CardConfigData>().Find(card->CardID))
      LogError("Card_basic.xls do not catain ID:" + card->CardID);
  }
  return Where(GetCardArray(), IsOf(E_CardTypeId::Soldier));
}

auto PlayerCardsData::GetExpMaterials() const -> Cards {
  return Where(GetCardArray(), IsOf(E_CardTypeId::Material));
}

auto PlayerCardsData::GetCardsByStar(int star) const -> Cards {
  return Where(GetCardArray(), [star](const CardData& card) { return card.Star == star; });
}

auto PlayerCardsData::GetAvailableCardList(const CardData* except) const -> Cards {
  // Compares addresses, so except has to point at the held object itself; a copy of the card would
  // exclude nothing.
  return Where(GetCardArray(),
               [except](const CardData& card) { return !card.IsCardInTeam() && &card != except; });
}

bool PlayerCardsData::IsOwnCard(const std::string& kind) const {
  return std::ranges::any_of(GetCardArray(), [&](const Card& card) { return card->CardID == kind; });
}

int PlayerCardsData::GetCollectProgress() const {
  // The set counts a kind once, however many cards of it there are.
  std::set<std::string> kinds;
  for (const Card& card : Where(GetCardArray(), IsOf(E_CardTypeId::Soldier))) kinds.insert(card->CardID);
  return int(kinds.size());
}

std::int64_t PlayerCardsData::CountForPromotion(const CardData& card, const std::string& kind) const {
  const auto isPromotionCard = IsOf(E_CardTypeId::CommonPromote);
  // A tally over all stars is made at once, so later calls need no walk through the cards until
  // one is stored or removed.
  if (stocks_.empty()) {
    for (const Card& held : GetCardArray()) {
      Stock& stock = stocks_[held->Star];
      (isPromotionCard(*held) ? stock.promotionCards : stock.counts[held->CardID]) += held->Count;
    }
  }
  Stock& stock = stocks_[card.Star];
  const Card self = GetCardDataById(card.ItemID);
  // The card must not count as material for itself, but it is in the tally only if its star and
  // kind match. With 3 of the kind, itself among them with a Count of 1, and 2 promotion cards of
  // that star, the result is 3 + 2 - 1 = 4.
  const bool countsItself =
      self && self->Star == card.Star && (self->CardID == kind || isPromotionCard(*self));
  return stock.counts[kind] + stock.promotionCards - (countsItself ? self->Count : 0);
}

auto PlayerCardsData::GetBackpackSoldierList() const -> Backpack {
  Backpack backpack{.owned = GetCardArray()};
  // Sorts a copy by the values of E_CardTypeId; being stable, it keeps the order of arrival within
  // each type.
  std::ranges::stable_sort(backpack.owned, {}, [](const Card& card) { return card->GetCardType2(); });
  for (const Row& row : The<CardConfigData>()) {
    if (!IsOwnCard(row.Key())) backpack.others.push_back(row);
  }
  return backpack;
}

std::vector<IdCount> GF_GetSoliderInfoFromCard(const std::string& id) {
  const auto card = The<PlayerCardsData>().GetCardDataById(id);
  return card ? GlobalFunction_GetSoliderIDFromCard(*card) : std::vector<IdCount>();
}

}  // namespace game
