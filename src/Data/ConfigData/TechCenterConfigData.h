/*
 * Lists the keys of the technology table as strings of its own, in the ascending order of the
 * rows.
 */
#pragma once

#include "Data/ConfigData/ConfigTable.h"

namespace game {

// The technologies.
struct TechCenterConfigData : NamedTable<"Tech_Center", "id:{}is not in Tech_Center.txt"> {
  std::vector<std::string> GetIds() const {  // ascending
    std::vector<std::string> ids;
    for (Row row : Ascending()) ids.push_back(row.Key());
    return ids;
  }
};

}  // namespace game
