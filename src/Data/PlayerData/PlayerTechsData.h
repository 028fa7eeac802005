#pragma once

#include "Data/PlayerData/TechData.h"

namespace game {

using Techs = std::vector<TechData>;

struct TechValueDatas {
  std::vector<const TechData*> techs;  // those that have such an effect
  double sum = 0;
};
TechValueDatas GetTechValueDatas(const Techs& techs, E_TechAffectType type);

// The technologies of the player, in the order in which they came.
class PlayerTechsData {
 public:
  void ResetData() { techs_.clear(); }

  void UpdateTechData(const RowId& tech);  // 0 is none, and one that is held stays as it is

  const Techs& GetTechData() const { return techs_; }
  const TechData* GetTechDataById(const RowId& tech) const;  // null when there is none
  bool IsOwnTech(const RowId& tech) const { return GetTechDataById(tech); }

 private:
  Techs techs_;
};

}  // namespace game
