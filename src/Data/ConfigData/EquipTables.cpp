/*
 * Parses the rows of soldier equipment into icons, attributes and suit bonuses. The two record
 * constructors build column names from a quality or a number of pieces and key their maps by that
 * same number.
 */
#include "Data/ConfigData/EquipTables.h"

#include <fmt/format.h>

namespace game {

IconPair SoldierEquipConfigData::GetIconData(const RowId& piece) const {
  const Row row = Get(piece);
  return row ? row.Icon("icon") : IconPair();
}

EquipAttribute::EquipAttribute(const Row& row)
    : name(row.Text("type_text")),
      icon(row.Icon("type_icon")),
      valueType(row.Kind<E_Value_Type>("value_type")),
      value(row.Number("value")) {
  const auto column = [](int quality) { return fmt::format("quality{}", quality); };
  // Qualities must be numbered from 1 without a gap, as the first absent column ends the loop. A
  // cell that is no number skips just its own quality.
  for (int quality = 1; row.Has(column(quality)); ++quality) {
    if (const auto first = ToNumber(row.Text(column(quality))))
      growths[quality] = {*first, row.Number(column(quality) + "_lv")};
  }
}

EquipSuit::EquipSuit(const Row& row) : name(row.Text("suit_name")) {
  for (const int pieces : {2, 4}) {
    std::vector<std::string> value = row.List(fmt::format("value_{}", pieces));
    // Pads a short list, so that both cells can be read below. Cells 1 and 5 give Percent and 5.
    value.resize(2);
    bonuses[pieces] = {.attribute = row.Whole(fmt::format("type_{}", pieces)),
                       .valueType = E_Value_Type(ToWhole(value[0])),
                       .value = ToNumber(value[1]).value_or(0),
                       .text = row.Text(fmt::format("text_{}", pieces))};
  }
}

}  // namespace game
