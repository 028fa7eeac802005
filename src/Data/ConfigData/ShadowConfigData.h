#pragma once

#include <optional>

#include "Data/ConfigData/ConfigTable.h"
#include "host/Types.h"

namespace game {

// Two corners of a picture.
struct ShadowUV {
  host::Vec2 from{0}, to{0};
};

// The shadows under soldiers: their places in the one picture that holds them all.
struct ShadowConfigData : NamedTable<"shadow", "ShadowConfigData:GetShadowUV miss shadowID:{}", LogError> {
  std::optional<ShadowUV> GetShadowUV(const RowId& id) const;
};

}  // namespace game
