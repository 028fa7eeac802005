#include "Data/ConfigData/EquipTables.h"

#include <fmt/format.h>

namespace game {

IconPair SoldierEquipConfigData::GetIconData(const RowId& piece) const {
  const Row* row = Get(piece);
  return row ? row->Icon("icon") : IconPair();
}

EquipAttribute::EquipAttribute(const Row& row)
    : name(row.Text("type_text")),
      icon(row.Icon("type_icon")),
      valueType(row.Kind<E_Value_Type>("value_type")),
      value(row.Number("value")) {
  for (int quality = 1; quality <= 5; ++quality) {
    const std::string column = fmt::format("quality{}", quality);
    if (const auto first = ToNumber(row.Text(column)))
      growths[quality] = {*first, row.Number(column + "_lv")};
  }
}

EquipSuit::EquipSuit(const Row& row) : name(row.Text("suit_name")) {
  for (const int pieces : {2, 4}) {
    std::vector<std::string> value = row.List(fmt::format("value_{}", pieces));
    value.resize(2);
    bonuses[pieces] = {.attribute = int(row.Number(fmt::format("type_{}", pieces))),
                       .valueType = E_Value_Type(int(ToNumber(value[0]).value_or(0))),
                       .value = ToNumber(value[1]).value_or(0),
                       .text = row.Text(fmt::format("text_{}", pieces))};
  }
}

}  // namespace game
