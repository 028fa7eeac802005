#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// What battles and buffs show: bullets, blasts, markers.
struct EffectConfigData : NamedTable<"effect"> {
  std::string GeteffectName(
      const RowId& id) const;  // the asset for the quality of this device; "" without a row
};

}  // namespace game
