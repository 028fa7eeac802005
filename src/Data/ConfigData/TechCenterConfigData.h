#pragma once

#include <algorithm>

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The technologies.
struct TechCenterConfigData : NamedTable<"Tech_Center", "id:{}is not in Tech_Center.txt"> {
  std::vector<std::string> GetIds() const {  // in the order of texts: 10, 100, 9
    std::vector<std::string> ids;
    for (const Row& row : *this) ids.push_back(row.Key());
    std::ranges::sort(ids);
    return ids;
  }
};

}  // namespace game
