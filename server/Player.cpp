/*
 * Turns what an account owns into what the game is told. Record copies a stored card or general
 * and fills in what follows from armies, equipment, tables and clock; SendRecord and BattlePower
 * both build on it, so the stored data needs no such fields kept up to date. Currencies change
 * through Gain, which also reports the new total, and Pay is a check in front of it. Messages
 * leave through Send, which may swap in a prepared answer, and then through SendAsItIs to the
 * session.
 */
#include "server/Player.h"

#include "Net/MessageIds.h"
#include "message.pb.h"
#include "server/Armies.h"
#include "server/World.h"

namespace server {

using namespace protomessage;
using google::protobuf::Message;

namespace {

constexpr int skillSlots = 3;
constexpr int equipmentSlots = 4;

// A cell names the skill and the level that opens it.
void AddSkill(google::protobuf::RepeatedPtrField<HeroSkillInfo>& skills, int id, int slot,
              const BagHeroInfo& general, const std::vector<std::string>& cell) {
  // A cell that is too short, or whose first part is "-1", stands for no skill, and nothing is
  // added for it.
  if (cell.size() < 2 || cell[0] == "-1") return;
  HeroSkillInfo& skill = *skills.Add();
  skill.set_skillid(id);
  skill.set_templateid(game::ToWhole(cell[0]));
  skill.set_skillindex(ProtoSkillIndex(slot));
  // The skill is listed even while it is closed. A cell of "7" and "5" gives skill 7, closed at
  // level 4 and open from level 5.
  skill.set_state(general.level() >= game::ToWhole(cell[1]) ? OPEN_YES : OPEN_NO);
}

// Level 5 with 3 stars gives 10 * 5 * 3 = 150.
int FightingForce(int level, int star) { return 10 * level * star; }

}  // namespace

void Player::Send(const Message& message) {
  const auto prepared = world.answers.Take(message.GetDescriptor()->name());
  SendAsItIs(prepared ? *prepared : message);
}

void Player::SendAsItIs(const Message& message) {
  // A message that yields no body is dropped before it reaches the session, so it uses up no
  // number and leaves no gap.
  if (const auto body = world.Encode(message)) {
    session.Send(game::MessageId(message), *body);
  }
}

BagSoldierInfo Player::Record(const BagSoldierInfo& card) const {
  BagSoldierInfo record = card;
  for (const ArmyInfo& army : account.armies) {
    // Team numbers count from 1, because 0 has to mean no army: the state below and BattlePower
    // both test for it.
    if (Holds(army, card.itemid())) record.set_teamid(army.armyindex() + 1);
  }
  for (const auto& [mode, army] : account.modeArmies) {
    if (Holds(army, card.itemid())) record.add_armytypes(mode);
  }
  // Every slot needs an element first, as set_equipids can only replace one that exists. A piece
  // whose place is 3 then goes to element 2, and empty slots keep "0".
  for (int slot = 1; slot <= equipmentSlots; ++slot) record.add_equipids("0");
  for (const SoldierEquipInfo& piece : account.equipment) {
    if (piece.soldierid() != card.itemid()) continue;
    const int slot = world.tables.Row("Soldier_Equip", piece.equiptempid()).Whole("place");
    // A piece whose place is outside 1 to 4 is left out.
    if (slot >= 1 && slot <= equipmentSlots) record.set_equipids(slot - 1, piece.equipuuid());
  }
  // Treatment goes before membership in an army. Only the presence of an end time counts, not the
  // clock, so a card stays in treatment until that time is cleared.
  record.set_state(card.treatendtime() ? SO_TREAT : record.teamid() ? SO_USE : SO_NONE);
  record.set_fightingforce(FightingForce(card.level(), card.star()));
  return record;
}

BagHeroInfo Player::Record(const BagHeroInfo& general) const {
  BagHeroInfo record = general;
  const std::string& id = general.generalitemid();
  for (const ArmyInfo& army : account.armies) {
    if (army.heroid() == id) record.set_teamid(army.armyindex() + 1);
  }
  for (const auto& [mode, army] : account.modeArmies) {
    if (army.heroid() == id) record.add_armytypes(mode);
  }
  const game::Row row = world.tables.Row("General", id);
  for (int slot = 1; slot <= skillSlots; ++slot) {
    // Ids must differ across both lists while the index restarts: the first list gets ids 1 to 3,
    // the second 4 to 6, and both use indexes 1 to 3.
    AddSkill(*record.mutable_initiativeskilllist(), slot, slot, general,
             row.List("general_skill" + std::to_string(slot)));
    AddSkill(*record.mutable_skilllist(), skillSlots + slot, slot, general,
             row.List("Passive_Skill" + std::to_string(slot)));
  }
  const auto upgrade = account.generalUpgrades.find(id);
  if (upgrade != account.generalUpgrades.end()) {
    // At 0 the game would take it for ended and never ask for its end.
    record.set_remainingupgradetime(std::max<std::int64_t>(1, upgrade->second - world.now()));
  }
  record.set_state(record.teamid() ? SO_USE : SO_NONE);
  record.set_fightingforce(FightingForce(general.level(), general.star()));
  return record;
}

void Player::SendRecord(const BagSoldierInfo& card) {
  SCBagUpdateSoldier update;
  *update.mutable_soldierdata() = Record(card);
  Send(update);
}

void Player::SendRecord(const BagHeroInfo& general) {
  SCBagUpdateHero update;
  *update.mutable_herodata() = Record(general);
  Send(update);
}

void Player::SendEquipment(const std::vector<SoldierEquipInfo>& changed) {
  if (changed.empty()) return;
  SCUpdateSoldierEquips update;
  update.mutable_soldierequip()->Assign(changed.begin(), changed.end());
  Send(update);
}

// A negative amount takes away, which is how Pay uses it. This function doesn't check whether
// there is enough.
void Player::Gain(ProtoCurrency currency, std::int64_t amount) {
  if (amount == 0) return;
  std::int64_t& total = account.currencies[currency];
  total = game::InRange(total + amount);
  // Tickets have a message of their own, so the general currency message isn't sent for them.
  if (currency == SCROLL) return SendTickets();
  SCCurrencyChange change;
  change.mutable_currency()->set_type(currency);
  change.mutable_currency()->set_value(total);
  Send(change);
}

bool Player::Pay(ProtoCurrency currency, std::int64_t price) {
  // Checked before anything changes, so a refused price sends no message either.
  if (account.currencies[currency] < price) return false;
  Gain(currency, -price);
  return true;
}

std::int64_t Player::BattlePower() const {
  std::int64_t power = 0;
  const auto add = [&](const auto& thing) {
    const auto record = Record(thing);
    // The team number comes from the ordinary armies alone, so what stands only in a mode's army
    // adds nothing. Something held by two armies is still counted once.
    if (record.teamid() != 0) power += record.fightingforce();
  };
  std::ranges::for_each(account.cards, add);
  std::ranges::for_each(account.generals, add);
  return power;
}

// Compares day numbers and not elapsed time, so two logins minutes apart can fall on different
// days. It has to be asked before lastLogin is overwritten.
bool Player::IsFirstLoginOfTheDay() const { return DayOf(account.lastLogin) != DayOf(world.now()); }

void Player::SendTickets() {
  SCDrawCardInfo tickets;
  tickets.set_cardticket(account.currencies[SCROLL]);
  Send(tickets);
}

ProtoErrorCode Shortage(ProtoCurrency currency) {
  switch (currency) {
    case GOLD: return CODE_GOLD_NOT_ENOUGH;
    case SUPPLY: return CODE_SUPPLY_NOT_ENOUGH;
    case DIAMOND: return CODE_DIAMOND_NOT_ENOUGH;
    case MILITARY_EXPLOIT: return CODE_MILITARY_EXPLOIT_NOT_ENOUGH;
    case WAR_EXPLOIT: return CODE_WAR_EXPLOIT_NOT_ENOUGH;
    case FOOD: return CODE_FOOD_NOT_ENOUGH;
    case FUEL: return CODE_FUEL_NOT_ENOUGH;
    case SCROLL: return CODE_CARDTICKET_NOT_ENOUGH;
    case CASH: return CODE_CASH_NOT_ENOUGH;
    // Currencies without a code of their own, such as ARENA_CHALLENGE_TIMES, end up here.
    default: return CODE_ILLEGAL_DATA;
  }
}

}  // namespace server
