#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// What battles and buffs show: bullets, blasts, markers.
struct EffectConfigData : NamedTable<"effect"> {
  // The asset for the quality of this device; "" without a row.
  std::string GeteffectName(const RowId& id) const;
};

}  // namespace game
