/*
 * Builds techs from their table rows, adds up their effects of one type, and keeps the player's
 * own techs without duplicates.
 */
#include "Data/PlayerData/PlayerTechsData.h"

#include <fmt/format.h>

#include "Data/ConfigData/TechCenterConfigData.h"
#include "Framework/Find.h"

namespace game {

TechData::TechData(const RowId& tech) : techId(tech.text) {
  // The id "0" stands for no tech and skips the lookup. Without a row only techId is set and
  // affects stays empty.
  const Row row = techId == "0" ? Row() : The<TechCenterConfigData>().Get(tech);
  if (!row) return;
  level = row.Whole("level");
  name = row.Text("name");
  icon = row.Icon("icon");
  fragment = row.Whole("fragment");
  for (int i = 1; i <= 3; ++i) {
    const auto value = ToNumber(row.Text(fmt::format("type{}_value", i)));
    // A column without a number adds no effect, so affects can hold fewer than three entries.
    if (value) affects.push_back({row.Kind<E_TechAffectType>(fmt::format("tech_type{}", i)), *value});
  }
}

std::optional<double> TechData::GetAffectValue(E_TechAffectType type) const {
  for (const Affect& affect : affects) {
    // Only the first effect of a type counts within one tech; GetTechValueDatas adds up across
    // techs.
    if (affect.affectType == type) return affect.value;
  }
  return {};
}

TechValueDatas GetTechValueDatas(const Techs& techs, E_TechAffectType type) {
  TechValueDatas found;
  for (const TechData& tech : techs) {
    const auto value = tech.GetAffectValue(type);
    if (!value) continue;
    // Points into the caller's list, so the result must not outlive it or a change to it.
    found.techs.push_back(&tech);
    found.sum += *value;
  }
  return found;
}

void PlayerTechsData::UpdateTechData(const RowId& tech) {
  if (tech.text != "0" && !IsOwnTech(tech)) techs_.emplace_back(tech);
}

const TechData* PlayerTechsData::GetTechDataById(const RowId& tech) const {
  return FindIn(techs_, tech.text, &TechData::techId);
}

}  // namespace game
