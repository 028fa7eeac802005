#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The names and icons of what soldiers are good at.
struct PropertyConfigData : NamedTable<"PropertyConfig", "PropertyConfigData:{}", LogError> {
  std::string GetDesc(const RowId& property) const;
  IconPair GetIcon(const RowId& property) const;
};

}  // namespace game
