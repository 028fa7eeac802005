#include "server/Winnings.h"

#include "message.pb.h"

#include "server/Armies.h"
#include "server/Bag.h"
#include "server/Growth.h"
#include "server/World.h"

namespace server {

using namespace protomessage;

namespace {

ProtoCurrency CurrencyOf(ItemType type) {
  switch (type) {
    case ItemType::Gold: return GOLD;
    case ItemType::Diamond: return DIAMOND;
    case ItemType::Supply: return SUPPLY;
    case ItemType::MilitaryExploit: return MILITARY_EXPLOIT;
    default: return CURRENCY_UNSET;
  }
}

// What was won and is not told yet.
class Winnings {
 public:
  explicit Winnings(Player& player)
      : player_(player), account_(player.account), tables_(player.world.tables) {}

  // Gives more items, if this one holds some: a gift, or the gifts of new levels.
  std::vector<Item> Add(const Item& item, const std::vector<std::string>& fighters);
  void Tell();

 private:
  std::vector<Item> AddPlayerExp(std::int64_t gained);
  void AddBuff(int id);

  Player& player_;
  Account& account_;
  Tables& tables_;
  BagInfo bag_;
  std::set<std::string> trained_;
  std::map<ProtoCurrency, std::int64_t> currencies_;
  std::vector<SCUnlockArmy> armies_;
  SCBuffData buffs_;
  bool hasTickets_ = false;
};

std::vector<Item> Winnings::Add(const Item& item, const std::vector<std::string>& fighters) {
  switch (item.type) {
    case ItemType::SoldierCard:
      for (const Item& one : Apart(tables_, item)) {
        *bag_.add_soldier() = player_.Record(AddCard(tables_, account_, one));
      }
      break;
    case ItemType::Equipment:
      for (const Item& one : Apart(tables_, item))
        *bag_.add_soldierequip() = AddEquipment(tables_, account_, one);
      break;
    case ItemType::GeneralCard:
    case ItemType::GeneralPiece: *bag_.add_hero() = player_.Record(AddGeneral(account_, item)); break;
    case ItemType::Material: *bag_.add_material() = AddMaterial(account_, item); break;
    case ItemType::Gift: return GiftItems(tables_, item.id);
    case ItemType::PlayerExp: return AddPlayerExp(item.count);
    case ItemType::SoldierExp:
      for (const std::string& fighter : fighters)
        AddExp(tables_, account_, *account_.Card(fighter), item.count);
      trained_.insert(fighters.begin(), fighters.end());
      break;
    case ItemType::Ticket:
      account_.tickets += item.count;
      hasTickets_ = true;
      break;
    case ItemType::Buff: AddBuff(item.id); break;
    case ItemType::Adjutant: break;  // the game can't show them
    default: currencies_[CurrencyOf(item.type)] += item.count;
  }
  return {};
}

std::vector<Item> Winnings::AddPlayerExp(std::int64_t gained) {
  const game::Table& levels = tables_["exp"];
  const int before = account_.level;
  Growth growth{before, account_.exp};
  growth.Add(gained, levels.size(), [](int) { return kExpToNextLevel; });
  account_.level = growth.level;
  account_.exp = growth.exp;
  *bag_.mutable_playerexp() = PlayerExp(account_);

  std::vector<Item> gifts;
  for (int level = before + 1; level <= account_.level; ++level) {
    std::ranges::copy(GiftItems(tables_, levels.Find(level)->Text("giftId")), std::back_inserter(gifts));
  }
  for (ArmyInfo& army : account_.armies) {
    if (army.state() != NONE || !IsArmyOpen(tables_, account_.level, army.armyindex())) continue;
    army.set_state(OPEN);
    armies_.emplace_back().set_armyindex(army.armyindex());
  }
  return gifts;
}

void Winnings::AddBuff(int id) {
  constexpr std::int64_t kDay = 24 * 60 * 60 * 1000;
  const auto running = std::ranges::find(account_.buffs, id, &BuffInfo::bufftemplateid);
  BuffInfo& buff = running == account_.buffs.end() ? account_.buffs.emplace_back() : *running;
  buff.set_bufftemplateid(id);
  buff.set_starttime(player_.world.now());
  buff.set_endtime(buff.starttime() + kDay);
  *buffs_.add_pbbuffdata() = buff;
}

void Winnings::Tell() {
  for (const std::string& card : trained_) *bag_.add_soldier() = player_.Record(*account_.Card(card));
  if (bag_.ByteSizeLong() > 0) {
    SCRefreshBagByDrop refresh;
    *refresh.mutable_baginfo() = std::move(bag_);
    player_.Send(refresh);
  }
  for (const SCUnlockArmy& army : armies_) player_.Send(army);
  if (buffs_.pbbuffdata_size() > 0) player_.Send(buffs_);
  for (const auto& [currency, amount] : currencies_) player_.Gain(currency, amount);
  if (hasTickets_) player_.SendTickets();
}

// More than the player has can't have been spent.
std::int64_t Spent(Account& account, std::int64_t cost) {
  return std::clamp<std::int64_t>(cost, 0, account.currencies[GOLD]);
}

}  // namespace

void Award(Player& player, Spoils spoils) {
  SCDropAwardInfo award;
  award.set_dropawardtype(DROP_AWARD_BATTLE);
  award.set_goldnum(spoils.gold);
  for (const Item& item : spoils.items) *award.add_dropiteminfos() = DropInfo(item);
  player.Send(award);

  const std::int64_t cost = Spent(player.account, spoils.cost);
  if (spoils.gold != cost) spoils.items.push_back({.type = ItemType::Gold, .count = spoils.gold - cost});
  Win(player, std::move(spoils.items), spoils.fighters);
}

void PayForCards(Player& player, std::int64_t cost) {
  if (const std::int64_t spent = Spent(player.account, cost)) player.Gain(GOLD, -spent);
}

void Win(Player& player, std::vector<Item> items, const std::vector<std::string>& fighters) {
  Winnings winnings(player);
  for (size_t next = 0; next < items.size(); ++next) {
    std::ranges::copy(winnings.Add(Item(items[next]), fighters), std::back_inserter(items));
  }
  winnings.Tell();
}

}  // namespace server
