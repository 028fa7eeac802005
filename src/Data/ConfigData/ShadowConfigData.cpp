/*
 * Parses a shadow's "uv" list into two corners, padding a short list so that both can be read.
 */
#include "Data/ConfigData/ShadowConfigData.h"

#include "Global/Geometry.h"

namespace game {

std::optional<ShadowUV> ShadowConfigData::GetShadowUV(const RowId& id) const {
  const Row row = Get(id);
  if (!row) return {};
  std::vector<std::string> corners = row.List("uv");
  corners.resize(2);
  return ShadowUV{ToPoint(corners[0]), ToPoint(corners[1])};
}

}  // namespace game
