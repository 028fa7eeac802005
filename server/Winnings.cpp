/*
 * Puts what a player wins into the account and tells the game of it. Win does both: Add changes
 * the account and collects what is to be told, then Tell sends it. Currencies are only summed in
 * Add, and Tell hands the sums to Gain. Award does this for a battle, after it has listed the
 * spoils for the screen.
 */
#include "server/Winnings.h"

#include "message.pb.h"
#include "server/Armies.h"
#include "server/Bag.h"
#include "server/Growth.h"
#include "server/World.h"

namespace server {

using namespace protomessage;

Winnings::Winnings(Player& player)
    : player_(player), account_(player.account), tables_(player.world.tables) {}

void Winnings::Add(const std::vector<Item>& items, const std::vector<std::string>& fighters) {
  std::vector<Item> inside;
  for (const Item& item : items) std::ranges::copy(AddOne(item, fighters), std::back_inserter(inside));
  // What came out of gifts and new levels is added in another round, until a round brings nothing
  // more. So a gift inside a gift is opened too.
  if (!inside.empty()) Add(inside, fighters);
}

std::vector<Item> Winnings::AddOne(const Item& item, const std::vector<std::string>& fighters) {
  switch (item.type) {
    case E_ItemType::SoldierCard:
      for (const Item& one : Apart(tables_, item)) {
        *bag_.add_soldier() = player_.Record(AddCard(player_.world, account_, one));
      }
      break;
    case E_ItemType::Equip:
      for (const Item& one : Apart(tables_, item))
        *bag_.add_soldierequip() = AddEquipment(player_.world, account_, one);
      break;
    case E_ItemType::GeneralPiece:
      if (!account_.General(std::to_string(item.id))) break;  // nothing to keep it with
      [[fallthrough]];
    case E_ItemType::GeneralCard: *bag_.add_hero() = player_.Record(AddGeneral(account_, item)); break;
    case E_ItemType::Material: *bag_.add_material() = AddMaterial(account_, item); break;
    case E_ItemType::Gift: return GiftItems(tables_, item.id);
    case E_ItemType::PlayerExp: return AddPlayerExp(item.count);
    case E_ItemType::TeamExp:
      // Each fighter gets the full count, not a share, and each id has to be a card of the
      // account. trained_ holds an id once, so Tell sends the card once, with all its experience.
      for (const std::string& fighter : fighters)
        AddExp(tables_, account_, *account_.Card(fighter), item.count);
      trained_.insert(fighters.begin(), fighters.end());
      break;
    case E_ItemType::PlayerBuff: AddBuff(item.id); break;
    case E_ItemType::Gold: currencies_[GOLD] += item.count; break;
    case E_ItemType::Diamond: currencies_[DIAMOND] += item.count; break;
    case E_ItemType::Supply: currencies_[SUPPLY] += item.count; break;
    case E_ItemType::Exploit: currencies_[MILITARY_EXPLOIT] += item.count; break;
    case E_ItemType::Ticket: currencies_[SCROLL] += item.count; break;
    case E_ItemType::Adjutant: break;  // the game can't show them
  }
  return {};
}

std::vector<Item> Winnings::AddPlayerExp(std::int64_t gained) {
  const game::Table& levels = tables_["exp"];
  const int before = account_.level;
  Growth growth{before, account_.exp};
  growth.Add(gained, levels.size(), [](int) { return expToNextLevel; });
  account_.level = growth.level;
  account_.exp = growth.exp;
  *bag_.mutable_playerexp() = PlayerExp(account_);

  std::vector<Item> gifts;
  // Each level that was passed has its gift: going from 4 to 6 gives those of 5 and 6.
  for (int level = before + 1; level <= account_.level; ++level) {
    std::ranges::copy(GiftItems(tables_, levels.Find(level).Text("giftId")), std::back_inserter(gifts));
  }
  for (ArmyInfo& army : account_.armies) {
    // Asks for the new level, so it has to come after account_.level is set. An army leaves NONE
    // here, so later gains don't tell of it again.
    if (army.state() != NONE || !IsArmyOpen(tables_, account_.level, army.armyindex())) continue;
    army.set_state(OPEN);
    armies_.push_back(army.armyindex());
  }
  return gifts;
}

void Winnings::AddBuff(int id) {
  const auto running = std::ranges::find(account_.buffs, id, &BuffInfo::bufftemplateid);
  // A buff that the account already has starts again and doesn't add up: with 20 hours left it
  // then has 24, not 44.
  BuffInfo& buff = running == account_.buffs.end() ? account_.buffs.emplace_back() : *running;
  buff.set_bufftemplateid(id);
  buff.set_starttime(player_.world.now());
  buff.set_endtime(buff.starttime() + aDay);
  buffs_.push_back(buff);
}

void Winnings::Tell() {
  // The trained cards have to be in the bag before its size is asked. A win of nothing but gold
  // leaves the bag empty, and no bag message goes out.
  for (const std::string& card : trained_) *bag_.add_soldier() = player_.Record(*account_.Card(card));
  if (bag_.ByteSizeLong() > 0) {
    SCRefreshBagByDrop refresh;
    *refresh.mutable_baginfo() = std::move(bag_);
    player_.Send(refresh);
  }
  for (const int index : armies_) {
    SCUnlockArmy army;
    army.set_armyindex(index);
    player_.Send(army);
  }
  if (!buffs_.empty()) {
    SCBuffData buffs;
    buffs.mutable_pbbuffdata()->Assign(buffs_.begin(), buffs_.end());
    player_.Send(buffs);
  }
  for (const auto& [currency, amount] : currencies_) player_.Gain(currency, amount);
}

void Award(Player& player, Spoils spoils) {
  SCDropAwardInfo award;
  award.set_dropawardtype(DROP_AWARD_BATTLE);
  award.set_goldnum(spoils.gold);
  for (const Item& item : spoils.items) *award.add_dropiteminfos() = DropInfo(item);
  player.Send(award);

  // The screen has been told the full gold, the account gets it less the cost. With 20 held, 50
  // won and a cost of 100, Spent gives 20 and 30 are added. This is worked out before Win changes
  // the gold.
  const std::int64_t gold = spoils.gold - Spent(player.account, spoils.cost);
  spoils.items.push_back({.type = E_ItemType::Gold, .count = gold});
  Win(player, spoils.items, spoils.fighters);
}

std::int64_t Spent(Account& account, std::int64_t cost) {
  // A negative cost counts as 0. The gold held must not be below 0, as std::clamp needs its limits
  // in order.
  return std::clamp<std::int64_t>(cost, 0, account.currencies[GOLD]);
}

void PayForCards(Player& player, std::int64_t cost) { player.Gain(GOLD, -Spent(player.account, cost)); }

void Win(Player& player, const std::vector<Item>& items, const std::vector<std::string>& fighters) {
  Winnings winnings(player);
  winnings.Add(items, fighters);
  winnings.Tell();
}

}  // namespace server
