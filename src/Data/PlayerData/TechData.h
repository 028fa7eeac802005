#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Data/Table.h"
#include "Global/Enums.h"

namespace game {

// A technology. One that the table doesn't know has no effect.
struct TechData {
  explicit TechData(const RowId& tech);

  struct Affect {
    E_TechAffectType affectType;
    double value;
  };

  std::string techId;
  int level = 0;
  std::string name;  // a text id
  IconPair icon;
  int fragment = 0;
  std::vector<Affect> affects;

  std::optional<double> GetAffectValue(E_TechAffectType type) const;  // of its first effect of the type
};

}  // namespace game
