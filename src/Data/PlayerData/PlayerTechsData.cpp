#include "Data/PlayerData/PlayerTechsData.h"

#include <algorithm>

namespace game {

TechValueDatas GetTechValueDatas(const Techs& techs, E_TechAffectType type) {
  TechValueDatas found;
  for (const TechData& tech : techs) {
    const auto value = tech.GetAffectValue(type);
    if (!value) continue;
    found.techs.push_back(&tech);
    found.sum += *value;
  }
  return found;
}

void PlayerTechsData::UpdateTechData(const RowId& tech) {
  if (tech.text != "0" && !IsOwnTech(tech)) techs_.emplace_back(tech);
}

const TechData* PlayerTechsData::GetTechDataById(const RowId& tech) const {
  const auto found = std::ranges::find(techs_, tech.text, &TechData::techId);
  return found == techs_.end() ? nullptr : &*found;
}

}  // namespace game
