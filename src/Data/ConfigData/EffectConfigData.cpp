#include "Data/ConfigData/EffectConfigData.h"

#include "Global/DeviceLevel.h"

namespace game {

std::string EffectConfigData::GeteffectName(const RowId& id) const {
  const Row* row = Get(id);
  if (!row) return "";
  switch (DEVICE_LEVEL()) {
    case host::DevicePropertyLevel::HIGH: return row->Text("high");
    case host::DevicePropertyLevel::NORMAL: return row->Text("normal");
    default: return row->Text("low");
  }
}

}  // namespace game
