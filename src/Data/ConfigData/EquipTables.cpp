#include "Data/ConfigData/EquipTables.h"

#include <fmt/format.h>

namespace game {

IconPair SoldierEquipConfigData::GetIconData(const RowId& piece) const {
  const Row* row = Get(piece);
  return row ? row->Icon("icon") : IconPair();
}

auto SoldierEquipTypeConfigData::GetGrowth(const RowId& attribute, int quality) const
    -> std::optional<Growth> {
  const Row* row = Get(attribute);
  const std::string column = fmt::format("quality{}", quality);
  if (!row || !ToNumber(row->Text(column))) return {};
  return Growth{row->Number(column), row->Number(column + "_lv")};
}

auto SoldierEquipSuitConfigData::GetBonus(const RowId& suit, int pieces) const -> std::optional<Bonus> {
  const Row* row = Get(suit);
  if (!row) return {};
  std::vector<std::string> value = row->List(fmt::format("value_{}", pieces));
  value.resize(2);
  return Bonus{.attribute = row->Text(fmt::format("type_{}", pieces)),
               .valueType = E_Value_Type(int(ToNumber(value[0]).value_or(0))),
               .value = ToNumber(value[1]).value_or(0),
               .text = row->Text(fmt::format("text_{}", pieces))};
}

}  // namespace game
