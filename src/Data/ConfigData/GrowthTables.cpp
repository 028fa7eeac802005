/*
 * Reads growth numbers from differently named columns into one map keyed by grade and property,
 * and serves them to soldiers, generals and passive skills. Ratios does the reading once per row;
 * each GetRatio picks the row, the grade and the value that stands in for a missing number.
 * Soldiers and skills fall back to 0, generals to 1.
 */
#include "Data/ConfigData/GrowthTables.h"

#include <fmt/format.h>

namespace game {

namespace {

// How the tables write a property in the names of their columns.
struct Columns {
  E_PropertyType property;
  const char *level, *star, *skill;
};

// One line for each property that can grow; a property absent here is never stored and gets the
// caller's fallback. Crit has a name in the skill column alone.
constexpr Columns columns[] = {{E_PropertyType::Attack, "attack", "Atk", "ATK"},
                               {E_PropertyType::Defense, "defense", "Def", "DEF"},
                               {E_PropertyType::HpMax, "HP", "HP", "HP"},
                               {E_PropertyType::BurnResist, "burn_res", "Burn", "Burn_res"},
                               {E_PropertyType::ExplosionResist, "explode_res", "Explode", "Explode_res"},
                               {E_PropertyType::Crit, "", "", "CRI"}};

// The fallback covers both a missing row and a row without this property.
double Ratio(const Ratios* row, int grade, E_PropertyType property, double otherwise) {
  return row ? row->Find(grade, property).value_or(otherwise) : otherwise;
}

// Of generals. Their resistances grow by 1 a level, whatever the tables have for others.
bool GrowsByTable(E_PropertyType property) {
  using enum E_PropertyType;
  return property == Attack || property == Defense || property == HpMax;
}

}  // namespace

Ratios::Ratios(const Row& row) {
  for (const auto& [property, level, star, skill] : columns) {
    for (int grade = 1; grade <= 5; ++grade) {
      // For Attack and grade 2 this tries "Color2_attack", "Type2_Atk" and "ATK". The last has no
      // grade, so its number is stored under all five grades.
      for (const std::string& column : {fmt::format("Color{}_{}", grade, level),
                                        fmt::format("Type{}_{}", grade, star), std::string(skill)}) {
        // A cell of -1 is left out of the map, so that Find comes back empty and the fallback
        // applies instead of a negative growth.
        if (row.Has(column) && row.Text(column) != "-1") numbers_[{grade, property}] = row.Number(column);
      }
    }
  }
}

std::optional<double> Ratios::Find(int grade, E_PropertyType property) const {
  const auto found = numbers_.find({grade, property});
  return found != numbers_.end() ? std::optional(found->second) : std::nullopt;
}

double SoldierUpgradeConfigData::GetRatio(const RowId& soldier, E_PropertyType property) const {
  return Ratio(Get(soldier), 1, property, 0);
}

double SoldierUpgradeStarConfigData::GetRatio(int star, E_SOLDIERTYPE type, E_PropertyType property) const {
  return Ratio(Get(star), int(type), property, 0);
}

// The star serves as the grade of the "Color" columns. Grades outside 1 to 5 are never stored and
// give 1.
double GeneralUpgradeConfigData::GetRatio(const RowId& general, int star, E_PropertyType property) const {
  return GrowsByTable(property) ? Ratio(Get(general), star, property, 1) : 1;
}

double GeneralUpgradeStarConfigData::GetRatio(int star, E_SOLDIERTYPE type, E_PropertyType property) const {
  return GrowsByTable(property) ? Ratio(Get(star), int(type), property, 1) : 1;
}

// The table holds percent: 15 becomes 0.15. Grade 1 serves as well as any other, since a skill
// column is stored under each.
double GeneralPassiveSkillConfigData::GetRatio(const RowId& skill, E_PropertyType property) const {
  return Ratio(Get(skill), 1, property, 0) / 100;
}

}  // namespace game
