#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// What the player is told about a result code of the server.
struct TipsMapConfig : ConfigTable {
  TipsMapConfig()
      : ConfigTable({.name = "Tips",
                     .missing = "!!![tag]Tips TipsMapConfig:GetTipsID miss Error ID: {}",
                     .log = LogError,
                     .skipsSurplusCells = true}) {}

  std::string GetTipsTextID(const std::string& code) const {
    const Row* row = Get(code);
    return row ? row->Text("value") : "";
  }
};

}  // namespace game
