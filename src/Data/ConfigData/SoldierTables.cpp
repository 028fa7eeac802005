/*
 * Answers questions about kinds of soldiers from several config tables. A feature takes two steps:
 * the row of the card in SoldierFeature names an attribute, and the row of that attribute in
 * FeatureAttr holds the effects, which GetBonuses unpacks. Missing rows give empty results, except
 * in GetValue, which throws a Fault instead of returning a wrong strength.
 */
#include "Data/ConfigData/SoldierTables.h"

#include <algorithm>
#include <fmt/format.h>

#include "Framework/Fault.h"
#include "Framework/The.h"

namespace game {

std::vector<Row> SoldierSecondTypeConfigData::GetPlayerUse() const {
  // Ascending fills a vector of its own here, so erasing from it leaves the table whole.
  std::vector<Row> offered = Ascending();
  std::erase_if(offered, [](const Row& row) { return row.Text("filtrate") != "1"; });
  return offered;
}

double MonsterConfigData::GetValue(E_SOLDIERSECONDTYPE type, E_PropertyType property,
                                   const Grade& grade) const {
  // Comes before the lookup, so other properties give 0 even for a type that has no row.
  if (property != E_PropertyType::Attack && property != E_PropertyType::HpMax) return 0;
  const Row row = Get(type);
  if (!row) throw Fault(fmt::format("monster_value miss ID{}", int(type)));
  // Reads the factor of one grade: quality 3 is in column "quality_3". A grade without a column
  // throws, so it can't slip into the product as some default.
  const auto step = [&](std::string_view kind, int number) {
    const std::string column = fmt::format("{}_{}", kind, number);
    if (!row.Has(column)) throw Fault(fmt::format("monster_value {} has no {}", int(type), column));
    return row.Number(column);
  };
  const double base = property == E_PropertyType::Attack ? row.Number("attack") * grade.attackRatio
                                                         : row.Number("hp") * grade.healthRatio;
  // The grade adds to the base and doesn't replace it. With a base of 100, level 10, quality 0.1
  // and star 1.5 the result is 100 * (1.5 + 1) = 250; level 0 leaves 100.
  return base * (grade.level * step("quality", grade.quality) * step("star", grade.star) + 1);
}

auto FeatureAttrConfigData::GetBonuses(const RowId& attribute) const -> std::vector<Bonus> {
  std::vector<Bonus> bonuses;
  const Row row = Get(attribute);
  // Without a row the loop ends before its first pass.
  for (int i = 1; row && i <= 3; ++i) {
    const auto type = row.Kind<E_PropertyType>(fmt::format("attr_type{}", i));
    const auto value = ToNumber(row.Text(fmt::format("type{}_value", i)));
    // An unused slot is skipped and doesn't end the loop, so slot 3 counts even when slot 2 is
    // empty.
    if (int(type) > 0 && value) bonuses.push_back({type, *value});
  }
  return bonuses;
}

// The level is part of the column name: level 2 reads FeatureNameLev2 and FeatureAttrLev2.
auto SoldierFeatureConfigData::GetFeatures(const RowId& card, int level) const -> Feature {
  const Row row = Get(card);
  if (!row) return {};
  return {row.Text(fmt::format("FeatureNameLev{}", level)), row.Text(fmt::format("FeatureAttrLev{}", level))};
}

Row SoldierFeatureConfigData::GetFeatureAttr(const RowId& card, int level) const {
  return The<FeatureAttrConfigData>().Get(GetFeatures(card, level).attribute);
}

// Checks the card first, so that FeatureAttr is only asked for an attribute that a row names.
Row SoldierFeatureConfigData::NationAttr(const RowId& card) const {
  const Row row = Get(card);
  return row ? The<FeatureAttrConfigData>().Get(row.Text("NationAttr")) : Row();
}

// The first row that fits wins, so the order of the table decides where ranges overlap. Both ends
// count: level_min 1 and level_max 10 hold 10 but not 11.
std::optional<std::string> FormulaAnalytical::SoliderInfoGetformula(int level, int star, int type, int color,
                                                                    std::string_view column) const {
  for (const Row& row : *this) {
    const auto holds = [&](const std::string& range, int value) {
      return row.Number(range + "_min") <= value && value <= row.Number(range + "_max");
    };
    if (holds("level", level) && holds("star", star) && holds("type", type) && holds("color", color)) {
      return row.Text(column);
    }
  }
  return {};
}

// A missing row gives nullopt, which keeps it apart from a coefficient of 0.
std::optional<double> FightCoefficientConfigData::GetCoefficient(E_SOLDIERSECONDTYPE type) const {
  const Row row = Get(type);
  return row ? std::optional(row.Number("Coefficient")) : std::nullopt;
}

}  // namespace game
