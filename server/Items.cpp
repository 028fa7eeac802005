#include "server/Items.h"

#include <numeric>

#include "Global/Texts.h"

namespace server {

namespace {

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

int Number(const std::string& text) { return int(game::ToNumber(text).value_or(0)); }

}  // namespace

std::vector<Item> GiftItems(Tables& tables, const game::RowId& gift) {
  std::vector<Item> items;
  const game::Row* row = tables["Gift"].Find(gift);
  if (!row) return items;
  for (const std::string& good : row->List("goods")) {
    const auto part = game::GlobalFunction_String_split(good, ":");
    if (part.size() < 5) continue;
    items.push_back({.type = E_ItemType{Number(part[0])},
                     .id = Number(part[1]),
                     .star = Number(part[3]),
                     .colour = Number(part[2]),
                     .count = Number(part[4])});
  }
  return items;
}

std::vector<Item> DropItems(Tables& tables, Account& account, const game::RowId& drop, DropAmount amount) {
  std::vector<Item> items;
  const game::Row* row = tables["Drop"].Find(drop);
  if (!row) return items;
  const auto cell = [&](const char* column, std::size_t place) {
    const auto cells = row->List(column);
    return place < cells.size() ? cells[place] : "0";
  };
  for (std::size_t place = 0; place < row->List("dropTypes").size(); ++place) {
    const int chance = Number(cell("probabilitys", place));
    if (cell("show", place) != "1") continue;
    if (Draw(account, "Drop " + drop.text + "." + std::to_string(place), {chance, 100 - chance}) != 0)
      continue;
    const auto amounts = game::GlobalFunction_String_split(cell("itemNums", place), ":");
    items.push_back({.type = E_ItemType{Number(cell("dropTypes", place))},
                     .id = Number(cell("itemIds", place)),
                     .star = Number(cell("itemStar", place)),
                     .colour = Number(cell("itemColor", place)),
                     .level = Number(cell("itemLv", place)),
                     .count = Number(amount == DropAmount::First ? amounts.front() : amounts.back())});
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
  std::vector<int>& due = account.draws[name];
  due.resize(weights.size());
  std::ranges::transform(due, weights, due.begin(), std::plus());
  const auto next = std::ranges::max_element(due);
  *next -= std::accumulate(weights.begin(), weights.end(), 0);
  return int(next - due.begin());
}

}  // namespace server
