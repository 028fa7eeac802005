/*
 * Lists the cards under treatment and ends their treatment, either when the time is up or at once
 * for diamonds. A treatendtime other than 0 is what marks a card as a patient, and Heal clears it.
 * Payment comes before healing, and the replies carry records made after it.
 */
#include <cmath>

#include "server/Areas.h"
#include "server/Requests.h"
#include "server/Tasks.h"
#include "server/World.h"

namespace server {

namespace {

// A double, so that started minutes count in part when the price is worked out.
constexpr double aMinute = 60 * 1000;

// In diamonds. The last minutes of every treatment are free.
std::int64_t Price(Player& player, const std::vector<BagSoldierInfo*>& patients) {
  Tables& tables = player.world.tables;
  double paidTime = 0;
  for (const BagSoldierInfo* card : patients) {
    const double left = card->treatendtime() - player.world.now();
    // The free time is taken off each card by itself: with 5 free minutes, cards with 3 and 8
    // minutes left give 0 and 3 paid minutes. A card can't bring the sum down for the others.
    paidTime += std::max(0.0, left - tables.Constant("free_time") * aMinute);
  }
  // Rounded up once for the whole sum, not for each card: 3 minutes at 0.5 are 1.5, so 2 diamonds.
  return game::ToWhole<std::int64_t>(
      std::ceil(paidTime / aMinute * tables.Constant("General_Level_CD_Money")));
}

std::vector<BagSoldierInfo*> Patients(Account& account) {
  std::vector<BagSoldierInfo*> patients;
  for (BagSoldierInfo& card : account.cards) {
    // The pointers lead into account.cards, so no card may be added or removed while the list is
    // in use.
    if (card.treatendtime()) patients.push_back(&card);
  }
  return patients;
}

void Heal(Player& player, BagSoldierInfo& card) {
  card.clear_treatbegintime();
  card.clear_treatendtime();
  Count(player, Deed::Heal);
}

Reply<ScOpenHospital> OpenHospital(Player& player, const CsOpenHospital&) {
  ScOpenHospital reply;
  reply.set_status(SUCCESS);
  for (const BagSoldierInfo* card : Patients(player.account))
    *reply.add_pbbagsoldierlist() = player.Record(*card);
  return reply;
}

Reply<ScTreatComplet> EndTreatment(Player& player, const CsTreatComplet& request) {
  BagSoldierInfo* card = player.account.Card(request.carduid());
  if (!card || !card->treatendtime()) return CODE_BUILDING_DAMAGE_CARD_IS_NULL;
  // Without haste the end time must have come. With it, a card in its free minutes has a price of
  // 0.
  if (request.isspeedtreat()) {
    if (!player.Pay(DIAMOND, Price(player, {card}))) return CODE_DIAMOND_NOT_ENOUGH;
  } else if (card->treatendtime() > player.world.now()) {
    return CODE_ILLEGAL_DATA;
  }
  Heal(player, *card);
  ScTreatComplet reply;
  reply.set_status(SUCCESS);
  *reply.mutable_pbbagsoldierlist() = player.Record(*card);
  return reply;
}

Reply<ScTreatAllComplet> EndAllTreatments(Player& player, const CsTreatAllComplet&) {
  const std::vector<BagSoldierInfo*> patients = Patients(player.account);
  if (!player.Pay(DIAMOND, Price(player, patients))) return CODE_DIAMOND_NOT_ENOUGH;
  ScTreatAllComplet reply;
  reply.set_status(SUCCESS);
  for (BagSoldierInfo* card : patients) {
    // Healing changes only fields of the card, so the other pointers in the list stay good.
    Heal(player, *card);
    *reply.add_pbbagsoldierlist() = player.Record(*card);
  }
  return reply;
}

}  // namespace

Handlers Hospital() { return {OpenHospital, EndTreatment, EndAllTreatments}; }

}  // namespace server
