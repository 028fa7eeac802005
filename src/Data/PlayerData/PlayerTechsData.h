#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Data/Table.h"
#include "Framework/The.h"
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

using Techs = std::vector<TechData>;

struct TechValueDatas {
  std::vector<const TechData*> techs;  // those that have such an effect
  double sum = 0;
};
TechValueDatas GetTechValueDatas(const Techs& techs, E_TechAffectType type);

// The technologies of the player, in the order in which they came.
class PlayerTechsData : public OfAccount {
 public:
  void UpdateTechData(const RowId& tech);  // 0 is none, and one that is held stays as it is

  const Techs& GetTechData() const { return techs_; }
  const TechData* GetTechDataById(const RowId& tech) const;  // null when there is none
  bool IsOwnTech(const RowId& tech) const { return GetTechDataById(tech); }

 private:
  Techs techs_;
};

}  // namespace game
