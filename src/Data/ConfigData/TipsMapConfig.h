#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// What the player is told about a result code of the server.
struct TipsMapConfig : NamedTable<"Tips", "!!![tag]Tips TipsMapConfig:GetTipsID miss Error ID: {}", LogError,
                                  SurplusCells::Skip> {
  std::string GetTipsTextID(const std::string& code) const {
    const Row row = Get(code);
    return row ? row.Text("value") : "";
  }
};

}  // namespace game
