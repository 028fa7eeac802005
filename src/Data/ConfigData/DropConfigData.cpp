/*
 * Turns a row of the drop table into the list of goods a player is shown, and answers questions
 * about such a list. GetDropInfoByDropID walks the "show" cells and lets EntryAt gather the cells
 * with the same index from the other columns. The count and first-item helpers then work on the
 * finished list alone, without the table.
 */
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

// Takes the first entry of the type and adds nothing up: gold of 100 followed by gold of 50 gives
// 100.
std::int64_t CountOf(const Drop& drop, E_ItemType type) {
  const DropEntry* entry = First(drop, type);
  return entry ? entry->count : 0;
}

// The lists of a row run side by side: entry i is cell i of each.
DropEntry EntryAt(const Row& row, std::size_t i) {
  const auto text = [&](std::string_view column) {
    const std::vector<std::string> cells = row.List(column);
    return i < cells.size() ? cells[i] : "";
  };
  const auto whole = [&](std::string_view column) { return ToWhole(text(column)); };
  // One cell holds both bounds: x becomes leastCount and y the count, so a point of 5 and 10 means
  // 5 to 10 pieces.
  const host::Vec2 count = ToPoint(text("itemNums"));
  const Goods goods{.type = E_ItemType(whole("dropTypes")),
                    .id = text("itemIds"),
                    .star = whole("itemStar"),
                    .count = ToWhole<std::int64_t>(count.y),
                    .color = whole("itemColor")};
  return {goods, ToWhole<std::int64_t>(count.x), whole("itemLv"), ToNumber(text("probabilitys")).value_or(0)};
}

}  // namespace

std::int64_t GetDropExpCount(const Drop& drop) { return CountOf(drop, E_ItemType::PlayerExp); }
std::int64_t GetDropMoneyCount(const Drop& drop) { return CountOf(drop, E_ItemType::Gold); }
const DropEntry* GetDropFirstItem(const Drop& drop) { return First(drop, E_ItemType::SoldierCard); }

Drop DropConfigData::GetDropInfoByDropID(const RowId& id) const {
  const Row row = Get(id);
  if (!row) return {};
  const std::vector<std::string> show = row.List("show");
  Drop drop;
  // The index counts hidden entries too, which keeps the columns aligned: "show" cells of 1, 0, 1
  // give entries 0 and 2.
  for (std::size_t i = 0; i < show.size(); ++i) {
    if (show[i] == "1") drop.push_back(EntryAt(row, i));
  }
  return drop;
}

}  // namespace game
