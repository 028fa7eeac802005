#include "Data/ConfigData/DropConfigData.h"

#include "Global/Geometry.h"

namespace game {

namespace {

const DropEntry* First(const Drop& drop, E_ItemType type) {
  for (const DropEntry& entry : drop) {
    if (entry.type == type) return &entry;
  }
  return nullptr;
}

int CountOf(const Drop& drop, E_ItemType type) {
  const DropEntry* entry = First(drop, type);
  return entry ? entry->count : 0;
}

// The lists of a row run side by side: entry i is cell i of each.
DropEntry EntryAt(const Row& row, std::size_t i) {
  const auto text = [&](std::string_view column) {
    const std::vector<std::string> cells = row.List(column);
    return i < cells.size() ? cells[i] : "";
  };
  const auto number = [&](std::string_view column) { return ToNumber(text(column)).value_or(0); };
  const host::Vec2 count = ToPoint(text("itemNums"));
  const Goods goods{.type = E_ItemType(int(number("dropTypes"))),
                    .id = text("itemIds"),
                    .star = int(number("itemStar")),
                    .count = int(count.y),
                    .color = int(number("itemColor"))};
  return {goods, int(count.x), int(number("itemLv")), number("probabilitys")};
}

}  // namespace

int GetDropExpCount(const Drop& drop) { return CountOf(drop, E_ItemType::PlayerExp); }
int GetDropMoneyCount(const Drop& drop) { return CountOf(drop, E_ItemType::Gold); }
const DropEntry* GetDropFirstItem(const Drop& drop) { return First(drop, E_ItemType::SoldierCard); }

Drop DropConfigData::GetDropInfoByDropID(const RowId& id) const {
  const Row* row = Get(id);
  if (!row) return {};
  const std::vector<std::string> show = row->List("show");
  Drop drop;
  for (std::size_t i = 0; i < show.size(); ++i) {
    if (show[i] == "1") drop.push_back(EntryAt(*row, i));
  }
  return drop;
}

}  // namespace game
