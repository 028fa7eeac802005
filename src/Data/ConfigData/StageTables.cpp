/*
 * Finds the first dungeon row whose type and level both match as text; a miss is logged and gives
 * an empty Row, which callers can test like a bool.
 */
#include "Data/ConfigData/StageTables.h"

#include <fmt/format.h>

namespace game {

Row DailyCopyConfig::GetDailyCopyInfoByCopyTypeDegree(const RowId& type, const RowId& level) const {
  for (const Row& row : *this) {
    if (row.Text("type") == type.text && row.Text("level") == level.text) return row;
  }
  LogError(fmt::format("DailyCopyMissCopyInfo type :{}Degree :{}", type.text, level.text));
  return Row();
}

}  // namespace game
