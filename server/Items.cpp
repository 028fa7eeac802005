/*
 * Turns gifts and drops from the tables into lists of Item, and an Item into the message that
 * shows it. Nothing is left to chance: DropItems asks Draw about each entry, and Draw keeps
 * running sums in the account, so the same calls on the same account give the same results.
 * DropItems therefore changes the account, while GiftItems leaves it alone. A gift or drop that
 * isn't in the tables gives an empty list.
 */
#include "server/Items.h"

#include <numeric>

#include "server/Account.h"

namespace server {

namespace {

// The place in this list is the numeric value of the item type, so the order has to follow that
// enum.
constexpr const char* dropTypes[] = {"",
                                     "SOLDIER_CARD",
                                     "HERO_CARD",
                                     "ADJUTANT",
                                     "MATERIAL",
                                     "GIFT",
                                     "HERO_PIECE",
                                     "GOLD_DROP",
                                     "DIAMOND_DROP",
                                     "SUPPLY_DROP",
                                     "DRAW_CARD_TICKET",
                                     "PLAYER_EXP_DROP",
                                     "MILITARY_EXPLOIT_DROP",
                                     "SOLDIER_EQUIP_DROP",
                                     "SOLDIER_EXP_DROP"};

Item ToItem(const game::Goods& goods) {
  return {.type = goods.type,
          .id = game::ToWhole(goods.id),
          .star = goods.star,
          .colour = goods.color,
          .count = std::max<std::int64_t>(0, goods.count)};
}

}  // namespace

std::vector<Item> GiftItems(const Tables& tables, const game::RowId& gift) {
  std::vector<Item> items;
  if (!tables.gifts.Find(gift)) return items;
  for (const game::Goods& goods : tables.gifts.GetGoods(gift)) items.push_back(ToItem(goods));
  return items;
}

std::vector<Item> DropItems(const Tables& tables, Account& account, const game::RowId& drop,
                            DropAmount amount) {
  std::vector<Item> items;
  if (!tables.drops.Find(drop)) return items;
  int place = 0;
  for (const game::DropEntry& entry : tables.drops.GetDropInfoByDropID(drop)) {
    const int chance = game::ToWhole(entry.probability);
    const std::string name = "Drop " + drop.text + "." + std::to_string(++place);
    // A probability of 30 gives the weights {30, 70}, and place 0 means that the entry drops. Each
    // entry is drawn by itself, so one drop can yield several items or none.
    if (Draw(account, name, {chance, 100 - chance}) != 0) continue;
    Item& item = items.emplace_back(ToItem(entry));
    item.level = entry.level;
    if (amount == DropAmount::Least) item.count = std::max<std::int64_t>(0, entry.leastCount);
  }
  return items;
}

protomessage::DropItemInfo DropInfo(const Item& item) {
  protomessage::DropItemInfo info;
  const auto type = std::size_t(item.type);
  if (type < std::size(dropTypes)) info.set_droptype(dropTypes[type]);
  info.set_templateid(item.id);
  info.set_star(item.star);
  info.set_color(item.colour);
  info.set_level(item.level);
  info.set_count(item.count);
  return info;
}

int Draw(Account& account, const std::string& name, const std::vector<int>& weights) {
  std::vector<std::int64_t>& due = account.draws[name];
  // A name drawn for the first time starts with zeros.
  due.resize(weights.size());
  std::ranges::transform(due, weights, due.begin(), std::plus());
  // With {30, 70} the sums are 30 and 70, so place 1 is due and pays 100, which leaves 30 and -30.
  // The next call makes 60 and 40, so place 0 is due. On a tie the first place wins. There has to
  // be at least one weight, since the largest sum is written to.
  const auto next = std::ranges::max_element(due);
  *next -= std::accumulate(weights.begin(), weights.end(), std::int64_t(0));
  return int(next - due.begin());
}

}  // namespace server
