#include "Data/ConfigData/GrowthTables.h"

#include <fmt/format.h>

namespace game {

namespace {

// How the tables write a property in the names of their columns.
struct Columns {
  E_PropertyType property;
  const char *level, *star, *skill;
};

constexpr Columns kColumns[] = {{E_PropertyType::Attack, "attack", "Atk", "ATK"},
                                {E_PropertyType::Defense, "defense", "Def", "DEF"},
                                {E_PropertyType::HpMax, "HP", "HP", "HP"},
                                {E_PropertyType::BurnResist, "burn_res", "Burn", "Burn_res"},
                                {E_PropertyType::ExplosionResist, "explode_res", "Explode", "Explode_res"},
                                {E_PropertyType::Crit, "", "", "CRI"}};

Columns ColumnsOf(E_PropertyType property) {
  for (const Columns& columns : kColumns) {
    if (columns.property == property) return columns;
  }
  return {property, "", "", ""};
}

std::string LevelColumn(int color, E_PropertyType property) {
  return fmt::format("Color{}_{}", color, ColumnsOf(property).level);
}

std::string StarColumn(E_SOLDIERTYPE type, E_PropertyType property) {
  return fmt::format("Type{}_{}", int(type), ColumnsOf(property).star);
}

double Cell(const ConfigTable& table, const RowId& id, const std::string& column, double otherwise) {
  const Row* row = table.Get(id);
  return row && row->Has(column) ? row->Number(column) : otherwise;
}

}  // namespace

double SoldierUpgradeConfigData::GetRatio(const RowId& soldier, E_PropertyType property) const {
  return Cell(*this, soldier, LevelColumn(1, property), 0);
}

double SoldierUpgradeStarConfigData::GetRatio(int star, E_SOLDIERTYPE type, E_PropertyType property) const {
  return Cell(*this, star, StarColumn(type, property), 0);
}

double GeneralUpgradeConfigData::GetRatio(const RowId& general, int star, E_PropertyType property) const {
  return Cell(*this, general, LevelColumn(star, property), 1);
}

double GeneralUpgradeStarConfigData::GetRatio(int star, E_SOLDIERTYPE type, E_PropertyType property) const {
  return Cell(*this, star, StarColumn(type, property), 1);
}

double GeneralPassiveSkillConfigData::GetRatio(const RowId& skill, E_PropertyType property) const {
  return Cell(*this, skill, ColumnsOf(property).skill, 0) / 100;
}

}  // namespace game
