#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Global/Enums.h"
#include "server/Tables.h"

namespace protomessage {
class DropItemInfo;
}

namespace server {

struct Account;

using game::E_ItemType;

struct Item {
  E_ItemType type;
  int id = 0, star = 1, colour = 1, level = 1;
  std::int64_t count = 1;
};

std::vector<Item> GiftItems(const Tables& tables, const game::RowId& gift);
// What of a drop the player is shown and now gets. Drops name two amounts.
enum class DropAmount { Least, Most };
std::vector<Item> DropItems(const Tables& tables, Account& account, const game::RowId& drop,
                            DropAmount amount);

protomessage::DropItemInfo DropInfo(const Item& item);

// The place in the list that is due. Each comes as often as its weight says, spread evenly and always in the
// same order, so that a play is the same every time. The name tells apart what has its own turns.
int Draw(Account& account, const std::string& name, const std::vector<int>& weights);

}  // namespace server
