/*
 * Raises the level or the star of a soldier card by feeding it other cards. Both handlers check
 * the request first, then take the gold, then change the card, and consume the fed cards last, so
 * no card changes while the request can still be refused. CanGive has to come before ExperienceOf,
 * ServeForStar and Consume: they dereference what account.Card finds without a test, and rely on
 * CanGive having found every named card. Consume also fills the reply with the records of the
 * cards that were fed.
 */
#include "server/Areas.h"
#include "server/Bag.h"
#include "server/Growth.h"
#include "server/Requests.h"
#include "server/Tasks.h"
#include "server/World.h"

namespace server {

namespace {

using game::E_CardTypeId;

using Fed = google::protobuf::RepeatedPtrField<ConsumeItemInfo>;

E_CardTypeId KindOf(Tables& tables, const BagSoldierInfo& card) {
  return tables.Row("Card_basic", card.cardid()).Kind<E_CardTypeId>("type_2");
}

// Whether the player can give all of it away: cards of his own, each named once, none of an army, and not the
// one that they are for.
bool CanGive(Player& player, const std::string& target, const Fed& fed) {
  // The set begins with the target, so the insert below fails both for the card being raised and
  // for a card named twice. Without it, a card with a count of 3 could be named twice with 2 each
  // and pass the count test both times.
  std::set<std::string> named{target};
  return !fed.empty() && std::ranges::all_of(fed, [&](const ConsumeItemInfo& item) {
    const BagSoldierInfo* card = player.account.Card(item.soldierid());
    return card && named.insert(item.soldierid()).second && item.count() > 0 &&
           item.count() <= card->count() && player.Record(*card).teamid() == 0;
  });
}

// Takes them out of the bag and lists them in the reply.
void Consume(Player& player, const Fed& fed, SCSoldierUpResult& reply) {
  SCBagDeleteSoldier deleted;
  std::vector<SoldierEquipInfo> freed;
  for (const ConsumeItemInfo& item : fed) {
    BagSoldierInfo& card = *player.account.Card(item.soldierid());
    // The count falls before the record is made, and the record is made before RemoveCard can take
    // the card away, after which this reference must not be used. Feeding 2 of 5 leaves 3 and
    // sends the record; feeding all 5 leaves 0 and removes the card.
    card.set_count(card.count() - item.count());
    *reply.add_cards() = player.Record(card);
    if (card.count() > 0) {
      player.SendRecord(card);
    } else {
      deleted.add_soldierid(item.soldierid());
      // RemoveCard hands back pieces of equipment; those of all the used-up cards are gathered and
      // sent together after the loop.
      std::ranges::copy(RemoveCard(player.account, item.soldierid()), std::back_inserter(freed));
    }
  }
  player.SendEquipment(freed);
  if (deleted.soldierid_size() > 0) player.Send(deleted);
}

// What the cards give, or nothing if one of them can't be fed.
std::int64_t ExperienceOf(Player& player, const Fed& fed) {
  Tables& tables = player.world.tables;
  std::int64_t total = 0;
  for (const ConsumeItemInfo& item : fed) {
    const BagSoldierInfo& card = *player.account.Card(item.soldierid());
    const std::int64_t basic = tables.Row("Card_basic", card.cardid()).Whole("EXP_basic");
    // The column goes by the star the card began with, not its present one: a card that began with
    // 3 reads type3_supply_exp.
    const std::string supply = "type" + std::to_string(FirstStar(tables, card.cardid())) + "_supply_exp";
    switch (KindOf(tables, card)) {
      // A material with an EXP_basic of 100, fed 3 times, gives 300. A soldier with the same basic
      // value, a supply of 250 at its level and 40 experience of its own gives 390.
      case E_CardTypeId::Material: total += basic * item.count(); break;
      case E_CardTypeId::Soldier:
        total += basic + tables.Row("Card_upgrade_exp", card.level()).Whole(supply) + card.experience();
        break;
      // One card of another kind voids the whole sum, and RaiseLevel turns the 0 into a refusal.
      default: return 0;
    }
  }
  return total;
}

Reply<SCSoldierUpResult> RaiseLevel(Player& player, const CSSoldierUpGrade& request) {
  Account& account = player.account;
  Tables& tables = player.world.tables;
  BagSoldierInfo* card = account.Card(request.soldierid());
  if (!card || KindOf(tables, *card) != E_CardTypeId::Soldier) return CODE_ILLEGAL_DATA;
  if (card->level() >= HighestCardLevel(tables, account)) return CODE_HAS_BEEN_MAX_LEVEL;
  if (!CanGive(player, request.soldierid(), request.cardid())) return CODE_ILLEGAL_DATA;
  const std::int64_t gained = ExperienceOf(player, request.cardid());
  if (gained == 0) return CODE_ILLEGAL_DATA;

  // The growth is tried on a copy, because the price depends on the levels gained and the payment
  // may still fail.
  BagSoldierInfo grown = *card;
  AddExp(tables, account, grown, gained);
  const std::string price = "type" + std::to_string(FirstStar(tables, card->cardid())) + "_exp_gold";
  std::int64_t gold = 0;
  // Each level left behind is paid for: growing from 4 to 7 adds up rows 4, 5 and 6. If the
  // experience isn't enough for a level, the sum stays 0.
  for (int level = card->level(); level < grown.level(); ++level) {
    gold += tables.Row("Card_upgrade_exp", level).Whole(price);
  }
  if (!player.Pay(GOLD, gold)) return CODE_GOLD_NOT_ENOUGH;
  *card = grown;
  player.SendRecord(*card);
  Count(player, Deed::UpgradeCard);
  SCSoldierUpResult reply;
  reply.set_status(SUCCESS);
  // This comes last because it takes cards out of the bag that the pointer card points into; the
  // pointer isn't used afterwards.
  Consume(player, request.cardid(), reply);
  return reply;
}

// Cards of the kind that the next star asks for, or promotion cards in their place, all with the same star.
bool ServeForStar(Player& player, const Fed& fed, int kind, int star, int needed) {
  int count = 0;
  for (const ConsumeItemInfo& item : fed) {
    const BagSoldierInfo& card = *player.account.Card(item.soldierid());
    const bool isPromotion = KindOf(player.world.tables, card) == E_CardTypeId::CommonPromote;
    // The fed cards must have the star that the target has now. Promotion cards are excused from
    // the kind but not from the star.
    if (card.star() != star || (card.cardid() != kind && !isPromotion)) return false;
    if (player.Record(card).armytypes_size() > 0) return false;
    count += item.count();
  }
  return count >= needed;
}

Reply<SCSoldierUpResult> RaiseStar(Player& player, const CSSoldierUpStar& request) {
  Tables& tables = player.world.tables;
  BagSoldierInfo* card = player.account.Card(request.soldierid());
  if (!card || !CanGive(player, request.soldierid(), request.carduid())) return CODE_ILLEGAL_DATA;
  const game::Row row = tables.Row("Card_basic", card->cardid());
  // Columns and prices are named by the star to be reached: a card with star 2 reads ID_star3,
  // NUM_star3 and row 3 of Card_star_parameter.
  const std::string next = std::to_string(card->star() + 1);
  const int kind = row.Whole("ID_star" + next), needed = row.Whole("NUM_star" + next);
  // A kind or number that isn't positive means that the table has no further star for this card.
  if (kind <= 0 || needed <= 0) return CODE_CARD_ALREADY_MAX_STAR;
  if (!ServeForStar(player, request.carduid(), kind, card->star(), needed)) return CODE_NOT_ENOUGH_MATERIAL;
  if (!player.Pay(GOLD, tables.Row("Card_star_parameter", next).Whole("Card_Pro_Cost_Gold"))) {
    return CODE_GOLD_NOT_ENOUGH;
  }
  card->set_star(card->star() + 1);
  player.SendRecord(*card);
  SCSoldierUpResult reply;
  reply.set_status(SUCCESS);
  Consume(player, request.carduid(), reply);
  return reply;
}

}  // namespace

Handlers Cards() { return {RaiseLevel, RaiseStar}; }

}  // namespace server
