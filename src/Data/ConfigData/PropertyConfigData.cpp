/*
 * Resolves a property's row to its translated name or its icon; an unknown property gives an empty
 * text or a default IconPair.
 */
#include "Data/ConfigData/PropertyConfigData.h"

#include "Data/ConfigData/TextConfigData.h"

namespace game {

std::string PropertyConfigData::GetDesc(const RowId& property) const {
  const Row row = Get(property);
  return row ? GetText(row.Text("type_text")) : "";
}

IconPair PropertyConfigData::GetIcon(const RowId& property) const {
  const Row row = Get(property);
  return row ? row.Icon("icon") : IconPair();
}

}  // namespace game
