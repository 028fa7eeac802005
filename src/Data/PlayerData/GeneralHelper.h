#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The generals.
class GeneralHelper : public ConfigTable {
 public:
  GeneralHelper();

  const Row* GetGeneralInfo(const RowId& general) const;  // null for 0, too, which is no general
  std::string GetGeneralName(const RowId& general) const;
};

}  // namespace game
