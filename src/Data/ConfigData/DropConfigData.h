#pragma once

#include "Data/ConfigData/ConfigTable.h"
#include "Data/ConfigData/Goods.h"

namespace game {

struct DropEntry : Goods {
  std::int64_t leastCount;  // the count is the most
  int level;
  double probability;  // percent; 100 is certain

  Goods Least() const {
    Goods goods = *this;
    goods.count = leastCount;
    return goods;
  }
};

// What can be won together.
using Drop = std::vector<DropEntry>;

// 0 when the drop holds none of it.
std::int64_t GetDropExpCount(const Drop& drop);
std::int64_t GetDropMoneyCount(const Drop& drop);
// The first soldier card, null without any.
const DropEntry* GetDropFirstItem(const Drop& drop);

struct DropConfigData
    : NamedTable<"Drop", "GetDropInfoByDropID miss dropsID:{}", LogWarning, SurplusCells::Skip> {
  Drop GetDropInfoByDropID(const RowId& id) const;  // only what the player is shown
};

}  // namespace game
